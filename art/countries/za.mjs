import { crest, d, dim, fields, from, grove, hill, lit, mix, on, openings, oval, straight } from './paint.mjs';

/**
 * A folded mountain: [x of the rim, its y, how far the fold spreads at the foot], in turn a gully and a
 * spur. What runs from a gully to a spur faces the sun, what follows lies in the shade.
 */
function massif(s, folds, depth) {
  const [top, ground] = [Math.min(...folds.map(([, y]) => y)), 1010];
  const side = ([x, y, out]) => [0, 0.32, 0.62, 1].map((t) => [x + out * t ** 2.2, y + (ground - y) * t]);
  const faces = ['', ''];
  folds.slice(1).forEach((fold, i) => {
    const next = side(fold).map(([x, y]) => [x + 1, y]);
    faces[i % 2] += `${from(side(folds[i]))}${on(next.reverse())}Z`;
  });
  // Bare rock above, then green slopes that end in haze.
  const [rock, slope] = [s.stone, mix(s.land, s.leaf, 0.5)].map((c) => s.air(c, depth));
  for (const [i, tone] of [(c) => lit(c, 0.26), (c) => dim(c, 0.12)].entries()) {
    const tones = [
      [0, tone(rock)],
      [0.36, tone(rock)],
      [0.6, tone(slope)],
      [1, mix(slope, s.haze, 0.5)],
    ];
    s.path(faces[i], s.fade(tones, [0, top, 0, ground]));
  }
  const rim = from(
    folds.map(([x, y]) => [x, y]),
    straight,
  );
  const light = [
    [0, s.light, 0.5],
    [0.45, s.light, 0],
    [0.6, dim(rock), 0],
    [1, dim(rock), 0.36],
  ];
  s.path(`${rim}${on(side(folds.at(-1)))}${on(side(folds[0]).reverse())}Z`, s.fade(light, [0, 0, 1, 0.3]));
}

/** The tablecloth: cloud that lies on the flat top and spills over its rim. */
function cloth(s, y) {
  const heaps = [
    [404, 34, 12],
    [440, 50, 22],
    [520, 70, 40],
    [610, 80, 30],
    [690, 80, 48],
    [790, 90, 60],
    [880, 70, 36],
    [950, 60, 26],
    [1002, 38, 14],
  ];
  const hem = [
    [368, 6],
    [396, 42],
    [430, 84],
    [480, 50],
    [545, 110],
    [600, 48],
    [670, 60],
    [730, 130],
    [790, 60],
    [850, 50],
    [900, 96],
    [960, 34],
    [1016, 48],
    [1042, 6],
  ];
  const white = [
    [0, '#fff'],
    [0.36, '#fff', 0.96],
    [0.55, '#fff', 0.7],
    [1, '#fff', 0],
  ];
  const cloud = heaps.map(([x, rx, ry]) => oval(x, y + 6 - ry * 0.4, rx, ry)).join('');
  s.path(`${cloud}${from(hem.map(([x, down]) => [x, y + down]))}Z`, s.fade(white, [0, y - 80, 0, y + 130]));
}

/** A whitewashed farmhouse under thatch, its gable curled like a wave. */
function farm(s, x, y) {
  const wall = s.fade(
    [
      [0, '#fff'],
      [1, mix('#ffffff', s.sky, 0.28)],
    ],
    [0, 0, 1, 0],
  );
  const green = dim(s.leaf, 0.2);
  s.path(d`M${x - 112} ${y}v-50h224v50z`, wall);
  s.path(d`M${x - 124} ${y - 46}l26 -50h196l26 50z`, s.solid(dim(mix(s.accent, s.stone, 0.6), 0.2)));
  s.path(d`M${x - 34} ${y}v-62q-10 -12 2 -22q14 -4 14 -20q0 -18 18 -18q18 0 18 18q0 16 14 20q12 10 2 22v62z`, wall);
  openings(s, [[x, y]], 22, 42, green);
  s.path([-88, -56, 56, 88].map((at) => d`M${x + at - 8} ${y - 12}v-24h16v24z`).join('') + oval(x, y - 84, 6), green);
}

export default {
  name: 'South Africa',
  seed: 8,
  sun: [330, 400],
  palette: {
    sky: '#2a8df0',
    light: '#ffeed2',
    haze: '#d5e4f8',
    stone: '#b394b4',
    land: '#8ac553',
    leaf: '#2f8560',
    accent: '#f58a3c',
  },
  flower: { petals: 14, slim: 0.3, colour: '#ff7f9e', heart: '#ffe9d6' },
  leaf: { pairs: 9, size: 0.28, width: 0.36 },
  far(s) {
    // Devil's Peak and Lion's Head.
    massif(
      s,
      [
        [-80, 950, -60],
        [196, 680, -240],
        [224, 630, -150],
        [258, 578, -70],
        [300, 640, 10],
        [346, 700, 80],
        [400, 760, 160],
      ],
      0.3,
    );
    massif(
      s,
      [
        [1060, 820, -200],
        [1140, 710, -170],
        [1168, 640, -90],
        [1200, 604, -20],
        [1228, 650, 60],
        [1264, 740, 150],
        [1530, 940, 60],
      ],
      0.25,
    );
  },
  mark(s) {
    massif(
      s,
      [
        [370, 556, -280],
        [402, 524, -230],
        [420, 521, -215],
        [540, 518, -120],
        [562, 522, -100],
        [596, 517, -80],
        [612, 522, -60],
        [742, 518, 20],
        [786, 521, 50],
        [850, 517, 90],
        [866, 522, 110],
        [962, 519, 190],
        [990, 522, 215],
        [1016, 526, 240],
        [1040, 560, 310],
      ],
      0.1,
    );
    cloth(s, 522);
    hill(s, crest(s, 945, 935), s.leaf, 0.5);
    hill(s, crest(s, 980, 990), s.land, 0.35);
    farm(s, 1060, 1022);
    grove(s, 0.15, [
      ['round', 905, 1030, 110],
      ['pine', 1216, 1040, 170],
      ['round', 1160, 1044, 70],
      ['pine', 300, 1040, -190],
      ['round', 380, 1045, 90],
    ]);
  },
  middle: (s) => fields(s, { tree: 'pine', top: 1060, turn: -1, way: '#ffe3b8', soil: [s.land, '#ffa84d', s.land] }),
};
