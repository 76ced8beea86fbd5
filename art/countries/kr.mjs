import { crest, d, dim, grove, hill, lit, mix, oval, series, shape } from './paint.mjs';

function palace(s, x = 720, y = 945) {
  const [green, gold, plaster] = [mix(s.leaf, '#35c2a6', 0.45), '#ffd98a', '#f6efe4'];
  const tile = mix(s.sky, '#4b5570', 0.66);
  const box = (half, top, foot, fill) => s.path(d`M${x - half} ${foot}V${top}h${2 * half}V${foot}Z`, fill);
  /** The same thing `count` times from one side of the palace to the other. */
  const across = (half, count, make) => series(count, (_, t) => make(x - half + 2 * half * t)).join('');

  const storey = (half, top, foot, bays) => {
    const bay = half / bays;
    const door = (w) => across(half - bay, bays, (at) => d`M${at - w} ${foot - 8}V${top}h${2 * w}V${foot - 8}z`);
    const slat = (at) => d`M${at - 2} ${foot - 34}V${top}h4v${foot - top - 34}z`;
    box(half, top, foot, s.solid(dim(s.accent, 0.35), 0.2));
    s.path(door(bay * 0.74), s.solid(green, 0.2));
    const slats = across(half - bay, bays, (at) => series(5, (i) => slat(at + (i - 2) * bay * 0.25)).join(''));
    s.path(slats, lit(green, 0.6), ' opacity=".7"');
    s.path(
      across(half, bays + 1, (at) => d`M${at - 9} ${foot}V${top}h18V${foot}z`),
      lit(s.accent, 0.1),
    );
    box(half + 12, top, top + 34, s.solid(green, 0.2));
    s.path(
      across(half, bays * 4 + 1, (at) => oval(at, top + 24, 6)),
      gold,
    );
  };
  // A roof swings out to its raised corners; its ridges are white with plaster.
  const roof = (eaves, half, high, ridge) => {
    const [top, gable, tip] = [eaves - high, eaves - high * 0.5, eaves - 36];
    const edge = [
      d`M${x - half} ${tip}C${x - half * 0.84} ${eaves - 14}`,
      d` ${x - ridge * 1.2} ${gable + 36} ${x - ridge * 1.12} ${gable}`,
      d`L${x - ridge} ${top}Q${x} ${top + 16} ${x + ridge} ${top}`,
      d`L${x + ridge * 1.12} ${gable}C${x + ridge * 1.2} ${gable + 36}`,
      d` ${x + half * 0.84} ${eaves - 14} ${x + half} ${tip}`,
    ].join('');
    const hem = (low) =>
      [
        d`C${x + half * 0.8} ${eaves + low * 0.4} ${x + half * 0.4} ${eaves + low} ${x} ${eaves + low}`,
        d`C${x - half * 0.4} ${eaves + low} ${x - half * 0.8} ${eaves + low * 0.4} ${x - half} ${tip}Z`,
      ].join('');
    s.path(edge + hem(24), lit(green, 0.3));
    s.path(edge + hem(12), s.solid(tile, 0.34, 0.4));
    const [bend, low] = [eaves - high * 0.35, eaves + 12];
    const rib = (k) => d`M${x + k * ridge} ${top}Q${x + k * ridge * 1.15} ${bend} ${x + k * half} ${low}`;
    const ribs = ` stroke="${dim(tile, 0.4)}" stroke-width="4" opacity=".5"${s.clip(shape(edge + hem(12), '#000'))}`;
    s.path(series(41, (_, t) => rib(2 * t - 1)).join(''), 'none', ribs);
    s.path(edge, 'none', ` stroke="${plaster}" stroke-width="10" stroke-linejoin="round" stroke-linecap="round"`);
  };
  storey(280, y - 212, y - 80, 7);
  roof(y - 206, 365, 124, 218);
  storey(200, y - 384, y - 322, 5);
  box(38, y - 374, y - 330, gold);
  box(33, y - 369, y - 335, dim(tile, 0.5));
  roof(y - 380, 300, 154, 168);

  // The stone terrace rises in two steps behind balustrades; stairs lead up in the middle.
  for (const [half, foot] of [
    [345, y - 42],
    [400, y],
  ]) {
    box(half, foot - 42, foot, s.solid(s.stone, 0.3, 0.3));
    s.path(
      across(half - 5, 23, (at) => d`M${at - 5} ${foot - 42}v-24h10v24z`),
      s.solid(lit(s.stone, 0.3), 0.3, 0.2),
    );
    for (const up of [46, 64]) box(half + 3, foot - up, foot - up + 7, lit(s.stone, 0.7));
  }
  box(78, y - 90, y, s.solid(lit(s.stone, 0.5), 0.3, 0.2));
  s.path(series(7, (i) => d`M${x - 62} ${y - 6 - i * 12}h124v-4h-124z`).join(''), dim(s.stone, 0.2));
}

export default {
  name: 'South Korea',
  seed: 4,
  sun: [370, 390],
  palette: {
    sky: '#3b8ae6',
    light: '#fff0d2',
    haze: '#d3e3f4',
    stone: '#e9d6bd',
    land: '#c6c93f',
    leaf: '#2c7f5f',
    accent: '#d9482f',
  },
  flower: { colour: '#dba6f2', heart: '#d22a5e' },
  leaf: { pairs: 8, size: 0.3, width: 0.42 },
  far(s) {
    const mountain = [
      [-80, 800],
      [250, 770],
      [700, 800],
      [900, 700],
      [1000, 650],
      [1080, 560],
      [1130, 548],
      [1200, 630],
      [1320, 690],
      [1530, 790],
    ];
    hill(s, mountain, s.leaf, 0.82);
    hill(s, crest(s, 880, 860, 30), s.leaf, 0.62);
    hill(
      s,
      [
        [-80, 1000],
        [200, 960],
        [500, 935],
        [800, 930],
        [1100, 945],
        [1530, 1000],
      ],
      s.land,
      0.4,
    );
  },
  mark(s) {
    palace(s);
    // Autumn: maples are red, ginkgos yellow.
    const [maple, ginkgo] = ['#f0603a', '#ffc62e'].map((bloom) => ({ ...s, bloom }));
    grove(ginkgo, 0.12, [
      ['bloom', 1130, 1000, 230],
      ['bloom', 330, 1000, 190],
    ]);
    grove(maple, 0.12, [
      ['bloom', 210, 1030, 270],
      ['bloom', 1250, 1030, -300],
    ]);
    grove(s, 0.2, [
      ['pine', 1060, 1035, 130],
      ['pine', 400, 1035, -120],
    ]);
  },
  middle(s) {
    // Rice ripens in terraces, each a little wider than the one behind it.
    const rice = [s.land, mix(s.land, s.leaf, 0.32), mix(s.land, '#ffbe3c', 0.5)];
    const swing = [0.2, 0.75, 1, 0.7, 0.25, 0, 0.15, 0.4];
    series(8, (i) => {
      const step = swing.map((v, k) => [k * 230 - 80, 1030 + 62 * i + 13 * i * i + v * (60 + i * 22)]);
      hill(s, step, rice[i % 3], 0.36 - i * 0.04, { sun: i % 2 ? 1000 : 300 });
    });
    grove(s, 0.05, [
      ['pine', -40, 2210, 980],
      ['pine', 1480, 2070, -860],
    ]);
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
