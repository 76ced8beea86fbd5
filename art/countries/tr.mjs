import { crest, d, dim, from, grove, hill, lit, mix, on, openings, road, series } from './paint.mjs';

/** A cone of soft rock; with a `cap` it still carries the hard stone that kept the rain off it. */
function chimney(s, x, y, w, h, { depth = 0, cap = 0, doors = [], lean = 0 } = {}) {
  const c = s.air(s.stone, depth);
  const point = cap ? 0.2 : 0.02;
  const half = (up) => (w / 2) * (point + (1 - point) * (1 - up) ** 1.15 + 0.07 * (1 - up) * Math.sin(up * 9 + x));
  const at = (up, k) => [x + k * half(up) + lean * up, y - h * up];
  const side = (k) => series(9, (_, up) => at(up, k));
  // Harder layers stand out as paler belts.
  const belts = [0.14, 0.33, 0.5, 0.66].map((up) => {
    const [[left, low], [right], sag] = [at(up, -0.98), at(up, 0.98), w * 0.09 * (1 - up)];
    const top = low - h * 0.045;
    return d`M${left} ${low}Q${x} ${low + sag} ${right} ${low}V${top}Q${x} ${top + sag} ${left} ${top}Z`;
  });
  const foot = d`Q${x} ${y + w * 0.12} ${at(0, -1)[0]} ${y}Z`;
  s.path(from(side(-1)) + on(side(1).toReversed()) + foot, s.solid(c, 0.45, 0.34));
  s.path(belts.join(''), lit(c, 0.7), ' opacity=".3"');
  openings(
    s,
    doors.map(([k, up]) => at(up, k)),
    15 + w * 0.02,
    24 + w * 0.04,
    dim(c, 0.75),
  );
  if (cap) {
    const edge = (k, up) => d`${x + lean + k * cap} ${y - h - up * cap}`;
    const stone = [
      `M${edge(-0.98, -0.1)}C${edge(-1.1, 0.2)} ${edge(-0.5, 0.5)} ${edge(-0.16, 1.08)}`,
      `Q${edge(0, 1.34)} ${edge(0.2, 1.1)}C${edge(0.5, 0.9)} ${edge(0.62, 0.4)} ${edge(0.98, 0.1)}`,
      `Q${edge(0.9, -0.2)} ${edge(0.2, -0.26)}T${edge(-0.98, -0.1)}Z`,
    ];
    s.path(stone.join(''), s.solid(s.air(s.accent, depth), 0.34, 0.3));
  }
}

function balloon(s, x, y, r, colour) {
  const side = (k) =>
    d`M${x} ${y - r}C${x + k * 1.3} ${y - r} ${x + k * 1.25} ${y + r * 0.4} ${x + k * 0.16} ${y + r * 1.25}H${x}Z`;
  for (const [k, c] of [
    [r, colour],
    [r * 0.68, '#fff3dc'],
    [r * 0.34, colour],
  ]) {
    s.path(side(k) + side(-k), s.solid(c, 0.3, 0.3));
  }
  const wicker = '#a8664a';
  const rope = (k) => d`M${x + k * r} ${y + r * 1.25}h${r * 0.02}v${r * 0.24}h${-r * 0.02}z`;
  s.path(rope(-0.14) + rope(0.12), dim(wicker, 0.4));
  s.path(d`M${x - r * 0.15} ${y + r * 1.45}h${r * 0.3}l${-r * 0.04} ${r * 0.22}h${-r * 0.22}z`, s.solid(wicker));
}

/** A hill whose layers of rock show below its crest. */
function layers(s, pts, colour, layer, depth, sun) {
  const clip = hill(s, pts, colour, depth, { sun });
  for (const i of [0, 1, 2]) {
    const line = (drop) => pts.map(([x, y], at) => [x, y + 56 + i * 74 + drop + Math.sin(at * 1.9 + i * 2) * 14]);
    s.path(`${from(line(0))}${on(line(40).toReversed())}Z`, layer, ` opacity="${0.5 - i * 0.1}"${clip}`);
  }
}

export default {
  name: 'Türkiye',
  seed: 9,
  sun: [420, 410],
  palette: {
    sky: '#4b9df2',
    light: '#ffe6c4',
    haze: '#f4cfe2',
    stone: '#f6bd94',
    land: '#f3a98c',
    leaf: '#3c8f5f',
    accent: '#9a6a78',
  },
  flower: { petals: 6, slim: 0.42, colour: '#f0324f', heart: '#ffd23f' },
  leaf: { pairs: 6, size: 0.44, width: 0.22, open: 0.5 },
  far(s) {
    hill(s, crest(s, 850, 800, 20), mix(s.land, s.sky, 0.3), 0.9);
    hill(s, crest(s, 900, 880, 20), s.land, 0.7);
    hill(s, crest(s, 960, 940, 16), s.land, 0.4);
  },
  mark(s) {
    balloon(s, 980, 430, 96, '#f0475a');
    balloon(s, 1120, 640, 54, '#2f9fd8');
    balloon(s, 310, 610, 42, '#f7a62b');
    chimney(s, 350, 960, 220, 230, { depth: 0.45 });
    chimney(s, 980, 960, 250, 250, { depth: 0.45 });
    chimney(s, 830, 965, 280, 360, { depth: 0.2, cap: 58, lean: 6 });
    chimney(s, 540, 965, 280, 400, { depth: 0.2, cap: 62, lean: -10 });
    const doors = [
      [-0.42, 0.24],
      [0.1, 0.26],
      [-0.2, 0.4],
      [0.4, 0.42],
      [0, 0.58],
    ];
    chimney(s, 690, 975, 360, 490, { cap: 82, lean: 8, doors });
    chimney(s, 450, 990, 260, 250, {
      doors: [
        [-0.2, 0.3],
        [0.2, 0.5],
      ],
    });
    chimney(s, 910, 990, 280, 270, {
      doors: [
        [-0.1, 0.36],
        [0.42, 0.24],
      ],
    });
    grove(s, 0.2, [
      ['cypress', 290, 1030, 150],
      ['cypress', 326, 1035, 110],
      ['round', 1060, 1030, 80],
      ['cypress', 1110, 1040, 160],
    ]);
  },
  middle(s) {
    const cream = lit(s.stone, 0.6);
    layers(s, crest(s, 1010, 1070), s.land, cream, 0.3, 380);
    layers(s, crest(s, 1400, 1240), mix(s.stone, '#ffa488', 0.4), s.land, 0.2, 1000);
    layers(s, crest(s, 1640, 1800), s.land, cream, 0.1, 380);
    chimney(s, 20, 2200, 420, 760, { cap: 110 });
    chimney(s, 1410, 2200, 420, 640, { cap: 104, lean: 10 });
    const valley = hill(s, crest(s, 2130, 2000), '#a6cf5a', 0, { sun: 900 });
    road(
      s,
      valley,
      [
        [470, 2080, 30],
        [560, 2140, 50],
        [520, 2240, 80],
        [700, 2400, 130],
        [760, 2620, 200],
      ],
      '#f9dcb4',
    );
    hill(s, crest(s, 2460, 2600), s.leaf, 0);
  },
};
