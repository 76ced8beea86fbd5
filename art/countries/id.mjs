import { crest, d, dim, from, grove, hill, lit, mix, on, openings, series } from './paint.mjs';

function mandala(s, x = 720, y = 958) {
  const c = s.stone;
  const dark = dim(c, 0.66);
  /** A pierced bell of stone on a round foot. */
  const bell = (cx, foot, w, h) => {
    const r = w / 2;
    const [low, mid, top] = [0.08, 0.36, 0.64].map((up) => foot - h * up);
    s.path(d`M${cx - r * 0.2} ${foot - h * 0.6}h${r * 0.4}l${-r * 0.1} ${-h * 0.4}h${-r * 0.2}z`, s.solid(c, 0.5, 0.3));
    s.path(d`M${cx - r * 0.34} ${foot - h * 0.7}h${r * 0.68}v${h * 0.1}h${-r * 0.68}z`, s.solid(lit(c, 0.2), 0.5, 0.3));
    const left = d`M${cx - r} ${low}C${cx - r * 0.94} ${mid} ${cx - r * 0.8} ${top} ${cx} ${top}`;
    s.path(left + d`S${cx + r * 0.94} ${mid} ${cx + r} ${low}Z`, s.solid(c, 0.55, 0.46));
    const holes = [0, 1, 2, 3].flatMap((row) =>
      series(6 - row, (i) => {
        const [at, up, u] = [cx + (i - (5 - row) / 2) * r * 0.33, foot - h * (0.16 + row * 0.11), r * 0.1];
        return d`M${at - u} ${up}l${u} ${-u * 1.5} ${u} ${u * 1.5} ${-u} ${u * 1.5}z`;
      }),
    );
    s.path(holes.join(''), dark, ' opacity=".8"');
    const k = r * 1.16;
    const rim = d`M${cx - k} ${foot}v${-h * 0.1}h${k * 2}v${h * 0.1}q${-k} ${h * 0.07} ${-k * 2} 0z`;
    s.path(rim, s.solid(lit(c, 0.1), 0.5, 0.4));
  };

  // From the top down: every terrace stands before the one above it.
  bell(x, y - 344, 190, 250);
  for (const [half, up, count] of [
    [168, 318, 4],
    [246, 258, 5],
    [322, 198, 6],
  ]) {
    const edge = d`M${x - half} ${y - up}q${half} -16 ${half * 2} 0`;
    s.path(edge + d`v64q${-half} 14 ${-half * 2} 0z`, s.solid(dim(c, 0.08), 0.4, 0.4));
    s.path(edge + d`q${-half} 22 ${-half * 2} 0z`, s.solid(lit(c, 0.6), 0.6, 0.2));
    for (const k of series(count, (_, t) => t * 2 - 1)) bell(x + k * (half - 34), y - up + 10 - 6 * k * k, 58, 84);
  }
  // Galleries with a niche in every bay.
  for (const [half, up, high, count] of [
    [362, 146, 50, 15],
    [408, 98, 50, 17],
    [452, 50, 54, 19],
  ]) {
    s.path(d`M${x - half} ${y - up}h${half * 2}l8 ${high}h${-half * 2 - 16}z`, s.solid(c, 0.45, 0.42));
    s.path(d`M${x - half - 7} ${y - up - 4}h${half * 2 + 14}v10h${-half * 2 - 14}z`, s.solid(lit(c, 0.6), 0.6, 0.3));
    const bays = series(count, (_, t) => [x + (t * 2 - 1) * (half - 22), y - up + high - 6]);
    const gables = bays.map(([at, foot]) => d`M${at - 14} ${foot - 28}l14 -22 14 22z`).join('');
    s.path(gables, s.solid(lit(c, 0.4), 0.4, 0.3));
    openings(s, bays, 15, 28, dark);
  }
  s.path(d`M${x - 42} ${y + 4}L${x - 26} ${y - 150}h52L${x + 42} ${y + 4}Z`, s.solid(lit(c, 0.5), 0.5, 0.3));
  const step = (i) => d`M${x - 34 + i * 1.1} ${y - 6 - i * 11}h${68 - i * 2.2}v4h${i * 2.2 - 68}z`;
  s.path(series(13, step).join(''), dim(c, 0.3));
}

/** A slope of rice terraces: pools mirror the sky and run together on one side, on the left with `turn` 1. */
function paddies(s, pts, depth, turn) {
  const place = hill(s, pts, s.land, depth, { sun: turn > 0 ? 300 : 1000 });
  const line = (k) =>
    pts.map(([x, y], i) => {
      const spread = 18 + 6 * (turn > 0 ? i : 7 - i);
      return [x, y + 12 + k * spread + Math.sin(i * 1.7 + k) * 5];
    });
  const band = (a, b) => `${from(line(a))}${on(line(b).reverse())}Z`;
  const far = mix(s.sky, s.haze, 0.4);
  const pool = s.fade(
    [
      [0, far],
      [0.5, mix(s.sky, s.light, 0.62)],
      [1, far],
    ],
    [0, 0, 1, 0],
  );
  [1, 0.8, 0.6, 0.4].forEach((alpha, i) => {
    const top = 0.5 + i * 1.1;
    s.path(band(top - 0.1, top + 0.7), lit(s.air(s.land, depth), 0.6), `${place} opacity="${alpha}"`);
    s.path(band(top, top + 0.6), pool, `${place} opacity="${alpha}"`);
  });
}

/** Banana leaves [x, y, angle, length, bend], each with a sunlit and a shaded half. */
function bananas(s, list) {
  const c = s.air(mix(s.leaf, s.land, 0.35), 0.04);
  for (const [x, y, angle, length, bend] of list) {
    const spine = series(13, (_, t) => {
      const [a, reach] = [angle + bend * t, length * t];
      return [x + Math.cos(a) * reach, y + Math.sin(a) * reach];
    });
    const half = (side) =>
      spine.map(([u, v], i) => {
        const a = angle + (bend * i) / 7.5;
        const w = side * length * 0.17 * Math.sin(Math.PI * (0.06 + (0.94 * i) / 12) ** 0.8);
        return [u - Math.sin(a) * w, v + Math.cos(a) * w];
      });
    const sunny = Math.cos(angle + bend / 2) > 0 ? -1 : 1;
    const back = on([...spine].reverse());
    s.path(
      `${from(half(sunny))}${back}Z`,
      s.fade([
        [0, lit(c, 0.34)],
        [1, lit(c, 0.1)],
      ]),
    );
    s.path(
      `${from(half(-sunny))}${back}Z`,
      s.fade([
        [0, dim(c, 0.1)],
        [1, dim(c, 0.3)],
      ]),
    );
    s.path(from(spine), 'none', ` stroke="${lit(c, 0.6)}" stroke-width="10" stroke-linecap="round"`);
  }
}

export default {
  name: 'Indonesia',
  seed: 6,
  sun: [400, 420],
  palette: {
    sky: '#3f8ff0',
    light: '#ffd7a6',
    haze: '#fbcdb9',
    stone: '#b98f8a',
    land: '#5fc25a',
    leaf: '#1c7f5e',
    accent: '#e8673c',
  },
  flower: { colour: '#fff4e4', heart: '#ffb92e' },
  leaf: { pairs: 9, size: 0.36, width: 0.26 },
  far(s) {
    const flank = [
      [-80, 880],
      [300, 850],
      [640, 780],
      [880, 610],
      [1000, 490],
    ];
    const crater = [
      [1040, 476],
      [1090, 480],
      [1130, 496],
      [1250, 620],
      [1530, 790],
    ];
    hill(s, [...flank, ...crater], mix(s.sky, '#7a5ab0', 0.4), 0.5, { sun: 800 });
    hill(s, crest(s, 890, 860, 16), s.leaf, 0.7);
    hill(s, crest(s, 935, 940, 8), s.leaf, 0.45);
  },
  mark(s) {
    grove(
      s,
      0.4,
      series(9, (i) => ['palm', 60 + i * 165, 935, (i % 2 ? -1 : 1) * (150 + (i % 3) * 30)]),
    );
    mandala(s);
  },
  middle(s) {
    hill(s, crest(s, 1000, 1010, 6), s.land, 0.3);
    paddies(s, crest(s, 1110, 1190), 0.24, 1);
    paddies(s, crest(s, 1470, 1330), 0.18, -1);
    paddies(s, crest(s, 1620, 1780), 0.1, 1);
    bananas(s, [
      [-60, 2180, -1.75, 900, 0.6],
      [-60, 2180, -1.1, 640, 0.9],
      [-40, 2180, -1.5, 860, 0.5],
    ]);
    bananas(s, [
      [1500, 2180, -1.4, 860, -0.6],
      [1500, 2180, -2.05, 620, -0.9],
      [1480, 2180, -1.65, 780, -0.4],
    ]);
    paddies(s, crest(s, 2120, 2040), 0.05, -1);
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
