import { crest, d, dim, from, heap, lit, mix, oval, series, shape, straight, water } from './paint.mjs';

/** Limestone islands [x, top, half the width]: forest above, bare cliffs between green gullies below. */
function karst(s, foot, depth, islands) {
  const [c, leaf] = [s.air(s.stone, depth), s.air(s.leaf, depth)];
  for (const [x, top, r] of islands) {
    const at = ([u, v]) => [x + u * r, top + v * (foot - top)];
    const loose = (pts, by) => pts.map(([u, v]) => [u + s.rnd(-by, by), v + s.rnd(-by, by)]);
    const slope = [
      [-0.86, 0.46],
      [-0.62, 0.22],
      [-0.34, 0.06],
      [-0.08, 0],
      [0.22, 0.07],
      [0.5, 0.24],
      [0.76, 0.42],
    ];
    const edge = loose(slope, 0.05).map(at);
    const body = `${from([
      ...[
        [-1.04, 1],
        [-0.98, 0.72],
      ].map(at),
      ...edge,
      ...[
        [0.92, 0.68],
        [1.02, 1],
      ].map(at),
    ])}Z`;
    const trees = edge.map(([u, v], i) => [u - (i - 3) * r * 0.06, v + r * 0.12, r * 0.2, r * 0.17]);
    s.add(heap(s, trees, leaf, { bump: 0.5 }));
    s.path(
      body,
      s.fade(
        [
          [0, lit(leaf, 0.16)],
          [0.4, leaf],
          [1, dim(leaf, 0.34)],
        ],
        [0, 0, 1, 0],
      ),
    );

    s.add(`<g${s.clip(shape(body, '#000'))}>`);
    const crowns = [
      [-0.3, 0.2],
      [0.16, 0.14],
      [-0.52, 0.4],
      [0.42, 0.34],
      [-0.06, 0.32],
    ].map(at);
    const tones = [leaf, lit(leaf, 0.12), lit(leaf, 0.3)];
    s.add(
      heap(
        s,
        crowns.map(([u, v]) => [u, v, r * 0.16, r * 0.1]),
        leaf,
        { bump: 0.55, tones },
      ),
    );
    // Each cliff is a column with a bright face and a shaded flank.
    const cliffs = loose(
      [
        [-1.06, 0.62],
        [-0.6, 0.46],
        [-0.12, 0.52],
        [0.3, 0.42],
        [0.74, 0.6],
      ],
      0.07,
    );
    const columns = (...pts) =>
      cliffs
        .map(
          ([u, v]) =>
            `${from(
              pts.map(([a, b]) => at([u + a, b < 1 ? v + b : b])),
              straight,
            )}Z`,
        )
        .join('');
    s.path(
      columns([0, 1.02], [0.03, 0.2], [0.1, 0.12], [0.14, 0], [0.26, 0.03], [0.34, 0.16], [0.42, 0.2], [0.46, 1.02]),
      s.fade(
        [
          [0, lit(c, 0.75)],
          [0.45, lit(c, 0.4)],
          [1, dim(c, 0.12)],
        ],
        [0, 0, 1, 0],
      ),
    );
    s.path(
      columns([0.24, 0.03], [0.34, 0.16], [0.42, 0.2], [0.46, 1.02], [0.27, 1.02], [0.31, 0.34], [0.22, 0.2]),
      dim(c, 0.24),
      ' opacity=".7"',
    );
    // The sea has gnawed a dark notch into the foot.
    s.path(d`M${x - r * 1.2} ${foot}v${(top - foot) * 0.03}h${r * 2.4}V${foot}Z`, dim(c, 0.5), ' opacity=".55"');
    s.add('</g>');
  }
}

/** A junk under three sails, each held open by battens like a fan. */
function junk(s, x, y, k) {
  const wood = '#8a4a3c';
  const line = (pts, way) =>
    from(
      pts.map(([u, v]) => [x + u * k, y + v * k]),
      way,
    );
  const gleam = series(5, (i) => oval(x + s.rnd(-30, 30) * k, y + (12 + i * 15) * k, (170 - i * 24) * k, 4 * k));
  s.path(gleam.join(''), s.accent, ' opacity=".35"');

  const sail = (mast, w, high) => {
    const [left, right, top] = [mast - 3, mast + 3, -high - 66];
    s.path(
      `${line(
        [
          [left, -40],
          [left, top],
          [right, top],
          [right, -40],
        ],
        straight,
      )}Z`,
      dim(wood, 0.2),
    );
    // From the foot to the peak, along the mast and along the free edge.
    const [near, free] = [
      [
        [-0.3, 0],
        [-0.38, 0.25],
        [-0.36, 0.55],
        [-0.22, 0.85],
      ],
      [
        [0.5, 0],
        [0.68, 0.2],
        [0.72, 0.42],
        [0.56, 0.7],
      ],
    ].map((side) => side.map(([u, v]) => [mast + u * w, -52 - v * high]));
    s.path(`${line([...near, [mast + w * 0.06, -52 - high], ...[...free].reverse()])}Z`, s.solid(s.accent, 0.4, 0.3));
    const battens = [1, 2, 3].map((i) => line([near[i], free[i]], straight)).join('');
    s.path(battens, 'none', d` stroke="${dim(s.accent, 0.35)}" stroke-width="${4 * k}"`);
  };
  sail(125, 120, 170);
  sail(-120, 120, 200);
  sail(0, 190, 310);
  const deck = [
    [-222, -68],
    [-150, -38],
    [110, -38],
    [150, -62],
    [216, -80],
  ];
  const hull = [...deck, [184, -4], [150, 6], [-150, 6], [-180, -8]];
  const rail = [...deck, [211, -66], [154, -48], [114, -24], [-152, -24]];
  s.path(`${line(hull, straight)}Z`, s.solid(wood, 0.4, 0.4));
  s.path(`${line(rail, straight)}Z`, lit(s.accent, 0.3));
}

export default {
  name: 'Vietnam',
  seed: 23,
  sun: [400, 400],
  palette: {
    sky: '#36a4e4',
    light: '#fff2cf',
    haze: '#c9ecea',
    stone: '#a9b4a8',
    land: '#22b99c',
    leaf: '#2a8f52',
    accent: '#f26a35',
  },
  flower: { petals: 9, slim: 0.5, colour: '#ff86b4', heart: '#ffd23f' },
  leaf: { pairs: 9, size: 0.4, width: 0.18, open: 0.55 },
  far(s) {
    karst(s, 880, 0.85, [
      [300, 700, 90],
      [1000, 640, 100],
      [840, 740, 80],
    ]);
    karst(s, 885, 0.6, [
      [120, 560, 120],
      [520, 700, 70],
      [1290, 600, 130],
    ]);
    water(s, 880, { colour: s.land, depth: 1300, glints: 34, sun: 420, bank: mix(s.land, s.leaf, 0.4) });
  },
  mark(s) {
    karst(s, 915, 0.25, [
      [960, 430, 130],
      [1110, 560, 120],
      [850, 640, 80],
    ]);
    junk(s, 520, 940, 1.2);
  },
  middle(s) {
    karst(s, 2400, 0.04, [
      [0, 1290, 250],
      [1450, 1370, 250],
    ]);
    // A slow swell towards the viewer.
    for (const y of [2180, 2400, 2660]) {
      const wave = `${from(crest(s, y, y + 50, 14))}V${y + 260}H-80Z`;
      s.path(
        wave,
        s.fade([
          [0, lit(s.land, 0.4), 0.45],
          [1, s.land, 0],
        ]),
      );
    }
  },
};
