import { crest, d, dim, from, grove, hill, lit, mix, peak, series, straight, water } from './paint.mjs';

/** A church of staves: roof above roof, and dragons that look out from the ridge. */
function staveChurch(s, x = 690, y = 915, k = 0.9) {
  const [wood, tar] = [s.stone, s.accent];
  // Seen across a corner: u runs along the gable, v along the nave, h up.
  const at = ([u, v, h]) => [x + (u * 0.8 + v * 0.7) * k, y + (u * 0.12 - v * 0.17 - h) * k];
  const poly = (...pts) => `${from(pts.map(at), straight)}Z`;
  const sunny = (c) =>
    s.fade([
      [0, lit(c, 0.34)],
      [1, lit(c, 0.08)],
    ]);
  const shady = (c) =>
    s.fade([
      [0, dim(c, 0.12)],
      [1, dim(c, 0.36)],
    ]);
  const walls = (u, v, low, high, c = wood) => {
    s.path(poly([-u, -v, low], [u, -v, low], [u, -v, high], [-u, -v, high]), sunny(c));
    s.path(poly([u, -v, low], [u, v, low], [u, v, high], [u, -v, high]), shady(c));
  };
  // One side of a roof from its eaves a b to its top e f, with rows of shingles.
  const slope = ([a, b, e, f], fill, rows) => {
    s.path(poly(a, b, e, f), fill);
    const between = (p, q, t) => at(p.map((v, i) => v + (q[i] - v) * t));
    const row = (i) => from([between(a, f, (i + 1) / (rows + 1)), between(b, e, (i + 1) / (rows + 1))], straight);
    s.path(series(rows, row).join(''), 'none', ` stroke="${dim(tar, 0.35)}" stroke-width="2.5" opacity=".5"`);
  };
  const skirt = (u, v, low, inner, outer, high, rows) => {
    slope(
      [
        [-u, -v, low],
        [u, -v, low],
        [inner, -outer, high],
        [-inner, -outer, high],
      ],
      sunny(tar),
      rows,
    );
    slope(
      [
        [u, -v, low],
        [u, v, low],
        [inner, outer, high],
        [inner, -outer, high],
      ],
      shady(tar),
      rows,
    );
  };
  const gable = (u, front, back, low, high, rows) => {
    const v = front - 12;
    s.path(poly([-u, front, low], [u, front, low], [0, front, high]), sunny(wood));
    slope(
      [
        [u + 12, v, low - 14],
        [u + 12, back, low - 14],
        [0, back, high + 4],
        [0, v, high + 4],
      ],
      shady(tar),
      rows,
    );
    const [eaves, ridge] = [low - 16, high + 6];
    const boards = [
      [-u - 14, eaves],
      [0, ridge],
      [u + 14, eaves],
      [u, eaves],
      [0, ridge - 30],
      [-u, eaves],
    ];
    s.path(poly(...boards.map(([at, h]) => [at, v, h])), lit(tar, 0.3));
  };
  // Pointed openings [u, v, h] in the gable wall, or in the long one.
  const arches = (list, w, high, long) =>
    s.path(
      list
        .map(([u, v, h]) => {
          const to = (t, up) => (long ? [u, v + t * w, h + up] : [u + t * w, v, h + up]);
          return poly(to(-0.5, 0), to(-0.5, high * 0.7), to(0, high), to(0.5, high * 0.7), to(0.5, 0));
        })
        .join(''),
      dim(tar, 0.6),
    );
  const dragon = (v, side) => {
    const [left, top] = at([0, v, 496]);
    const body = [
      'M-10 14C-4-8 14-18 20-40 25-60 14-76 28-90L20-106 40-98C54-100 64-92 74-86L96-86 76-75 90-62 66-62',
      'C54-62 50-68 46-60 40-48 46-34 36-16 28 0 12 6 8 18Z',
    ].join('');
    const place = d` transform="translate(${left} ${top}) scale(${side * k} ${k})"`;
    s.path(body, side < 0 ? lit(tar, 0.3) : dim(tar, 0.15), place);
  };

  walls(204, 234, -14, 12, '#b9b6b2');
  s.path(poly([-204, -234, 12], [204, -234, 12], [204, 234, 12], [-204, 234, 12]), '#d6d0cc');
  walls(182, 212, 12, 92);
  arches(
    series(6, (i) => [-152 + i * 61, -212, 40]),
    34,
    42,
  );
  arches(
    series(7, (i) => [182, -180 + i * 60, 40]),
    34,
    42,
    true,
  );
  skirt(204, 234, 88, 140, 170, 156, 3);
  walls(138, 168, 154, 190);
  skirt(160, 190, 186, 96, 126, 266, 4);
  walls(94, 124, 264, 330);
  arches(
    [
      [-40, -124, 284],
      [40, -124, 284],
    ],
    20,
    30,
  );
  arches(
    series(4, (i) => [94, -84 + i * 56, 284]),
    20,
    30,
    true,
  );
  gable(94, -124, 136, 330, 496, 7);
  walls(32, 32, 450, 516);
  skirt(44, 44, 512, 20, 20, 556, 2);
  walls(19, 19, 554, 588);
  skirt(30, 30, 584, 0, 0, 690, 4);
  dragon(-136, -1);
  dragon(136, 1);
  // The porch stands out from the gallery.
  s.path(poly([-46, -262, 0], [46, -262, 0], [46, -262, 100], [-46, -262, 100]), sunny(wood));
  s.path(poly([46, -262, 0], [46, -206, 0], [46, -206, 100], [46, -262, 100]), shady(wood));
  arches([[0, -262, 0]], 46, 82);
  gable(46, -262, -180, 98, 200, 3);
}

export default {
  name: 'Norway',
  seed: 17,
  sun: [400, 400],
  palette: {
    sky: '#3a86e6',
    light: '#fff3dc',
    haze: '#cfe4f4',
    stone: '#b5713f',
    land: '#7ccb52',
    leaf: '#1f7f62',
    accent: '#8a4a3a',
  },
  flower: { colour: '#b07cf2', heart: '#ffe07a' },
  leaf: { pairs: 12, size: 0.2, width: 0.4 },
  far(s) {
    peak(s, 1010, 990, 760, 400, 0.62, { rough: 0.03 });
    peak(s, 330, 990, 640, 330, 0.68, { rough: 0.03 });
    // The valley's two walls; a waterfall leaps down the right one.
    const rock = mix(s.leaf, s.sky, 0.25);
    const left = [
      [-80, 470],
      [70, 540],
      [200, 690],
      [330, 830],
      [480, 910],
      [700, 940],
      [1530, 960],
    ];
    const right = [
      [800, 985],
      [900, 950],
      [1000, 910],
      [1110, 840],
      [1230, 690],
      [1340, 520],
      [1530, 420],
    ];
    hill(s, left, rock, 0.55, { sun: 200 });
    hill(s, right, rock, 0.5, { sun: 1200 });
    const fall = 'M1322 540C1296 640 1304 740 1280 850 1272 900 1262 940 1240 985H1320C1306 890 1326 740 1340 528Z';
    s.path(
      fall,
      s.fade([
        [0, '#fff'],
        [0.6, '#fff', 0.85],
        [1, '#fff', 0.2],
      ]),
    );
    hill(
      s,
      [
        [-80, 1010],
        [200, 960],
        [450, 925],
        [700, 915],
        [950, 925],
        [1200, 960],
        [1530, 1020],
      ],
      s.land,
      0.25,
    );
  },
  mark(s) {
    grove(s, 0.2, [
      ['fir', 440, 950, 150],
      ['fir', 1010, 950, 170],
    ]);
    staveChurch(s);
    grove(s, 0.12, [
      ['fir', 250, 1010, 210],
      ['fir', 330, 1000, 150],
      ['fir', 1120, 1010, 240],
      ['fir', 1040, 1010, 140],
    ]);
  },
  middle(s) {
    const slope = mix(s.land, s.leaf, 0.5);
    water(s, 1120, { colour: mix(s.sky, s.leaf, 0.3), depth: 1200, bank: slope, glints: 26, sun: 700 });
    // Spurs from both sides reach into the fjord, each nearer one greener.
    const spur = (shore, depth, pts) => hill(s, pts, slope, depth, { shore, sun: pts[0][0] < 0 ? 100 : 1340 });
    spur(1320, 0.5, [
      [740, 1320],
      [900, 1302],
      [1050, 1240],
      [1170, 1120],
      [1300, 1050],
      [1530, 1020],
    ]);
    spur(1560, 0.36, [
      [-80, 1080],
      [90, 1110],
      [210, 1230],
      [330, 1420],
      [480, 1525],
      [700, 1560],
    ]);
    spur(1840, 0.22, [
      [760, 1840],
      [960, 1808],
      [1110, 1700],
      [1210, 1510],
      [1330, 1400],
      [1530, 1350],
    ]);
    spur(2130, 0.1, [
      [-80, 1560],
      [60, 1610],
      [180, 1760],
      [290, 1970],
      [430, 2090],
      [640, 2130],
    ]);
    grove(s, 0.04, [
      ['fir', 40, 2380, 760],
      ['fir', 1420, 2380, -860],
    ]);
    hill(s, crest(s, 2300, 2220), s.land, 0.04, { sun: 900 });
    hill(s, crest(s, 2500, 2620), s.leaf, 0, { sun: 200 });
  },
};
