import { crest, d, dim, from, grove, heap, hill, lit, mix, series, shape, straight, water } from './paint.mjs';

function temple(s, x = 800, y = 965) {
  const c = s.stone;
  // Metres from the near corner: u along the front, w along the side, h up. Seen from below.
  const at = ([u, w, h]) => {
    const z = 92 + u * 0.4 + w * 0.917;
    return [x + (1880 * (w * 0.4 - u * 0.917)) / z, y - (1880 * (h + 7)) / z];
  };
  const plane = (...pts) => `${from(pts.map(at), straight)}Z`;
  const front = (low, high, out = 0, u = -out, end = 31 + out) =>
    plane([u, -out, low], [end, -out, low], [end, -out, high], [u, -out, high]);
  const side = (low, high, out = 0, w = -out, end = 70 + out) =>
    plane([-out, w, low], [-out, end, low], [-out, end, high], [-out, w, high]);

  for (const step of [3, 2, 1]) {
    s.path(front(-0.6 * step, 0.6 - 0.6 * step, 0.6 * step), lit(c, 0.1 + step * 0.12));
    s.path(side(-0.6 * step, 0.6 - 0.6 * step, 0.6 * step), dim(c, 0.1 + step * 0.05));
  }
  // Shade between the columns, then the columns themselves, the far ones first.
  const inside = mix(c, s.accent, 0.35);
  s.path(
    front(0, 11),
    s.fade([
      [0, dim(c, 0.62)],
      [1, dim(inside, 0.3)],
    ]),
  );
  s.path(
    side(0, 11),
    s.fade([
      [0, dim(c, 0.75)],
      [1, dim(inside, 0.45)],
    ]),
  );
  const column = (u, w, fill) => {
    const [[x0, y0], [x1, y1]] = [at([u, w, 0]), at([u, w, 10.4])];
    const m = (y0 - y1) / 10.4;
    const shaft = d`M${x0 - m} ${y0}Q${x0 - m * 0.96} ${y0 - m * 5} ${x1 - m * 0.74} ${y1 + m * 0.9}h${m * 1.48}`;
    const neck = d`M${x1 - m * 0.74} ${y1 + m}l${-m * 0.4} ${-m * 0.6}`;
    s.path(d`${shaft}Q${x0 + m * 0.96} ${y0 - m * 5} ${x0 + m} ${y0}Z`, fill);
    s.path(d`${neck}v${-m * 0.5}h${m * 2.28}v${m * 0.5}l${-m * 0.4} ${m * 0.6}z`, fill);
  };
  const [dark, light] = [s.solid(dim(c, 0.08), 0.3, 0.45), s.solid(lit(c, 0.1), 0.5, 0.4)];
  for (let i = 16; i > 0; i--) column(0.9, 0.9 + i * 4.26, dark);
  for (let i = 7; i >= 0; i--) column(0.9 + i * 4.17, 0.9, light);

  // Beam, frieze, cornice, and a gable that has lost a part of its slope.
  s.path(side(10.4, 13.8), dim(c, 0.24));
  s.path(
    front(10.4, 13.8),
    s.fade(
      [
        [0, lit(c, 0.6)],
        [1, lit(c, 0.15)],
      ],
      [0, 0, 1, 0],
    ),
  );
  s.path(series(33, (i) => side(12, 13.5, 0, i * 2.15, i * 2.15 + 1)).join(''), dim(c, 0.45));
  s.path(series(15, (i) => front(12, 13.5, 0, i * 2.14, i * 2.14 + 1)).join(''), dim(c, 0.2));
  s.path(side(13.5, 14.5, 0.8), dim(c, 0.08));
  s.path(front(13.5, 14.5, 0.8), lit(c, 0.75));
  const gable = [
    [-0.8, 14.5],
    [31.8, 14.5],
    [15.5, 19],
    [11, 17.8],
    [10.4, 16.6],
    [7.4, 16.2],
    [7, 15.4],
  ];
  const field = [
    [9, 14.7],
    [28, 14.7],
    [15.5, 18],
    [11.6, 17],
    [11, 16],
    [9.2, 15.6],
  ];
  s.path(plane(...gable.map(([u, h]) => [u, 0, h])), lit(c, 0.72));
  s.path(plane(...field.map(([u, h]) => [u, 0, h])), dim(c, 0.22));
}

/** The Acropolis: a rock whose faces turn to the sun and away from it. */
function cliff(s, c) {
  const rim = [
    [150, 1010],
    [190, 900],
    [262, 850],
    [640, 832],
    [800, 828],
    [960, 856],
    [1130, 890],
    [1300, 1010],
  ];
  const rock = `${from(rim, straight)}Z`;
  s.path(
    rock,
    s.fade(
      [
        [0, lit(c, 0.5)],
        [0.5, c],
        [1, dim(c, 0.25)],
      ],
      [0, 0, 1, 0],
    ),
  );
  const faces = [
    [218, 40],
    [330, 70],
    [470, 46],
    [590, 100],
    [760, 60],
    [900, 90],
    [1050, 60],
    [1150, 90],
  ];
  const dark = faces.map(([x, w]) => d`M${x} 830h${w}l${w * 0.2} 90l-10 90h${-w * 0.6}l${-w * 0.3} -70z`);
  s.path(dark.join(''), dim(c, 0.3), ` opacity=".45"${s.clip(shape(rock, '#000'))}`);
}

/** An old olive tree with a split trunk and silvery leaves; a negative height mirrors it. */
function olive(s, x, y, high, depth) {
  const c = s.air(mix(s.leaf, '#b9cf9a', 0.3), depth);
  const wood = 'M-11 2C-5-8-10-20-7-32L-24-52-20-55-3-40 1-58 5-58 5-38 22-52 25-48 9-28C6-16 7-6 13 2L3-2Z';
  const crown = [
    [-23, -58, 16, 12],
    [23, -56, 17, 12],
    [-9, -73, 18, 13],
    [13, -72, 16, 12],
  ];
  const tree = shape(wood, s.solid(s.air('#9a7a68', depth))) + heap(s, crown, c, { bump: 0.4 });
  s.add(d`<g transform="translate(${x} ${y}) scale(${high / 100} ${Math.abs(high) / 100})">${tree}</g>`);
}

export default {
  name: 'Greece',
  seed: 9,
  sun: [930, 400],
  palette: {
    sky: '#1c86ee',
    light: '#fff2d0',
    haze: '#e9f0ea',
    stone: '#f6dcae',
    land: '#f5d67c',
    leaf: '#4f9a68',
    accent: '#e88a4a',
  },
  flower: { petals: 3, colour: '#ee3f98', heart: '#fff3b0' },
  leaf: { pairs: 11, size: 0.22, width: 0.24 },
  far(s) {
    hill(s, crest(s, 850, 880, 20), dim(s.sky, 0.1), 0.8);
    water(s, 900, { sun: 930 });
    cliff(s, dim(mix(s.stone, s.accent, 0.3), 0.06));
  },
  mark(s) {
    temple(s);
    hill(s, crest(s, 975, 985, 10), '#b5cf62', 0.4);
    grove(s, 0.3, [
      ['cypress', 215, 1010, 190],
      ['cypress', 1240, 1020, 170],
    ]);
    olive(s, 310, 1022, 120, 0.3);
    olive(s, 1150, 1022, -130, 0.3);
  },
  middle(s) {
    const [grass, wheat] = ['#a9cb5e', '#ffd582'];
    hill(s, crest(s, 1020, 1060), grass, 0.32, { sun: 300 });
    const orchard = [
      [50, 1190],
      [160, 1230],
      [262, 1180],
      [1190, 1190],
      [1300, 1180],
      [1400, 1150],
    ];
    for (const [x, y] of orchard) olive(s, x, y, s.rnd(100, 135), 0.25);
    hill(s, crest(s, 1420, 1220), wheat, 0.22, { sun: 1000 });
    hill(s, crest(s, 1640, 1800), grass, 0.12, { sun: 300 });
    hill(s, crest(s, 1990, 1930), wheat, 0.1, { sun: 900, shore: 2060 });
    water(s, 2060, { bank: wheat });
    olive(s, 70, 2010, 760, 0);
    olive(s, 1400, 1930, -640, 0);
    hill(s, crest(s, 2330, 2200), s.land, 0.04, { sun: 900 });
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
