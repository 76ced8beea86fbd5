import { crest, d, dim, heap, hill, lit, mix, oval, peak, series, water } from './paint.mjs';

function geyser(s, x = 700, y = 925) {
  const white = (share) => mix(s.sky, '#ffffff', share);
  const ice = white(0.48);
  // Steam drifts off with the wind.
  const steam = [
    [1010, 480, 80, 34],
    [920, 480, 90, 56],
    [820, 490, 90, 76],
    [740, 530, 70, 90],
  ];
  s.add(heap(s, steam, ice, { bump: 0.4, tones: [0.5, 0.68, 0.83].map(white) }));
  // Rims of silica around the boiling pool.
  for (const [r, colour] of [
    [330, s.stone],
    [255, lit(s.stone, 0.45)],
    [185, dim(s.stone, 0.12)],
    [170, '#2fb4dc'],
  ]) {
    s.path(oval(x, y + 8, r, r * 0.13), s.solid(colour, 0.4, 0.25));
  }
  // Water shoots up in three layers of jets, the tallest in front.
  for (const [wide, high, count, shade] of [
    [230, 440, 9, 0.3],
    [170, 560, 8, 0.6],
    [104, 596, 5, 0.8],
  ]) {
    const tips = series(count, (i, t) => {
      const up = high * (0.46 + 0.54 * Math.sin(Math.PI * t)) * (i % 2 ? 0.88 : 1);
      return [x + wide * (2 * t - 1), y - up];
    });
    /** On the way back from a tip to the ground. */
    const back = ([px, py], share) => d`${px + (x - px) * share} ${py + (y - py) * share}`;
    const jets = tips.slice(1).map((tip, i) => {
      const valley = [(tip[0] + tips[i][0]) / 2, (tip[1] + tips[i][1]) / 2];
      return `Q${back(tips[i], 0.1)} ${back(valley, 0.28)}Q${back(tip, 0.1)} ${back(tip, 0)}`;
    });
    const tones = [
      [0, '#fff'],
      [0.45, mix(ice, '#ffffff', shade + 0.25)],
      [1, mix(ice, '#ffffff', shade - 0.2)],
    ];
    const start = d`M${x - 60} ${y}Q${back(tips[0], 0.5)} ${back(tips[0], 0)}`;
    const end = d`Q${back(tips.at(-1), 0.5)} ${x + 60} ${y}Z`;
    s.path(start + jets.join('') + end, s.fade(tones, [0, 0, 1, 0]));
  }
  const foam = [
    [x - 90, y - 14, 46, 24],
    [x + 92, y - 12, 46, 22],
    [x, y - 20, 80, 36],
  ];
  s.add(heap(s, foam, '#fff', { tones: [ice, mix(ice, '#ffffff', 0.76), '#fff'] }));
  const drops = series(44, (i) => {
    const [a, up] = [(i % 2 ? 1 : -1) * s.rnd(0.5, 1), s.rnd()];
    return oval(x + a * (200 + 60 * up), y - 30 - up * 480 * (1.4 - Math.abs(a)), s.rnd(3, 9));
  });
  s.path(drops.join(''), '#fff');
}

/** Basalt stands in six-sided columns, taller towards the edge of the picture. */
function basalt(s, side, foot) {
  const c = mix(s.sky, '#3d3f63', 0.62);
  for (const [i, high] of [
    [3, 330],
    [1, 760],
    [2, 560],
    [0, 900],
  ]) {
    const [x, y] = [720 + side * (720 - i * 92), foot - high];
    for (const [at, w, top, low] of [
      [-53, 32, lit(c, 0.4), c],
      [-21, 42, lit(c, 0.2), dim(c, 0.1)],
      [21, 32, c, dim(c, 0.3)],
    ])
      s.path(
        d`M${x + at} ${y}h${w}v1400h${-w}z`,
        s.fade(
          [
            [0, top],
            [1, low],
          ],
          [0, y, 0, foot],
        ),
      );
    s.path(d`M${x - 53} ${y}l32 20h42l32 -20l-32 -20h-42z`, lit(c, 0.62));
  }
}

/** Lupines [x, y, height]: spires of small blossoms, lit on the left. */
function lupines(s, list) {
  const spires = (make) =>
    list
      .flatMap(([x, y, h]) => series(9, (_, t) => make(x, y - h * (0.22 + 0.74 * t), h * (0.09 - 0.076 * t))))
      .join('');
  s.path(list.map(([x, y, h]) => d`M${x - 1} ${y}v${-h * 0.5}h3v${h * 0.5}z`).join(''), s.leaf);
  s.path(
    spires((x, y, r) => oval(x + r * 0.8, y, r * 1.1)),
    dim(s.accent, 0.16),
  );
  s.path(
    spires((x, y, r) => oval(x - r * 0.7, y - r * 0.3, r * 1.15)),
    lit(s.accent, 0.3),
  );
}

export default {
  name: 'Iceland',
  seed: 6601,
  sun: [370, 390],
  palette: {
    sky: '#2f78dc',
    light: '#ffe9d8',
    haze: '#b9d0f5',
    stone: '#e8bf8c',
    land: '#93c65a',
    leaf: '#2b7d6c',
    accent: '#8d78ee',
  },
  flower: { petals: 4, colour: '#ffd02e', heart: '#7fae2e' },
  leaf: { pairs: 10, size: 0.26, width: 0.24, open: 1 },
  far(s) {
    for (const [x, w, h, depth] of [
      [150, 620, 240, 0.7],
      [1100, 700, 300, 0.6],
      [1370, 760, 380, 0.5],
    ]) {
      peak(s, x, 960, w, h, depth, { rough: 0.04 });
    }
    const volcano = [
      [-80, 900],
      [250, 860],
      [420, 760],
      [540, 690],
      [690, 668],
      [840, 700],
      [960, 790],
      [1080, 860],
      [1530, 870],
    ];
    hill(s, volcano, mix(s.sky, s.accent, 0.4), 0.42);
    hill(
      s,
      [
        [-80, 960],
        [200, 930],
        [500, 910],
        [800, 905],
        [1100, 925],
        [1530, 970],
      ],
      s.land,
      0.4,
    );
  },
  mark: (s) => geyser(s),
  middle(s) {
    hill(s, crest(s, 1040, 1090), s.accent, 0.36, { sun: 400 });
    lupines(
      s,
      series(26, (i) => [(i < 13 ? -10 : 1120) + (i % 13) * 27, 1080 + (i % 3) * 22, s.rnd(70, 110)]),
    );
    hill(s, crest(s, 1330, 1180), s.land, 0.24, { sun: 1000 });
    hill(s, crest(s, 1500, 1680), s.accent, 0.16, { sun: 400 });
    hill(s, crest(s, 1960, 1900), s.land, 0.1, { shore: 2050, sun: 1000 });
    water(s, 2050, { colour: '#5cc3dc', bank: s.land });
    basalt(s, -1, 2250);
    basalt(s, 1, 2150);
    hill(s, crest(s, 2330, 2220), s.accent, 0.04, { sun: 900 });
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
