import { d, dim, fields, from, grove, heap, hill, lit, mix, oval, series, shape, water } from './paint.mjs';

/** A pool of the sea, sunk deep into the lawn, and the long ladder that leads down to it. */
function trench(s, x = 720, y = 745) {
  const [rx, ry, deep] = [440, 185, 190];
  const rock = mix(s.stone, s.accent, 0.14);
  const at = (turn, k = 1) => [x + Math.cos(turn * Math.PI) * rx * k, y + Math.sin(turn * Math.PI) * ry * k];
  /** Something for every spot along the far edge. */
  const along = (count, make) => series(count, (_, t) => make(...at(1.01 + 0.98 * t)));
  const wobble = series(36, () => s.rnd(0.97, 1.03));
  const rim = (k) => `${from(series(37, (i, t) => at(0.5 + 2 * t, k * wobble[i % 36])))}Z`;
  s.add(`<g transform="translate(0 8)">${shape(rim(1.035), lit(s.land, 0.55))}</g>`);
  s.add(`<g${s.clip(shape(rim(1), '#000'))}>`);
  // The sun reaches the wall across from it.
  const wall = [
    [0, dim(rock, 0.5)],
    [0.35, dim(rock, 0.26)],
    [0.78, lit(rock, 0.34)],
    [1, rock],
  ];
  s.path(oval(x, y, rx * 1.05, ry * 1.05), s.fade(wall, [0, 0, 1, 0]));
  const ribs = along(30, (u, v) => d`M${u} ${v}l${s.rnd(-10, 10)} ${deep}h${s.rnd(8, 22)}l${s.rnd(-10, 0)} ${-deep}z`);
  s.path(ribs.join(''), dim(rock, 0.5), ' opacity=".3"');
  for (const green of [dim(s.leaf, 0.3), s.leaf]) {
    s.path(along(46, (u, v) => oval(u + s.rnd(-9, 9), v + 10, s.rnd(5, 11), s.rnd(40, 120))).join(''), green);
  }
  s.add(
    heap(
      s,
      along(15, (u, v) => [u, v, 42, 34]),
      s.leaf,
    ),
  );
  const sea = [
    [0, '#d4fff0'],
    [0.3, '#4fe6d8'],
    [0.7, '#17b9cf'],
    [1, '#0d93bd'],
  ];
  s.path(oval(x, y + deep, rx * 0.96, ry * 0.95), s.glow(sea, x + 50, y + deep - 60, 420, 170));
  const ripples = series(3, (i) => oval(x + 40, y + deep - 92 + i * 8, 150 + i * 60, 20 + i * 12));
  s.path(ripples.join(''), 'none', ' stroke="#fff" stroke-width="3" opacity=".4"');
  s.add('</g>');
  // The ladder stands on a landing in the water.
  const wood = '#e0a05c';
  s.path(d`M${x - 80} ${y + 86}h190l26 30v10h-242v-10z`, s.solid(wood, 0.5, 0.3));
  const step = (t, k) => d`${x + 160 - 140 * t + k * (24 + 14 * t)} ${y - 211 + 309 * t}`;
  const pole = (k, colour) =>
    s.path(`M${step(0, k)}L${step(1, k)}`, 'none', ` stroke="${colour}" stroke-width="13" stroke-linecap="round"`);
  const rungs = series(14, (_, t) => `M${step(0.06 + t * 0.88, -1)}L${step(0.06 + t * 0.88, 1)}`);
  s.path(rungs.join(''), 'none', ` stroke="${lit(wood, 0.2)}" stroke-width="9"`);
  pole(-1, lit(wood, 0.5));
  pole(1, dim(wood, 0.24));
}

/** An open house under a dome of thatch. */
function fale(s, x, y) {
  const straw = '#d9a052';
  s.add(d`<g transform="translate(${x} ${y})">`);
  s.path('M-120 0H120V-14H-120Z', s.solid(s.stone, 0.5, 0.3));
  s.path(series(7, (i) => d`M${i * 34 - 108} -14v-74h10v74z`).join(''), s.solid('#a4663c', 0.4, 0.4));
  const roof = 'M-146 -74Q-116 -190 0 -196Q116 -190 146 -74Q0 -56 -146 -74Z';
  s.path(roof, s.solid(straw, 0.45, 0.42));
  const layers = series(4, (i) => d`M-150 ${-96 - i * 26}q150 18 300 0v5q-150 21 -300 0z`);
  s.path(layers.join(''), dim(straw, 0.4), ` opacity=".45"${s.clip(shape(roof, '#000'))}`);
  s.add('</g>');
}

export default {
  name: 'Samoa',
  seed: 17,
  sun: [400, 390],
  palette: {
    sky: '#1c9bf0',
    light: '#fff1cf',
    haze: '#bfe9f4',
    stone: '#a58270',
    land: '#7ccf3e',
    leaf: '#168a55',
    accent: '#f0503c',
  },
  flower: { colour: '#ff9fc6', heart: '#ffd23f' },
  leaf: { pairs: 7, size: 0.42, width: 0.4 },
  far(s) {
    water(s, 520, { depth: 500, glints: 16, sun: 400 });
    hill(
      s,
      [
        [-80, 620],
        [200, 585],
        [500, 562],
        [800, 556],
        [1100, 572],
        [1530, 620],
      ],
      s.land,
      0.34,
    );
  },
  mark(s) {
    grove(s, 0.2, [
      ['palm', 1050, 590, 160],
      ['palm', 1120, 610, -200],
    ]);
    fale(s, 620, 572);
    trench(s);
    grove(s, 0.1, [['palm', 240, 780, 330]]);
  },
  // Flame trees stand in full flower.
  middle: (s) => fields({ ...s, bloom: '#ff5a3c' }, { tree: 'bloom', turn: -1, planted: true, way: '#ffe9b8' }),
};
