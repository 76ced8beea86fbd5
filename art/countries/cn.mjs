import { crest, d, dim, from, heap, hill, lit, mix, on, openings, series, shape } from './paint.mjs';

/** A ridge over tops and passes [x, y], twelve steps from one to the next. */
const ridge = (keys) =>
  keys.slice(1).flatMap(([x1, y1], i) => {
    const [x0, y0] = keys[i];
    return series(12, (k) => [x0 + ((x1 - x0) * k) / 12, y0 + (y1 - y0) * (0.5 - Math.cos((k / 12) * Math.PI) / 2)]);
  });

/** The wall runs along a ridge with merlons on both its parapets; `size` 1 is near. */
function wall(s, pts, size, depth) {
  const c = s.air(s.stone, depth);
  const line = (up) => pts.map(([x, y]) => [x, y - up * size]);
  const band = (top, foot) => `${from(line(top))}${on(line(foot).toReversed())}Z`;
  const merlons = (up) => {
    let path = '';
    for (let i = 1, x = pts[0][0]; i < pts.length; i++) {
      const [[x0, y0], [x1, y1]] = [pts[i - 1], pts[i]];
      for (; x < x1; x += 24 * size) {
        const y = y0 + ((y1 - y0) * (x - x0)) / (x1 - x0);
        path += d`M${x} ${y - (up - 6) * size}v${-18 * size}h${13 * size}v${18 * size}z`;
      }
    }
    return path;
  };
  s.path(merlons(78) + band(80, 62), dim(c, 0.3));
  s.path(band(68, 52), lit(c, 0.75));
  s.path(merlons(62) + band(62, -8), s.solid(c, 0.4, 0.3));
  s.path(band(48, 43), dim(c, 0.3), ' opacity=".5"');
}

/** A watchtower, 200 high before `k`, its foot rounded like the top it stands on. */
function tower(s, x, y, k, depth) {
  const c = s.air(s.stone, depth);
  const stone = s.solid(c, 0.45, 0.4);
  s.add(d`<g transform="translate(${x} ${y}) scale(${k})">`);
  s.path('M-68 40L-60 -170H60L68 40Q0 -34 -68 40Z', stone);
  s.path('M-70 -164V-180H70V-164Z', s.solid(lit(c, 0.4)));
  s.path(series(6, (i) => d`M${i * 24.6 - 70} -179v-20h16v20z`).join(''), stone);
  openings(
    s,
    [
      [-34, -104],
      [0, -104],
      [34, -104],
    ],
    20,
    38,
    dim(c, 0.7),
  );
  s.path('M-3 -180V-254H3V-180Z', dim(c, 0.5));
  s.path('M3 -254Q27 -262 55 -242 29 -240 3 -218Z', s.air(s.accent, depth));
  s.add('</g>');
}

/** The wall crosses a range; each top is dark on the side away from the sun. */
function range(s, pts, depth) {
  const clip = hill(s, pts, s.leaf, depth);
  const c = dim(s.air(s.leaf, depth), 0.5);
  for (const i of [12, 36, 60]) {
    const [[x, y], [end, low]] = [pts[i], pts[Math.min(i + 12, pts.length - 1)]];
    const back = d`L${end + 40} ${low + 320}Q${x + 90} ${low + 60} ${x} ${y}Z`;
    s.path(
      from(pts.slice(i, i + 13)) + back,
      s.fade(
        [
          [0, c, 0.45],
          [1, c, 0],
        ],
        [0, y, 0, low + 200],
      ),
      clip,
    );
  }
}

/** Old mountain pines: crooked trunks that carry their needles in flat clouds. */
function pines(s, depth, list) {
  const wood = [
    'M-4 0C-1 -18 9 -28 6 -44 3 -58 -9 -64 -6 -84L-2 -84C-3 -66 12 -62 13 -44 15 -28 4 -18 6 0Z',
    'M8 -34L-26 -46 -24 -49 8 -40ZM8 -56L30 -66 29 -69 2 -62Z',
  ].join('');
  const clouds = [
    [-24, -52, 20, 6],
    [28, -72, 20, 6],
    [-14, -76, 16, 6],
    [2, -90, 19, 7],
  ];
  const tree = shape(wood, s.solid(s.air('#8f5a4c', depth))) + heap(s, clouds, s.air(s.leaf, depth), { bump: 0.6 });
  const id = s.def((name) => `<g id="${name}">${tree}</g>`);
  for (const [x, y, k] of list) {
    s.add(d`<use href="#${id}" transform="translate(${x} ${y}) scale(${k / 100} ${Math.abs(k) / 100})"/>`);
  }
}

/** Rice terraces, every third one flooded, that grow wider towards the viewer. */
function terraces(s) {
  for (let i = 0, y = 1060, gap = 78; i < 11; i++, y += gap, gap *= 1.09) {
    const edge = series(15, (k) => {
      const x = k * 115 - 80;
      return [x, y + 46 * Math.sin(x / 310 + i * 0.16) + 15 * Math.sin(x / 92 + i * 1.7)];
    });
    const c = mix(s.air(s.land, 0.3 - i * 0.023), mix(s.sky, '#ffffff', 0.45), i % 3 === 1 ? 0.5 : 0);
    s.path(`${from(edge)}V${y + 900}H-80Z`, lit(c, 0.6));
    const step = s.fade(
      [
        [0, lit(c, 0.2)],
        [1, dim(c, 0.1)],
      ],
      [0, y - 40, 0, y + gap + 60],
    );
    s.path(`${from(edge.map(([x, v]) => [x, v + 9]))}V${y + 900}H-80Z`, step);
  }
}

export default {
  name: 'China',
  seed: 4,
  sun: [400, 400],
  palette: {
    sky: '#3fa3e8',
    light: '#fff0d0',
    haze: '#cde6ee',
    stone: '#eec393',
    land: '#8ccb62',
    leaf: '#1f8a70',
    accent: '#e8453c',
  },
  flower: { petals: 8, colour: '#f2559a', heart: '#ffd65a' },
  leaf: { pairs: 10, size: 0.3, width: 0.16, open: 0.9 },
  far(s) {
    const last = ridge([
      [-80, 800],
      [160, 640],
      [420, 820],
      [700, 560],
      [960, 760],
      [1260, 600],
      [1530, 780],
    ]);
    hill(s, last, s.leaf, 0.95);
  },
  mark(s) {
    const far = ridge([
      [300, 900],
      [540, 600],
      [720, 690],
      [900, 470],
      [1110, 640],
      [1300, 560],
      [1530, 800],
    ]);
    range(s, far, 0.7);
    wall(s, far.slice(12), 0.5, 0.42);
    tower(s, 900, 474, 0.5, 0.4);
    tower(s, 540, 604, 0.5, 0.4);
    const near = ridge([
      [-80, 800],
      [130, 730],
      [400, 920],
      [700, 700],
      [990, 890],
      [1260, 770],
      [1530, 900],
    ]);
    range(s, near, 0.4);
    wall(s, near, 1.05, 0.1);
    tower(s, 700, 706, 1.25, 0.05);
    pines(s, 0.2, [
      [190, 1090, 200],
      [290, 1095, -140],
      [410, 1090, 120],
      [930, 1090, 130],
      [1040, 1075, -170],
      [1180, 1065, 220],
    ]);
  },
  middle(s) {
    terraces(s);
    pines(s, 0.03, [
      [-40, 2170, 860],
      [1484, 2200, -820],
    ]);
    hill(s, crest(s, 2160, 2260), s.land, 0.04, { sun: 900 });
    hill(s, crest(s, 2460, 2600), s.leaf, 0);
  },
};
