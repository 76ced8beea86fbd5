import {
  crest,
  d,
  dim,
  from,
  heap,
  hill,
  lit,
  mix,
  on,
  oval,
  road,
  series,
  shape,
  straight,
  W,
  water,
} from './paint.mjs';

const AMBER = '#f58f35';
const GOLD = '#f4bb3f';

/** The horseshoe, seen from below: at `a` -1 and 1 it comes towards the viewer, `up` 1 is its lip and 0 its foot. */
const brink = (a, up) => {
  const near = 1 - Math.cos((a * Math.PI) / 2);
  return [720 + 500 * Math.sin((a * Math.PI) / 2), 915 + 90 * near - up * (340 + 190 * near)];
};

function falls(s) {
  const river = mix(s.sky, '#1fbf9f', 0.66);
  const white = (t) => mix(river, '#ffffff', t);
  const sheet = (low, high) => {
    const line = (up) => series(13, (_, t) => brink(2 * t - 1, up));
    return `${from(line(high))}${on(line(low).toReversed())}Z`;
  };
  s.path(
    sheet(0, 1),
    s.fade(
      [
        [0, white(0.4)],
        [0.4, white(0.78)],
        [1, '#ffffff'],
      ],
      [0, 0, 1, 0],
    ),
  );
  const veil = (count) =>
    series(count, (_, t) => {
      const [a, wide, top, end] = [1.96 * t - 0.98, s.rnd(0.006, 0.015), s.rnd(0.88, 1), s.rnd(0, 0.4)];
      const side = (w) => series(9, (__, v) => brink(a + w * Math.sin(v * Math.PI) ** 0.6, top + (end - top) * v));
      return `${from(side(-wide))}${on(side(wide).toReversed())}Z`;
    }).join('');
  s.path(veil(43), mix(river, s.sky, 0.4), ' opacity=".45"');
  s.path(veil(37), '#fff');
  // Over the edge the river is still clear and green.
  s.path(
    sheet(0.8, 1),
    s.fade([
      [0, river],
      [0.5, river, 0.6],
      [1, river, 0],
    ]),
  );
  s.path(sheet(0.985, 1.005), white(0.5));
}

/** Spray boils up at the foot and melts into the river. */
function spray(s) {
  for (const [rise, r, alpha] of [
    [64, 60, 0.5],
    [18, 46, 0.95],
  ]) {
    const puffs = series(21, (_, t) => {
      const [x, y] = brink(1.8 * t - 0.9, 0);
      return oval(x, y - rise + s.rnd(-14, 14), r * s.rnd(1, 1.7), r * s.rnd(0.8, 1.2));
    });
    const tones = [
      [0, '#fff', alpha],
      [0.5, '#fff', alpha * 0.8],
      [1, '#fff', 0],
    ];
    s.path(puffs.join(''), s.fade(tones, [0, 850 - rise, 0, 1010]));
  }
}

/** Maples [x, y, height] of one autumn colour. */
function maples(s, depth, colour, list) {
  const c = s.air(colour, depth);
  const crown = [
    [-26, -52, 20, 17],
    [26, -52, 21, 17],
    [-13, -74, 20, 17],
    [15, -76, 19, 16],
    [0, -56, 22, 16],
  ];
  const wood = shape('M-5 0C-2 -16 -3 -28 -3 -44H4C3 -28 4 -14 7 0Z', s.solid(s.air('#7a4a4a', depth)));
  const tree = wood + heap(s, crown, c, { tones: [dim(c, 0.26), c, mix(c, '#ffc04a', 0.55)], bump: 0.36 });
  const id = s.def((name) => `<g id="${name}">${tree}</g>`);
  for (const [x, y, k] of list) {
    s.add(d`<use href="#${id}" transform="translate(${x} ${y}) scale(${k / 100} ${Math.abs(k) / 100})"/>`);
  }
}

/** The gorge on both sides of the falls, wooded on top. */
function gorge(s) {
  const both = (x, y, k) => [
    [x, y, k],
    [W - x, y, -k],
  ];
  maples(s, 0.2, s.leaf, both(12, 486, 170));
  maples(s, 0.2, GOLD, both(78, 500, 190));
  maples(s, 0.2, AMBER, both(144, 486, 170));
  maples(s, 0.2, s.accent, [...both(210, 500, 150), ...both(-40, 500, 170)]);
  const face = [
    [256, 560],
    [240, 690],
    [272, 800],
    [256, 920],
    [300, 1020],
    [-80, 1040],
  ];
  const rock = [[-80, 470], [110, 462], [226, 486], ...face];
  const turf = [
    [-80, 466],
    [110, 456],
    [234, 484],
    [226, 502],
    [110, 478],
    [-80, 490],
  ];
  const layer = (y) => [
    [-80, y],
    [120, y + 8],
    [250, y - 6],
    [250, y + 14],
    [120, y + 30],
    [-80, y + 24],
  ];
  for (const side of [(pts) => pts, (pts) => pts.map(([x, y]) => [W - x, y])]) {
    s.path(`${from(side(rock), straight)}Z`, s.solid(s.air(s.stone, 0.15), 0.4, 0.36));
    const layers = [560, 660, 760, 870].map((y) => from(side(layer(y)), straight));
    s.path(layers.join(''), lit(s.stone, 0.6), ' opacity=".3"');
    s.path(`${from(side(turf))}Z`, s.air(mix(s.land, s.leaf, 0.4), 0.15));
  }
}

/** The boat that takes people into the spray, all in blue capes. */
function boat(s, x, y) {
  for (const [count, left, low] of [
    [7, x - 56, y - 78],
    [10, x - 84, y - 36],
  ]) {
    const people = series(count, (i) => [left + i * 19, low - (i % 3) * 3]);
    s.path(people.map(([u, v]) => oval(u, v, 10, 17)).join(''), '#3b7be0');
    s.path(people.map(([u, v]) => oval(u + 2, v - 7, 5, 6)).join(''), '#ffd9b8');
    s.path(d`M${left - 16} ${low + 4}h${count * 19 + 13}v22h${-count * 19 - 13}z`, s.solid('#ffffff', 0, 0.2));
  }
  s.path(d`M${x - 112} ${y - 20}h230q-8 34 -32 42h-156q-28 -6 -42 -42z`, s.solid('#ffffff', 0, 0.24));
  s.path(d`M${x - 108} ${y - 8}h222l-5 11h-211z`, s.accent);
}

export default {
  name: 'Canada',
  seed: 17,
  sun: [430, 400],
  palette: {
    sky: '#4398f0',
    light: '#ffefd6',
    haze: '#d3e4f6',
    stone: '#b0908a',
    land: '#a4cf52',
    leaf: '#2c7d5c',
    accent: '#ee4a34',
  },
  flower: { petals: 3, slim: 0.62, colour: '#ffffff', heart: '#ffd23f' },
  leaf: { pairs: 7, size: 0.36, width: 0.36 },
  far(s) {
    [s.accent, AMBER, s.leaf, GOLD].forEach((c, i) => {
      const crowns = series(9, (k) => [190 + (k * 4 + ((i * 3) % 4)) * 32, 590 - ((k * 7 + i) % 3) * 12, 32, 34]);
      s.add(heap(s, crowns, s.air(c, 0.6)));
    });
    water(s, 890, { colour: '#1fb0b4', depth: 420 });
  },
  mark(s) {
    falls(s);
    gorge(s);
    spray(s);
    boat(s, 400, 1030);
  },
  middle(s) {
    hill(s, crest(s, 1230, 1130), s.land, 0.3);
    hill(s, crest(s, 1480, 1600), mix(s.land, '#ffe04a', 0.35), 0.2);
    maples(s, 0, s.accent, [
      [0, 2120, 900],
      [1450, 2040, -860],
    ]);
    const front = hill(s, crest(s, 1990, 1880), s.land, 0.05, { sun: 900 });
    const bends = [
      [1010, 1890, 26],
      [880, 1960, 50],
      [960, 2070, 80],
      [760, 2230, 130],
      [640, 2420, 200],
    ];
    road(s, front, [...bends, [760, 2640, 280]], '#f7dcae');
    hill(s, crest(s, 2460, 2600), s.leaf, 0);
  },
};
