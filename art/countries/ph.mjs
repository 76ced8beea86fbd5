import { crest, dim, from, grove, heap, hill, lit, mix, on, road, series, shape } from './paint.mjs';

/** The round hills, brown in the dry season, with trees around their feet: [x, y, width, height] at one distance. */
function knolls(s, depth, list) {
  const c = s.air(s.stone, depth);
  // A line up the slope of one that is 200 wide and 140 high; `k` -1 is its left outline and 1 the right one.
  const line = (k, low, top, wide = 0) =>
    series(13, (_, t) => {
      const up = low + (top - low) * (1 - (1 - t) ** 2);
      return [((k + wide * Math.sin(t * Math.PI)) * Math.acos(2 * up ** 1.15 - 1) * 100) / Math.PI, -140 * up];
    });
  // Rills in the dry grass.
  const rills = (first) =>
    series(6, (i) => {
      const rill = [first + i * 0.29, 0.2 + ((i * 2) % 3) * 0.14, 0.95 - (i % 2) * 0.08];
      return `${from(line(...rill))}${on(line(...rill, 0.1).toReversed())}Z`;
    }).join('');
  const foot = series(15, (i) => [i * 14.8 - 104, 0, 10, 6 + 3 * (i % 3)]);
  const knoll = [
    shape(`${from(line(-1, 0, 1))}${on(line(1, 0, 1).toReversed())}Z`, s.solid(c, 0.42, 0.4)),
    shape(rills(-0.84), lit(c, 0.6), ' opacity=".3"'),
    shape(rills(-0.7), dim(c, 0.4), ' opacity=".2"'),
    heap(s, foot, s.air(s.leaf, depth)),
  ].join('');
  const id = s.def((name) => `<g id="${name}">${knoll}</g>`);
  for (const [x, y, w, h] of list) {
    s.add(`<use href="#${id}" transform="translate(${Math.round(x)} ${y}) scale(${w / 200} ${h / 140})"/>`);
  }
}

export default {
  name: 'Philippines',
  seed: 8,
  sun: [1010, 400],
  palette: {
    sky: '#2ba3e6',
    light: '#fff0d2',
    haze: '#d2e6f4',
    stone: '#bd7c4f',
    land: '#86c94a',
    leaf: '#1a8f52',
    accent: '#27b39d',
  },
  flower: { colour: '#b86ae6', heart: '#ffd23f' },
  leaf: { pairs: 9, size: 0.4, width: 0.26, open: 0.9 },
  far(s) {
    hill(s, crest(s, 700, 690, 20), mix(s.leaf, s.sky, 0.4), 0.9);
    for (const [y, w, h, depth] of [
      [730, 170, 84, 0.8],
      [780, 240, 120, 0.64],
      [850, 330, 170, 0.46],
    ]) {
      hill(s, crest(s, y - 16, y - 16, 6), s.land, depth + 0.1);
      const knoll = (i) => [(i + s.rnd(-0.2, 0.2)) * w * 0.95, y, w, Math.round(h * s.rnd(0.85, 1.1))];
      knolls(s, depth, series(Math.ceil(1500 / w), knoll));
    }
    hill(s, crest(s, 890, 890, 6), s.land, 0.4);
  },
  mark(s) {
    knolls(s, 0.22, [[930, 930, 560, 340]]);
    knolls(s, 0.08, [
      [620, 955, 730, 500],
      [290, 985, 470, 260],
      [1120, 985, 480, 250],
    ]);
    grove(
      s,
      0.1,
      [
        [500, 150],
        [560, 190],
        [850, -170],
        [905, 130],
      ].map(([x, high]) => ['palm', x, 1010, high]),
    );
  },
  middle(s) {
    hill(s, crest(s, 985, 990, 8), s.land, 0.3, { sun: 400 });
    hill(s, crest(s, 1290, 1240), s.land, 0.2, { sun: 1000 });
    hill(s, crest(s, 1600, 1700), s.land, 0.12);
    hill(s, crest(s, 2090, 2000), s.land, 0.05, { sun: 1000 });
    // A jade river winds through the plain, past more of the hills.
    const bends = [
      [905, 990, 14],
      [930, 1030, 40],
      [850, 1100, 76],
      [600, 1210, 120],
      [480, 1350, 170],
      [640, 1540, 220],
      [880, 1740, 270],
      [900, 1930, 330],
      [740, 2140, 420],
      [600, 2350, 520],
      [620, 2640, 640],
    ];
    road(s, '', bends, s.accent);
    knolls(s, 0.05, [
      [-10, 1720, 600, 420],
      [1460, 2060, 620, 440],
    ]);
    hill(s, crest(s, 2460, 2600), s.leaf, 0);
  },
};
