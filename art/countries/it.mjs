import { crest, d, dim, fields, from, grove, hill, lit, on, openings, series, straight } from './paint.mjs';

function arena(s, x = 720, y = 920) {
  const [c, R, q] = [s.stone, 385, Math.PI / 2];
  // A point at angle a and height h on the ring of radius r, seen slightly from above.
  const at = (a, h, r = R) => [x + r * Math.sin(a), y + r * 0.17 * Math.cos(a) - h];
  const arc = (a, b, h, r) => series(15, (_, t) => at(a + (b - a) * t, h, r));
  const band = (a, b, low, high, r) => `${from(arc(a, b, high, r))}${on(arc(b, a, low, r))}Z`;
  const wall = (light) => {
    const tones = [
      [0, lit(c, light)],
      [0.2, lit(c, 0.42 + light)],
      [0.58, lit(c, light)],
      [1, dim(c, 0.42 - light)],
    ];
    return s.fade(tones, [x - R, 0, x + R, 0]);
  };
  const inside = s.fade([
    [0, dim(c, 0.85)],
    [0.7, dim(s.accent, 0.4)],
    [1, s.accent],
  ]);
  const arches = (a, b, r, foot, high, count) => {
    const row = (share) =>
      series(count, (i) => {
        const [mid, half] = [a + ((b - a) * (i + 0.5)) / count, ((b - a) / count) * 0.31];
        const [[x0, y0], [x1, y1]] = [at(mid - half, foot, r), at(mid + half, foot, r)];
        const w = (x1 - x0) * share;
        return d`M${x0} ${y0}v${-high * 0.6}A${w / 2} ${high * 0.4} 0 0 1 ${x0 + w} ${y1 - high * 0.6}V${y1}Z`;
      }).join('');
    // The sun catches the right jamb.
    s.path(row(1), lit(c, 0.7));
    s.path(row(0.82), inside);
  };

  // The far wall from inside: high on the left, broken down on the right.
  const back = s.fade([
    [0, dim(c, 0.06)],
    [1, dim(c, 0.5)],
  ]);
  s.path(band(-q, -3 * q, 60, 312, R - 4), back);
  const gap = [
    [-3.58, 350],
    [-3.68, 340],
    [-3.74, 306],
  ].map(([a, h]) => at(a, h));
  s.path(`${from(arc(-q, -3.5, 398))}${on(gap, straight)}${on(arc(-3.74, -q, 290))}Z`, back);
  for (const [h, first, count] of [
    [345, -1.95, 9],
    [262, -3.78, 4],
  ]) {
    openings(
      s,
      series(count, (i) => at(first - i * 0.18, h)),
      15,
      30,
      dim(c, 0.55),
    );
  }
  s.path(band(-q, -3.5, 390, 402, R) + band(-3.74, -3 * q, 304, 316, R - 2), wall(0.2));

  // The low inner ring, then the tall outer ring that breaks off in steps.
  s.path(band(-q, q, 0, 236, R - 26), wall(0.05));
  for (const foot of [126, 12]) arches(-0.3, q, R - 26, foot, 82, 11);
  for (const h of [108, 226]) s.path(band(0, q, h, h + 10, R - 22), wall(0.3));
  const steps = [
    [0.47, 330],
    [0.53, 322],
    [0.62, 226],
    [0.7, 216],
    [0.8, 110],
    [0.9, 0],
  ].map(([a, h]) => at(a, h));
  s.path(`${from(arc(-q, 0.4, 408))}${on(steps, straight)}${on(arc(0.9, -q, 0))}Z`, wall(0.08));
  for (const [foot, high] of [
    [12, 84],
    [122, 80],
    [230, 76],
  ])
    arches(-q, 0.43, R, foot, high, 13);
  openings(
    s,
    series(9, (i) => at(-1.3 + i * 0.19, 345)),
    13,
    24,
    dim(c, 0.6),
  );
  for (const [h, a] of [
    [106, 0.79],
    [216, 0.62],
    [318, 0.48],
    [400, 0.4],
  ]) {
    s.path(band(-q, a, h, h + 10, R + 2), wall(0.32));
  }
}

export default {
  name: 'Italy',
  seed: 7,
  sun: [470, 400],
  palette: {
    sky: '#2b98f0',
    light: '#ffeecb',
    haze: '#bfe0f7',
    stone: '#f2bd80',
    land: '#8fc63f',
    leaf: '#2c8a55',
    accent: '#e2703a',
  },
  flower: { colour: '#f2503c', heart: '#5a2a4a' },
  leaf: { size: 0.24, width: 0.34 },
  far(s) {
    hill(s, crest(s, 800, 880, 40), s.leaf, 1);
    hill(s, crest(s, 930, 840, 30), s.leaf, 0.85);
    hill(
      s,
      [
        [-80, 985],
        [200, 950],
        [500, 915],
        [800, 905],
        [1100, 935],
        [1530, 1000],
      ],
      s.land,
      0.5,
    );
  },
  mark(s) {
    arena(s);
    grove(s, 0.3, [
      ['pine', 215, 1030, 270],
      ['cypress', 318, 1040, 190],
      ['cypress', 360, 1040, 130],
      ['round', 420, 1045, 90],
      ['pine', 1210, 1060, -320],
      ['cypress', 1100, 1060, 170],
      ['round', 1040, 1050, 80],
    ]);
  },
  middle: (s) => fields(s, { tree: 'cypress', planted: true, way: '#f6dfae' }),
};
