import { crest, d, dim, from, grove, hill, leaves, lit, mix, oval, road, rows, series, straight, W } from './paint.mjs';

/** A church hewn downwards out of the rock: its roof, a cross, lies level with the ground around it. */
function church(s, x = 725, y = 650) {
  const [c, deep, turn] = [s.stone, 280, 0.86];
  // Plan u and v, seen from a corner; h above the roof.
  const at = ([u, v], h = 0) => [
    x + u * Math.cos(turn) - v * Math.sin(turn),
    y - (u * Math.sin(turn) + v * Math.cos(turn)) * 0.44 - h,
  ];
  const poly = (pts) => `${from(pts, straight)}Z`;
  const flat = (plan, h) => poly(plan.map((p) => at(p, h)));
  const wall = ([p, q], top, foot) => poly([at(p, top), at(q, top), at(q, foot), at(p, foot)]);
  const cross = (long, half) => [
    [half, -long],
    [half, -half],
    [long, -half],
    [long, half],
    [half, half],
    [half, long],
    [-half, long],
    [-half, half],
    [-long, half],
    [-long, -half],
    [-half, -half],
    [-half, -long],
  ];
  const sunny = ([p, q]) => at(p)[1] < at(q)[1];
  const face = (side, light = 0) =>
    sunny(side)
      ? s.fade([
          [0, lit(c, 0.42 + light)],
          [1, lit(c, 0.12 + light)],
        ])
      : s.fade([
          [0, dim(c, 0.16 - light)],
          [1, dim(c, 0.4 - light)],
        ]);

  // The pit opens towards the viewer; its wall turns from shade into light.
  const bent = (v) => Math.sign(v) * Math.abs(v) ** 0.4 * 350;
  const bend = series(9, (_, t) => (0.7 - t * 0.9) * Math.PI).map((a) => [bent(Math.cos(a)), bent(Math.sin(a))]);
  const rim = [[x - 520, 1090], [x - 455, 850], ...bend.map((p) => at(p)), [x + 455, 850], [x + 520, 1090]];
  s.path(`${from(rim.map(([u, v]) => [u * 1.03 - x * 0.03, v - 13]))}Z`, lit(c, 0.5));
  const tones = [
    [0, dim(c, 0.3)],
    [0.2, dim(c, 0.5)],
    [0.5, dim(c, 0.4)],
    [0.66, dim(c, 0.22)],
    [1, dim(c, 0.04)],
  ];
  s.path(`${from(rim)}Z`, s.fade(tones, [0, 0, 1, 0]));
  const floor = [[x - 500, 1090], ...bend.map((p) => at(p, -deep)), [x + 500, 1090]];
  s.path(
    `${from(floor)}Z`,
    s.fade([
      [0, dim(c, 0.45)],
      [1, dim(c, 0.16)],
    ]),
  );

  const body = (long, half, top, foot, detail) => {
    const plan = cross(long, half);
    const sides = plan.map((p, i) => [p, plan[(i + 1) % 12]]).filter(([p, q]) => at(p)[0] < at(q)[0]);
    sides.sort(([a, b], [e, f]) => at(a)[1] + at(b)[1] - at(e)[1] - at(f)[1]);
    for (const side of sides) {
      s.path(wall(side, top, foot), face(side));
      if (detail) detail(side);
    }
    s.path(flat(plan, top), lit(c, 0.55));
  };
  const windows = (side) => {
    const [p, q] = side;
    for (const h of [-96, -190]) s.path(wall(side, h, h - 9), face(side, 0.14));
    for (const [h, high] of [
      [-86, 48],
      [-180, 54],
    ]) {
      for (const [half, grow, tone] of [
        [0.17, 7, face(side, 0.2)],
        [0.12, 0, dim(c, 0.7)],
      ]) {
        const [a, m, b] = [-half, 0, half].map((t) => p.map((v, i) => v + (q[i] - v) * (0.5 + t)));
        const top = h + high + grow;
        s.path(poly([at(a, h), at(a, top - 18), at(m, top), at(b, top - 18), at(b, h)]), tone);
      }
    }
  };
  body(272, 118, -deep + 26, -deep);
  body(256, 102, -deep + 50, -deep + 26);
  body(240, 86, 0, -deep + 50, windows);
  for (const [inset, tone] of [
    [12, c],
    [22, lit(c, 0.6)],
    [34, c],
    [44, lit(c, 0.6)],
    [56, c],
    [66, lit(c, 0.7)],
  ]) {
    s.path(flat(cross(240 - inset, 86 - inset), 0), tone);
  }
  // Pilgrims in white.
  for (const [u, v] of [
    [375, 935],
    [408, 950],
    [1052, 925],
  ]) {
    s.path(oval(u, v - 44, 7, 8), dim(c, 0.6));
    s.path(d`M${u - 13} ${v}q0 -38 13 -40q13 2 13 40z`, s.solid('#ffffff', 0, 0.2));
  }
}

/** A false banana: leaves taller than a man, with red ribs, spring from one foot. */
function ensete(s, x, y, side) {
  const pen = ` stroke="${lit(s.accent, 0.1)}" stroke-width="9" stroke-linecap="round"`;
  const fan = [
    [-0.75, 420],
    [-2.2, 600],
    [-1.0, 640],
    [-1.95, 820],
    [-1.22, 800],
    [-1.7, 960],
    [-1.42, 940],
  ];
  for (const [angle, long] of fan) {
    const a = side > 0 ? angle : -Math.PI - angle;
    s.add(leaves([[x, y, a, long, 190]], s.leaf, 0.22, 0.12));
    s.path(d`M${x} ${y}l${Math.cos(a) * long * 0.96} ${Math.sin(a) * long * 0.96}`, 'none', pen);
  }
}

export default {
  name: 'Ethiopia',
  seed: 9,
  sun: [425, 350],
  palette: {
    sky: '#3b92ee',
    light: '#fff0c8',
    haze: '#dbe3ea',
    stone: '#ee8058',
    land: '#c4c445',
    leaf: '#3c8a4a',
    accent: '#e0763f',
  },
  flower: { petals: 8, slim: 0.42, colour: '#ffd02e', heart: '#e0862a' },
  leaf: { pairs: 7, size: 0.44, width: 0.3 },
  far(s) {
    hill(s, crest(s, 600, 560, 20), s.leaf, 0.6);
    const rock = mix(s.land, s.accent, 0.3);
    hill(
      s,
      [
        [-80, 760],
        [150, 600],
        [450, 440],
        [720, 395],
        [980, 440],
        [1280, 590],
        [1530, 740],
      ],
      rock,
      0.25,
    );
  },
  mark(s) {
    church(s);
    grove(s, 0.2, [
      ['round', 215, 800, 200],
      ['cypress', 300, 560, 90],
      ['cypress', 345, 530, 70],
      ['round', 1130, 560, 90],
      ['cypress', 1075, 525, 80],
      ['cypress', 1255, 830, 230],
      ['round', 1330, 860, 210],
      ['round', 130, 850, 150],
    ]);
  },
  middle(s) {
    const [gold, clay] = [mix(s.land, '#ffc62e', 0.7), mix(s.land, s.stone, 0.6)];
    hill(s, crest(s, 1000, 1040), s.land, 0.25);
    const near = hill(s, crest(s, 1390, 1200), gold, 0.2, { sun: 1000 });
    rows(s, near, [1500, 900], [1150, 1800]);
    hill(s, crest(s, 1560, 1760), clay, 0.15);
    hill(s, crest(s, 2010, 1880), mix(s.land, s.leaf, 0.2), 0.08, { sun: 1000 });
    ensete(s, 10, 2320, 1);
    ensete(s, W - 10, 2340, -1);
    const front = hill(s, crest(s, 2250, 2120), gold, 0.04, { sun: 900 });
    road(
      s,
      front,
      [
        [620, 2140, 40],
        [760, 2230, 70],
        [820, 2340, 120],
        [720, 2480, 190],
        [560, 2700, 300],
      ],
      '#f2a070',
    );
    hill(s, crest(s, 2520, 2620), s.leaf, 0, { sun: 200 });
  },
};
