import { crest, d, dim, from, heap, hill, leaves, lit, mix, on, oval, series, W, water } from './paint.mjs';

/** A tree of steel, 100 high: ribs climb a planted trunk and open into a wide crown. */
function supertree(s, x, y, high, depth) {
  const k = high / 100;
  const [steel, green, pink] = [s.accent, s.leaf, s.bloom].map((c) => s.air(c, depth));
  // How far the ribs stand out at each height; t runs round the front from left to right.
  const rings = [
    [0, 9],
    [14, 6.6],
    [34, 5.6],
    [54, 6.2],
    [68, 9],
    [80, 16],
    [90, 27],
    [97, 40],
  ];
  const at = (t, [h, r]) => [x - r * k * Math.cos(t * Math.PI), y - h * k - r * k * 0.16 * Math.sin(t * Math.PI)];
  const rib = (t, first = 0, last = 8) => rings.slice(first, last).map((ring) => at(t, ring));
  const hoop = (ring) => series(13, (_, t) => at(t, ring));
  const wire = (path, share, w) =>
    s.path(path, 'none', d` stroke="${lit(steel, share)}" stroke-width="${w * k}" stroke-linecap="round"`);

  const glow = s.fade(
    [
      [0, lit(steel, 0.6), 0.8],
      [0.5, steel, 0.85],
      [1, dim(steel, 0.35), 0.95],
    ],
    [0, 0, 1, 0.25],
  );
  s.path(`${from(rib(0, 3))}${on(hoop([97, 39]))}${on(rib(1, 3).reverse())}Z`, glow);
  s.path(`${from(rib(0, 0, 5))}${on(rib(1, 0, 5).reverse())}Z`, s.solid(green, 0.4, 0.4));
  // Ferns and orchids grow up the trunk.
  const ferns = series(34, (_, t) => [
    x + s.rnd(-5, 3) * k,
    y - (2 + t * 62) * k,
    s.rnd(-1, 1) - Math.PI / 2,
    s.rnd(5, 8) * k,
    2.6 * k,
  ]);
  const orchids = series(9, (_, t) =>
    oval(x + s.rnd(-4.6, 4.6) * k, y - (6 + t * 52) * k, s.rnd(1.1, 1.9) * k, 1.2 * k),
  );
  s.add(leaves(ferns, green, 0.3, 0.2));
  s.path(orchids.join(''), lit(pink, 0.2));
  wire(series(15, (_, t) => from(rib(t))).join(''), 0.45, 0.5);
  wire(
    rings
      .slice(4)
      .map((ring) => from(hoop(ring)))
      .join(''),
    0.6,
    0.7,
  );
  const shrubs = [
    [-12, -0.5, 4.6, 2.2],
    [-6, 0.6, 5.4, 3.6],
    [4, 0.2, 6.4, 3],
    [11, -0.5, 4.6, 2],
  ];
  s.add(
    heap(
      s,
      shrubs.map(([u, v, rx, ry]) => [x + u * k, y - v * k, rx * k, ry * k]),
      green,
    ),
  );
}

/** The bay's towers in the haze; three of them carry a ship. */
function skyline(s, y) {
  const c = s.air(mix(s.sky, s.accent, 0.3), 0.62);
  const glass = s.fade([
    [0, lit(c, 0.2)],
    [1, s.haze],
  ]);
  for (let x = -20; x < W; x += s.rnd(34, 70)) s.path(d`M${x} ${y}v${-s.rnd(40, 150)}h${s.rnd(30, 56)}V${y}z`, glass);
  for (const x of [806, 864, 922]) s.path(d`M${x} ${y}l5 -244h36l5 244z`, s.solid(c, 0.34, 0.16));
  s.path(d`M792 ${y - 258}h200q-8 16 -30 16h-170z`, s.solid(dim(c, 0.08), 0.3, 0.2));
}

/** Lily pads drift by the banks, larger towards the viewer; some are in flower. */
function lilies(s) {
  const c = mix(s.leaf, s.land, 0.6);
  const pads = [
    [60, 1230, 52],
    [190, 1290, 62, 1],
    [40, 1420, 82],
    [215, 1500, 70],
    [90, 1680, 110, 1],
    [205, 1830, 88],
    [30, 1990, 130, 1],
    [180, 2140, 110],
    [1390, 1250, 60],
    [1260, 1340, 54, 1],
    [1400, 1480, 84],
    [1235, 1610, 76],
    [1370, 1770, 112, 1],
    [1245, 1930, 90],
    [1400, 2080, 130],
  ];
  for (const [x, y, r, open] of pads) {
    const pad = (down) =>
      d`M${x} ${y + down}l${r * 0.95} ${-r * 0.12}A${r} ${r * 0.36} 0 1 1 ${x + r * 0.8} ${y + down - r * 0.22}Z`;
    s.path(pad(r * 0.08), dim(c, 0.3), ' opacity=".6"');
    s.path(pad(0), s.solid(c, 0.3, 0.2));
    if (!open) continue;
    const petal = (i) => [x + r * 0.3, y - r * 0.16, -0.13 - i * 0.36, r * 0.46, r * 0.2];
    s.add(leaves([0, 2, 4, 6, 8, 1, 3, 5, 7].map(petal), lit(s.bloom, 0.45)));
  }
}

export default {
  name: 'Singapore',
  seed: 6,
  sun: [400, 420],
  palette: {
    sky: '#6f62e6',
    light: '#ffe0c2',
    haze: '#f3cfe4',
    stone: '#ffc24a',
    land: '#4fc58a',
    leaf: '#16806c',
    accent: '#b03fc0',
  },
  flower: { colour: '#ff6fc4', heart: '#fff0a0' },
  leaf: { pairs: 6, size: 0.5, width: 0.34, open: 0.6 },
  far(s) {
    skyline(s, 950);
    hill(s, crest(s, 965, 955), s.land, 0.4);
  },
  mark(s) {
    supertree(s, 400, 965, 400, 0.25);
    supertree(s, 1040, 970, 450, 0.2);
    // The walkway swings round behind the tall tree.
    s.path('M420 724C580 764 850 764 1020 712V728C850 784 580 784 420 740Z', s.solid(s.stone));
    s.path('M420 702C580 740 850 740 1020 690V696C850 747 580 747 420 708Z', s.solid(s.stone));
    supertree(s, 710, 985, 600, 0);
  },
  middle(s) {
    water(s, 1060, { depth: 1300, bank: s.land, colour: '#5b86ea' });
    lilies(s);
    hill(s, crest(s, 2300, 2360), s.land, 0);
    hill(s, crest(s, 2470, 2560), s.leaf, 0);
  },
};
