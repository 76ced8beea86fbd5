import { crest, d, dim, from, heap, hill, lit, mix, series, straight, tuft, water } from './paint.mjs';

/** A thatched mill, 100 high up to its hub; `tilt` turns the sails. */
function mill(s, x, y, high, depth, tilt) {
  const k = high / 100;
  const at = ([u, v]) => [x + u * k, y - v * k];
  const quad = (...pts) => `${from(pts.map(at), straight)}Z`;
  const slab = (half, low, top) => quad([-half, low], [-half, top], [half, top], [half, low]);
  const [thatch, brick, cloth] = [s.stone, s.accent, '#fff3d8'].map((c) => s.air(c, depth));

  // Three of its eight sides show, on a low brick foot.
  for (const [a, b, tone] of [
    [-1, -0.42, lit(thatch, 0.4)],
    [-0.42, 0.42, thatch],
    [0.42, 1, dim(thatch, 0.34)],
  ]) {
    s.path(quad([a * 25, 20], [a * 13.5, 90], [b * 13.5, 90], [b * 25, 20]), tone);
    s.path(quad([a * 26, -2], [a * 25, 21], [b * 25, 21], [b * 26, -2]), mix(tone, brick, 0.75));
  }
  s.path(slab(26, 19, 23) + slab(5, -2, 15) + slab(3, 40, 49), lit(cloth, 0.5));
  s.path(slab(3.6, -2, 13.5) + slab(2, 41, 48), dim(s.leaf, 0.3));
  // The cap is an upturned boat.
  const cap = [
    [-17, 88],
    [-15, 101],
    [-7, 111],
    [2, 113],
    [11, 109],
    [17, 99],
    [17, 88],
  ];
  s.path(`${from(cap.map(at))}Z`, s.solid(dim(thatch, 0.2)));
  s.path(slab(17.5, 87, 91), lit(cloth, 0.4));

  let [sails, wood] = ['', ''];
  for (let i = 0; i < 4; i++) {
    const [u, v] = [Math.cos(tilt + (i * Math.PI) / 2), Math.sin(tilt + (i * Math.PI) / 2)];
    const p = (along, aside) => [u * along - v * aside, 98 + v * along + u * aside];
    const bar = (a0, b0, a1, b1) => quad(p(a0, b0), p(a1, b0), p(a1, b1), p(a0, b1));
    sails += bar(14, 1, 70, 12);
    wood += bar(0, -1.2, 72, 1.2) + bar(14, 11.4, 70, 12.6);
    for (let along = 14; along < 70; along += 6.1) wood += bar(along, 0, along + 1.2, 12);
  }
  s.path(sails, cloth);
  s.path(wood, dim(brick, 0.3));
}

/** Tulip beds that run towards the horizon, each lit from the left. */
function tulips(s, clip, [fx, fy], [y0, y1], colours) {
  const at = (x) => fx + ((x - fx) * (y0 - fy)) / (y1 - fy);
  series(26, (i) => {
    const [x, c] = [fx - 3400 + i * 260, colours[i % colours.length]];
    for (const [a, b, tone] of [
      [0, 226, dim(c, 0.08)],
      [0, 190, c],
      [20, 80, lit(c, 0.3)],
    ]) {
      const fill = s.fade(
        [
          [0, s.air(tone, 0.5)],
          [0.35, s.air(tone, 0.2)],
          [1, tone],
        ],
        [0, y0, 0, y1],
      );
      s.path(d`M${at(x + a)} ${y0}L${x + a} ${y1}H${x + b}L${at(x + b)} ${y0}Z`, fill, clip);
    }
  });
}

function poplar(s, x, y, high) {
  const k = high / 100;
  const crown = [
    [-2, 30, 9, 13],
    [3, 46, 10, 15],
    [-1, 64, 9, 15],
    [1, 82, 6, 13],
  ];
  s.path(d`M${x - 2 * k} ${y}l${k} ${-40 * k}h${2 * k}l${k} ${40 * k}z`, s.solid('#8a5a46'));
  s.add(tuft(s, x, y + 2 * k, 8 * k, s.leaf));
  s.add(
    heap(
      s,
      crown.map(([u, v, rx, ry]) => [x + u * k, y - v * k, rx * k, ry * k]),
      mix(s.leaf, s.land, 0.3),
    ),
  );
}

export default {
  name: 'Netherlands',
  seed: 4,
  sun: [930, 400],
  palette: {
    sky: '#3f9fee',
    light: '#fff3d2',
    haze: '#cfe7f8',
    stone: '#b9794a',
    land: '#7cc552',
    leaf: '#2c8c5c',
    accent: '#d9583a',
  },
  flower: { petals: 6, slim: 0.62, colour: '#ff5a4a' },
  leaf: { pairs: 6, size: 0.5, width: 0.2, open: 0.45 },
  far(s) {
    hill(s, crest(s, 925, 930, 5), s.leaf, 0.8);
    hill(s, crest(s, 945, 940, 3), s.land, 0.55);
  },
  mark(s) {
    mill(s, 1165, 950, 120, 0.5, 0.5);
    mill(s, 1060, 955, 180, 0.4, 0.9);
    mill(s, 890, 965, 250, 0.25, 0.2);
    hill(
      s,
      [
        [-80, 1000],
        [200, 985],
        [540, 965],
        [800, 985],
        [1100, 1010],
        [1530, 1015],
      ],
      s.land,
      0.25,
    );
    mill(s, 560, 980, 385, 0, 0.42);
  },
  middle(s) {
    water(s, 1015, { depth: 300, bank: s.land });
    for (const x of [170, 290, 330, 420, 1030, 1120, 1170, 1300]) {
      s.add(tuft(s, x, 1030, s.rnd(44, 80), s.air(s.leaf, 0.2)));
    }
    const beds = ['#ff6a5c', '#ff8a55', '#ffb347', '#ffd25e', '#ffa894', '#ff94a8', '#f57fa8'];
    tulips(s, hill(s, crest(s, 1125, 1115, 4), s.land, 0.2), [1000, 920], [1110, 2320], beds);
    for (const tree of [
      [200, 1700, 520],
      [40, 2260, 1040],
      [1250, 1720, 500],
      [1410, 2270, 980],
    ])
      poplar(s, ...tree);
    hill(s, crest(s, 2240, 2290), s.land, 0.04);
    hill(s, crest(s, 2460, 2560), s.leaf, 0);
  },
};
