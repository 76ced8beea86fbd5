import {
  crest,
  d,
  dim,
  from,
  heap,
  hill,
  leaves,
  lit,
  mix,
  on,
  openings,
  series,
  shape,
  sprig,
  straight,
  water,
} from './paint.mjs';

function rock(s) {
  const c = s.stone;
  const left = [
    [352, 990],
    [372, 880],
    [386, 760],
    [420, 640],
    [470, 520],
    [548, 432],
    [650, 392],
  ];
  const right = [
    [770, 388],
    [872, 424],
    [944, 500],
    [982, 610],
    [1010, 740],
    [1050, 870],
    [1100, 990],
  ];
  const outline = `${from([...left, ...right])}Z`;
  const inside = s.clip(shape(outline, '#000'));
  const trees = [
    [540, 434, 54, 26],
    [620, 402, 62, 28],
    [812, 400, 66, 28],
    [884, 436, 46, 24],
  ];
  s.add(heap(s, trees, s.air(s.leaf, 0.1), { bump: 0.5 }));
  s.path(
    outline,
    s.fade(
      [
        [0, lit(c, 0.3)],
        [0.2, lit(c, 0.55)],
        [0.55, c],
        [1, dim(c, 0.5)],
      ],
      [0, 0, 1, 0],
    ),
  );
  // Rain has drawn dark streaks down from the top.
  const streaks = series(19, (_, t) => {
    const [side, length] = [t * 2 - 1, s.rnd(280, 700)];
    const y = 400 + 150 * side * side - length * 0.42;
    return [726 + side * 290, y, Math.PI / 2 - side * 0.1, length, s.rnd(24, 56)];
  });
  s.add(`<g${inside} opacity=".34">${leaves(streaks, dim(c, 0.42), 0.1, 0.2)}</g>`);
  // The stairs climb in a crack that splits the rock.
  const crack = [
    [742, 1000],
    [722, 880],
    [738, 770],
    [716, 650],
    [732, 530],
    [718, 396],
  ];
  const edge = (side) => crack.map(([x, y], i) => [x + side * (48 - i * 5), y]);
  s.path(
    `${from(edge(-1))}${on(edge(1).reverse())}Z`,
    s.fade([
      [0, dim(c, 0.5)],
      [1, dim(c, 0.66)],
    ]),
    inside,
  );
  const turns = series(20, (i) => [730 + Math.sin(i * 0.9) * 5 + (i % 2 ? 1 : -1) * (38 - i * 1.1), 960 - i * 29.4]);
  for (const [down, colour] of [
    [6, dim(c, 0.7)],
    [0, '#fff1d6'],
  ]) {
    const stairs = from(
      turns.map(([x, y]) => [x, y + down]),
      straight,
    );
    s.path(stairs, 'none', ` stroke="${colour}" stroke-width="9" stroke-linejoin="round"`);
  }
  // The lookout on top.
  for (const [foot, w, h] of [
    [398, 66, 46],
    [354, 54, 34],
  ]) {
    s.path(d`M${718 - w / 2} ${foot}v${-h}h${w}v${h}z`, s.solid('#fff0d8', 0.5, 0.3));
    openings(
      s,
      [-0.28, 0, 0.28].map((k) => [718 + k * w, foot - 6]),
      w * 0.16,
      h * 0.5,
      dim(s.accent, 0.4),
    );
    s.path(d`M${710 - w / 2} ${foot - h}h${w + 16}l-10 -12h${-w + 4}z`, s.solid(s.accent));
  }
}

/** The houses of Guatapé: each has a painted skirting in a colour of its own. */
function houses(s, x, y, w, count) {
  const paints = ['#f0475f', '#ffb92e', '#2fa8d8', '#8a5ad8', '#37b86a', '#ff7f3a'];
  for (let i = 0; i < count; i++, x += w) {
    const [paint, h] = [paints[i], w * (0.86 + (i % 3) * 0.12)];
    const wall = (up) => d`M${x} ${y}v${-h * up}h${w}v${h * up}z`;
    s.path(wall(1), s.solid(mix(paints[(i + 2) % 6], '#fff6e6', 0.72), 0.4, 0.24));
    s.path(wall(0.3), s.solid(paint, 0.2, 0.2));
    const door = d`M${x + w * 0.14} ${y}v${-h * 0.58}h${w * 0.26}v${h * 0.58}z`;
    s.path(door + d`M${x + w * 0.56} ${y - h * 0.36}v${-h * 0.26}h${w * 0.26}v${h * 0.26}z`, dim(paint, 0.16));
    const roof = d`M${x - 4} ${y - h}l${w * 0.16} ${-w * 0.3}h${w * 0.74}l${w * 0.16} ${w * 0.3}z`;
    s.path(roof, s.solid('#e2794a', 0.34, 0.2));
  }
}

/** A tongue of land in the reservoir, from x0 to x1, mirrored below its shore. */
function island(s, x0, x1, y, high, depth) {
  const back = series(7, (_, t) => [x0 + (x1 - x0) * t, y - high * Math.sin(t * Math.PI) ** 0.8 * s.rnd(0.86, 1.1)]);
  const mirrored = back.map(([u, v]) => [u, y + (y - v) * 0.5]);
  s.path(`${from(mirrored)}Z`, s.air(s.leaf, depth), ' opacity=".28"');
  hill(s, back, s.land, depth, { shore: y, sun: x0 + (x1 - x0) * 0.35 });
  s.path(d`M${x0} ${y - 2}H${x1}l-20 7H${x0 + 20}z`, lit(mix(s.land, '#f6d79a', 0.7), 0.3));
}

/** A wax palm, the tallest of all: a pale ringed trunk under a small crown. */
function waxPalm(s, x, y, h, lean) {
  const [tx, ty] = [x + lean, y - h];
  const middle = y - h / 2;
  const trunk = d`M${x - 17} ${y}Q${x - 12} ${middle} ${tx - 10} ${ty}h20Q${x + 14} ${middle} ${x + 17} ${y}Z`;
  s.path(trunk, s.solid('#d9cbb4', 0.4, 0.4));
  const rings = series(26, (_, t) => d`M${x - 20 + lean * t * t} ${y - t * h}h40v4h-40z`).join('');
  s.path(rings, '#8a7a80', `${s.clip(shape(trunk, '#000'))} opacity=".5"`);
  const style = { pairs: 13, size: 0.34, width: 0.2, open: 0.8 };
  for (const turn of [-1.33, 1.33, -0.93, 0.93, -0.43, 0.43, 0]) {
    const bend = turn && Math.sign(turn) * 1.2;
    s.add(sprig(tx, ty, turn - Math.PI / 2, turn ? 215 : 170, s.air(s.leaf, 0.05), { ...style, bend }));
  }
}

export default {
  name: 'Colombia',
  seed: 14,
  sun: [360, 400],
  palette: {
    sky: '#3d86f2',
    light: '#fff8da',
    haze: '#cfe4fa',
    stone: '#cdb6b2',
    land: '#63c552',
    leaf: '#12805a',
    accent: '#f0603c',
  },
  flower: { petals: 6, slim: 0.6, colour: '#b45ae0', heart: '#ffd23f' },
  leaf: { pairs: 8, size: 0.34, width: 0.42 },
  far(s) {
    hill(s, crest(s, 790, 740, 50), s.leaf, 0.95);
    hill(s, crest(s, 880, 850, 30), s.leaf, 0.75);
    water(s, 950, { colour: mix(s.sky, '#12b8b4', 0.5), glints: 30, sun: 380, depth: 1300 });
  },
  mark(s) {
    rock(s);
    const wood = series(15, (i, t) => [260 + t * 900, 970 - Math.sin(t * Math.PI) * 8, 52, 25 + (i % 3) * 9]);
    s.add(heap(s, wood, s.air(s.leaf, 0.22), { bump: 0.42 }));
    const shore = [
      [110, 1034],
      [250, 1004],
      [480, 996],
      [720, 1000],
      [960, 994],
      [1200, 1004],
      [1370, 1034],
    ];
    hill(s, shore, s.land, 0.16, { shore: 1034 });
    houses(s, 270, 1018, 48, 4);
    houses(s, 870, 1016, 52, 6);
  },
  middle(s) {
    island(s, 940, 1600, 1160, 60, 0.24);
    island(s, -160, 620, 1330, 84, 0.2);
    island(s, 760, 1640, 1560, 110, 0.14);
    island(s, -220, 780, 1830, 130, 0.1);
    waxPalm(s, 60, 2200, 1010, -10);
    waxPalm(s, 190, 2200, 680, 20);
    waxPalm(s, 1380, 2200, 940, 14);
    waxPalm(s, 1270, 2200, 560, -20);
    hill(s, crest(s, 2140, 2080), s.land, 0.05, { sun: 900 });
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
