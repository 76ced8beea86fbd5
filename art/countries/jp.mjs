import { crest, d, dim, fields, grove, hill, lit, mix, peak, series } from './paint.mjs';

function pagoda(s, x = 540, y = 950) {
  const tile = dim(mix(s.accent, s.sky, 0.7), 0.42);
  s.path(d`M${x - 196} ${y + 28}l14 -30h364l14 30z`, s.solid(s.stone));
  for (let i = 0, w = 300; i < 5; i++, w *= 0.87) {
    const [h, room, r, roof] = [64 - i * 3, w * 0.56, w / 2 + 28, 48];
    s.path(d`M${x - room / 2} ${y}v${-h}h${room}v${h}z`, s.solid(s.accent, 0.3, 0.45));
    const screen = (k) => d`M${x + (k - 0.075) * room} ${y - 8}v${-h * 0.48}h${room * 0.15}v${h * 0.48}z`;
    s.path([-0.34, -0.115, 0.115, 0.34].map(screen).join(''), '#ffe9b8');
    y -= h;
    // Shadow under the eaves, then the swung roof over its lighter rim.
    s.path(d`M${x - room / 2} ${y}h${room}v14h${-room}z`, dim(s.accent, 0.6), ' opacity=".55"');
    const eaves = (low) =>
      [
        d`M${x - r} ${y - 6}C${x - r * 0.78} ${y} ${x - r * 0.5} ${y - roof * 0.5} ${x - w * 0.23} ${y - roof}h${w * 0.46}`,
        d`C${x + r * 0.5} ${y - roof * 0.5} ${x + r * 0.78} ${y} ${x + r} ${y - 6}`,
        d`Q${x + r * 0.72} ${y + low} ${x} ${y + low}Q${x - r * 0.72} ${y + low} ${x - r} ${y - 6}Z`,
      ].join('');
    s.path(eaves(17), lit(s.accent, 0.35));
    s.path(eaves(9), s.solid(tile, 0.34, 0.4));
    y -= roof - 4;
  }
  const rings = series(5, (i) => d`M${x - 17 + i * 2} ${y - 16 - i * 16}h${34 - i * 4}v7h${i * 4 - 34}z`).join('');
  s.path(d`M${x - 4} ${y + 4}v-104h8v104z${rings}`, '#f0b93f');
}

export default {
  name: 'Japan',
  seed: 3,
  sun: [380, 400],
  palette: {
    sky: '#6a9df0',
    light: '#ffe3dc',
    haze: '#d9dbf9',
    stone: '#ead6c6',
    land: '#93c968',
    leaf: '#2f7d6b',
    accent: '#e8524a',
  },
  flower: { colour: '#ffa0c0', heart: '#ffe08a' },
  leaf: { pairs: 7, size: 0.36, width: 0.22, open: 0.6 },
  far(s) {
    peak(s, 860, 990, 1400, 560, 0.45, { crater: 64 });
    hill(s, crest(s, 930, 940, 20), s.leaf, 0.78);
    hill(
      s,
      [
        [-80, 1040],
        [200, 980],
        [450, 950],
        [700, 940],
        [950, 950],
        [1200, 985],
        [1530, 1040],
      ],
      s.land,
      0.4,
    );
  },
  mark(s) {
    grove(s, 0.12, [['bloom', 770, 1000, 200]]);
    pagoda(s);
    grove(s, 0.12, [
      ['bloom', 290, 1030, 270],
      ['bloom', 880, 1040, 230],
      ['bloom', 1160, 1060, -320],
    ]);
  },
  middle: (s) => fields(s, { tree: 'bloom', turn: -1, planted: true }),
};
