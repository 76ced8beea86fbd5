/* The parts of a season frame: mouldings, plants on them, the piece at the top, and lights. */
import { d, dim, from, leaves, lit, mix, oval, round, series, shape, sprig, straight } from '../countries/paint.mjs';
import { BLOOMS, ball, gloss, line, slope } from './drawings.mjs';

export const [W, H, X, Y] = [700, 604, 350, 302];
/** Angles run clockwise from the top: the point at angle `a`, `r` from the middle. */
export const at = (a, r) => [X + r * Math.sin(a), Y - r * Math.cos(a)];
/** The angle of the upper right corner. */
export const CORNER = Math.atan(X / Y);

const SHADE = '#2a1040';
const CREAM = ['#ffffff', '#fff6e0', '#f0dcc0', '#c9a88a'];
const SILVER = ['#ffffff', '#dfe8f6', '#a9b9d6', '#6b7ba8'];
const GOLD = ['#fff2a6', '#ffd544', '#ffb021', '#c8690b'];
/** What the lips of a moulding are made of, by its rank; the first has none. */
const LIPS = [null, null, CREAM, SILVER, GOLD, GOLD];

// ── Moulding ────────────────────────────────────────────────────────────────────────────────

const ring = (r, width, colour, more = '') => line(`${oval(X, Y, r)}Z`, colour, width, more);
const across = (s, ...tones) =>
  s.fade(
    tones.map((c, i) => [i / (tones.length - 1), c]),
    [160, 110, 540, 490],
  );
const metal = (s, [light, body, deep, dark]) => across(s, light, body, light, deep, dark, deep);
const around = (count, make) => series(count, (i) => make((i * 2 * Math.PI) / count, i));

/** The frame's shadow on the picture and on the ground behind it. */
export function shadow(s) {
  const tones = [
    [0.58, SHADE, 0],
    [0.72, SHADE, 0.34],
    [0.88, SHADE, 0.3],
    [1, SHADE, 0],
  ];
  s.add(shape(oval(X + 5, Y + 10, 290), s.glow(tones, X + 5, Y + 10, 290)));
}

/** Three strands of willow, wound around each other. */
export function woven(s, wood) {
  for (let k = 0; k < 3; k++) {
    const strand = from(series(91, (_, t) => at(t * 2 * Math.PI, 222 + 17 * Math.sin(t * 14 * Math.PI + k * 2.1))));
    const c = mix(wood, '#ffffff', k * 0.1);
    s.add(line(strand, across(s, dim(c, 0.24), dim(c, 0.6)), 31));
    s.add(line(strand, across(s, lit(c, 0.3), dim(c, 0.24)), 24));
    s.add(line(strand, lit(c, 0.6), 5, ' transform="translate(-3 -4)" stroke-opacity=".7"'));
  }
}

/** A band of one or more colours between two lips; the richer ones have studs, then beads, then gems. */
export function banded(s, colours, rank, gem) {
  const lip = LIPS[rank];
  if (rank > 3) s.add(...around(44, (a) => ball(s, ...at(a, 264), rank > 4 ? 13 : 9, lip[2])));
  s.add(ring(225, 78, lip[3]));
  const wide = 52 / colours.length;
  s.add(...colours.map((c, i) => ring(253 - wide * (i + 0.5), wide + 1, across(s, lit(c, 0.4), c, dim(c, 0.3)))));
  s.add(ring(250, 5, dim(colours[0], 0.4), ' stroke-opacity=".5"'));
  if (rank > 2) s.add(shape(around(40, (a, i) => oval(...at(a, 227), i % 2 ? 3 : 6.5)).join(''), lip[1]));
  if (rank > 4) {
    s.add(...around(8, (a) => ball(s, ...at(a + 0.4, 227), 19, lip[1]) + ball(s, ...at(a + 0.4, 227), 13, gem)));
  }
  for (const r of [257, 194]) s.add(ring(r, 13, metal(s, lip)), ring(r - 1, 2.5, '#fff', ' stroke-opacity=".5"'));
  s.add(gloss(from(series(9, (_, t) => at(t - 1.3, 240))), 8, 0.4));
}

/** Snow that has fallen on it. */
export function snow(s) {
  const cap = line(from(series(13, (_, t) => at((t * 2 - 1) * 0.86, 263))), 'currentColor', 24);
  const lumps = series(9, (i, t) => oval(...at((t * 2 - 1) * 0.74, 252 - (i % 2) * 5), 17, 13 + (i % 3) * 3)).join('');
  for (const [c, down] of [
    ['#a9c8ee', 5],
    ['#ffffff', 0],
  ]) {
    s.add(`<g transform="translate(0 ${down})">${cap.replace('currentColor', c)}${shape(lumps, c)}</g>`);
  }
}

// ── Plants ──────────────────────────────────────────────────────────────────────────────────

/** A drawing at x y, with a soft shadow towards the lower right. */
export function put(s, drawing, [x, y], size, mirror = 1) {
  const [sx, sy, r] = [x + 5, y + 9, 56 * size];
  const place = `translate(${round(x)} ${round(y)}) scale(${(mirror * size).toFixed(2)} ${size.toFixed(2)})`;
  s.add(
    shape(
      oval(sx, sy, r),
      s.glow(
        [
          [0.3, SHADE, 0.4],
          [1, SHADE, 0],
        ],
        sx,
        sy,
        r,
      ),
    ),
  );
  s.add(`<g transform="${place}">${drawing(s)}</g>`);
}

/** How long something `wide` radians broad may grow from x y in the direction `a` and stay in the picture. */
const room = (x, y, a, wide = 0) =>
  Math.min(
    ...[a - wide, a, a + wide].map((way) => {
      const [u, v] = [Math.cos(way), Math.sin(way)];
      return Math.min((u > 0 ? W - x : -x) / u, (v > 0 ? H - y : -y) / v);
    }),
  );

/** Spreads fingers over the ring's edge at angle `a`; `grow` draws each, the outer ones first. */
function spread(a, count, open, grow) {
  const middle = (count - 1) / 2;
  const order = series(count, (i) => i).sort((p, q) => Math.abs(q - middle) - Math.abs(p - middle));
  for (const i of order) {
    const k = (i - middle) / (middle || 1);
    const [x, y] = at(a + k * 0.22, 230);
    grow(x, y, a - Math.PI / 2 + k * open, k, i);
  }
}

export const twigs = (s, a, count, length, { leaf, twig }) =>
  spread(a, count, 1, (x, y, way, k, i) => {
    const size = Math.min(length * (1.1 - 0.25 * Math.abs(k)), room(x, y, way, 0.3) / (1 + twig.size));
    s.add(sprig(x, y, way, size, leaf[i % leaf.length], { bend: k * 0.3, ...twig }));
  });

/** Golden leaves, each with a feather of the season's colour. */
export const palmette = (s, a, { plume }) =>
  spread(a, 7, 0.95, (x, y, way, k) => {
    const size = Math.min(180 * (1.1 - 0.3 * Math.abs(k)), room(x, y, way) * 0.97);
    s.add(leaves([[x, y, way, size, size * 0.36]], GOLD[1], 0.5, 0.34));
    s.add(leaves([[x, y, way, size * 0.78, size * 0.2]], plume, 0.4, 0.2));
  });

/** Blooms on a bed of twigs; the first is the largest. */
export function bouquet(s, a, count, bloom, season) {
  twigs(s, a, 2 + count, 80 + count * 9, season);
  const places = [
    [250, 0, 1],
    [232, 0.29, 0.8],
    [232, -0.29, 0.8],
    [300, 0.15, 0.66],
    [296, -0.16, 0.66],
    [230, 0.5, 0.6],
  ];
  for (const [r, aside, size] of places.slice(0, count).reverse()) put(s, BLOOMS[bloom], at(a + aside, r), size);
}

/** Blooms in a row along the ring from angle `a` to `b`, with leaves between them. */
export function garland(s, a, b, count, size, bloom, { leaf }) {
  const step = (b - a) / count;
  for (let i = 0; i < count; i++) {
    const middle = a + step * (i + 0.5);
    for (const [r, out] of [
      [216, 2.2],
      [236, 0.95],
      [216, -2.2],
      [236, -0.95],
      [238, 0],
    ]) {
      const [[x, y], way] = [at(middle, r), middle + out - Math.PI / 2];
      const length = Math.min(82 * size, room(x, y, way) * 0.98);
      s.add(leaves([[x, y, way, length, 30 * size]], leaf[(out ? i : i + 1) % leaf.length]));
    }
  }
  for (let i = 0; i <= count; i++) put(s, BLOOMS[bloom], at(a + step * i, 228), size);
}

// ── The piece at the top ────────────────────────────────────────────────────────────────────

/** A bloom between silver leaves, later a golden medal, at last a crown. */
export function crest(s, rank, bloom, { emblem, medal, plume }) {
  if (rank > 4) return crown(s, emblem, plume);
  const fan = (k) =>
    series(rank - 1, (i) => [X + k * 24, 62 - i * 3, k * (1.75 - i * 0.42) - Math.PI / 2, 96 - i * 14, 32]);
  s.add(leaves([...fan(-1), ...fan(1)], LIPS[rank][1], 0.4, 0.3));
  if (rank < 4) return put(s, BLOOMS[bloom], [X, 54], 0.96);
  s.add(ball(s, X, 56, 52, GOLD[1]), ball(s, X, 56, 41, medal));
  return put(s, BLOOMS[emblem], [X, 56], 0.66);
}

function crown(s, emblem, gem) {
  const edge = [
    [-124, 36],
    [-94, 70],
    [-66, 17],
    [-33, 58],
    [0, 8],
    [33, 58],
    [66, 17],
    [94, 70],
    [124, 36],
  ];
  const rim = (y) => d`M${X - 100} ${y}Q${X} ${y - 38} ${X + 100} ${y}`;
  const body = `M-102 112${edge.map(([x, y]) => `L${x} ${y}`).join('')}L102 112Q0 74 -102 112Z`;
  s.add(shape(body, slope(s, '#ffc62e', 0.6, 0.4), ` transform="translate(${X} 0)"`));
  s.add(line(rim(106), GOLD[3], 17), line(rim(104), '#ffe27a', 11));
  s.add(
    ...[
      [-124, 36],
      [-66, 17],
      [66, 17],
      [124, 36],
    ].map(([x, y]) => ball(s, X + x, y, 10, GOLD[1])),
  );
  s.add(...[-66, 66].map((x) => ball(s, X + x, 90, 9, gem)));
  put(s, BLOOMS[emblem], [X, 52], 0.7);
}

// ── Lights ──────────────────────────────────────────────────────────────────────────────────

const glow = (s, x, y, r, c) =>
  shape(
    oval(x, y, r),
    s.glow(
      [
        [0, '#fff'],
        [0.2, lit(c, 0.5)],
        [0.34, c, 0.6],
        [1, c, 0],
      ],
      x,
      y,
      r,
    ),
  );

/** Behind the frame; the moon stands across from the guest's `side`. */
export const BEHIND = {
  moon(s, side) {
    const x = X - side * 226;
    s.add(glow(s, x, 114, 112, '#ffe9a0'), ball(s, x, 114, 84, '#ffe79a'));
    s.add(shape(oval(x - side * 34, 88, 14) + oval(x - side * 2, 54, 9) + oval(x - side * 52, 128, 8), '#f3cb66'));
  },
  sun(s) {
    const rays = around(40, (turn, i) => {
      const a = turn + 0.05;
      const far = Math.min(i % 2 ? 318 : 420, room(X, Y, a - Math.PI / 2) - 4);
      return from([at(a - 0.075, 240), at(a, far), at(a + 0.075, 240)], straight);
    });
    s.add(shape(rays.join(''), metal(s, GOLD)));
  },
};

/** On the moulding, under the plants. */
export const UPON = {
  pearls: (s) => s.add(...around(12, (a) => ball(s, ...at(a + 0.26, 227), 17, '#dff0ff'))),
  icicles(s) {
    const ice = series(17, (i) => {
      const [[x, y], long] = [at((i - 8) * 0.115, 199), [52, 28, 42, 22][i % 4]];
      return d`M${x - 10} ${y - 2}h20q-7 ${long * 0.5} -10 ${long}q-4 ${-long * 0.5} -10 ${-long}z`;
    });
    s.add(
      shape(
        ice.join(''),
        s.fade([
          [0, '#ffffff'],
          [1, '#a9d8ff', 0.9],
        ]),
      ),
    );
  },
};

/** In front of the plants. */
export const BEFORE = {
  fireflies(s) {
    const swarm = [
      [-2.6, 250],
      [-1.7, 300],
      [-1.1, 262],
      [-0.8, 350],
      [-0.4, 262],
      [0.5, 270],
      [0.9, 350],
      [1.4, 270],
      [1.9, 310],
      [2.5, 262],
    ];
    s.add(...swarm.map(([a, r]) => glow(s, ...at(a, r), 34, '#ffe04a')));
  },
  rain(s) {
    const drop = 'M0 -26C8 -10 15 -2 15 8A15 15 0 0 1 -15 8C-15 -2 -8 -10 0 -26Z';
    const water = shape(drop, slope(s, '#3fa6f5', 0.8, 0.2)) + gloss('M-7 9q1 7 7 8', 3.5, 0.9);
    const shower = [
      [96, 60, 1.2],
      [44, 150, 0.9],
      [170, 84, 0.9],
      [262, 66, 0.8],
      [350, 74, 1],
      [440, 62, 0.8],
      [534, 86, 1],
      [610, 50, 1.2],
      [656, 148, 0.9],
      [112, 176, 0.8],
      [590, 172, 0.8],
    ];
    s.add(...shower.map(([x, y, k]) => `<g transform="translate(${x} ${y}) scale(${k})">${water}</g>`));
  },
  lanterns(s) {
    for (const side of [-1, 1]) {
      const [x, y] = [X + side * 300, 190];
      const hook = d`M${X + side * 236} 196Q${X + side * 262} 122 ${x} 130v20`;
      s.add(line(hook, GOLD[3], 9), line(hook, GOLD[1], 5), glow(s, x, y, 50, '#ffb43a'));
      s.add(line(d`M${x} ${y + 44}v18`, GOLD[2], 5), ball(s, x, y, 33, '#ff5a3c', 38));
      s.add(line(d`M${x - 12} ${y - 33}q-10 33 0 66M${x + 12} ${y - 33}q10 33 0 66`, '#ffb08a', 3));
      s.add(shape(d`M${x - 17} ${y - 42}h34v9h-34zM${x - 17} ${y + 33}h34v9h-34z`, GOLD[1]));
    }
  },
};
