/*
 * What grows and lives on the season frames. Blooms fill a circle of radius 50 around 0 0; guests are about
 * 100 high, stand at 0 0 and look to the left. All are lit from the upper left, like the countries.
 */
import { blossom, d, dim, from, heap, leaves, lit, oval, series, shape, straight } from '../countries/paint.mjs';

export const line = (path, colour, width, more = '') => {
  const pen = `stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;
  return `<path d="${path}" fill="none" ${pen}${more}/>`;
};
export const gloss = (path, width = 5, alpha = 0.6) => line(path, '#fff', width, ` stroke-opacity="${alpha}"`);
export const ball = (s, x, y, r, c, ry = r) => {
  const tones = [
    [0, lit(c, 0.6)],
    [0.35, lit(c, 0.16)],
    [0.75, c],
    [1, dim(c, 0.34)],
  ];
  return shape(oval(x, y, r, ry), s.glow(tones, x - r * 0.35, y - ry * 0.4, r * 1.4, ry * 1.4));
};
/** Light in the upper left of a shape, shade in its lower right. */
export const slope = (s, c, light = 0.4, shade = 0.36) =>
  s.fade(
    [
      [0, lit(c, light)],
      [0.45, c],
      [1, dim(c, shade)],
    ],
    [0.1, 0, 0.8, 1],
  );
/** The same path filled and drawn around, so that its corners are round. */
const soft = (path, colour, width) =>
  `<path d="${path}Z" fill="${colour}" stroke="${colour}" stroke-width="${width}" stroke-linejoin="round"/>`;
const star = (outer, inner) =>
  from(
    series(10, (i) => {
      const r = i % 2 ? inner : outer;
      return [r * Math.sin(i * 0.628), -r * Math.cos(i * 0.628)];
    }),
    straight,
  );

// ── Blooms and fruit ────────────────────────────────────────────────────────────────────────

const flower = (kind) => () => blossom(0, 0, 50, kind);
/** Two rings of pointed petals. */
const lily = (outer, inner, heart) => () =>
  blossom(0, 0, 52, { petals: 9, slim: 0.5, colour: outer, heart }) +
  blossom(0, 0, 36, { petals: 8, slim: 0.5, colour: inner, heart });

const bud = (s) =>
  [
    shape('M0 48C-34 40-30-10 0-50C30-10 34 40 0 48Z', slope(s, '#7ecb4a')),
    shape('M0 20C-20 10-18-24 0-50C18-24 20 10 0 20Z', slope(s, '#ff9cc0')),
    gloss('M-13 6Q-12 -12 -5 -24'),
  ].join('');

export const BLOOMS = {
  // Spring
  bud: (s) =>
    [
      [-52, 0.84],
      [52, 0.84],
      [0, 1.1],
    ]
      .map(([turn, k]) => `<g transform="translate(0 30) rotate(${turn}) scale(${k}) translate(0 -44)">${bud(s)}</g>`)
      .join(''),
  primrose: flower({ colour: '#ffe25a', heart: '#f59a1f' }),
  violet: flower({ colour: '#8b6cf2', heart: '#ffe36a' }),
  daisy: flower({ petals: 13, slim: 0.3, colour: '#ffffff', heart: '#ffbe26' }),
  tulip: (s) =>
    [
      shape('M-34 -38Q0 -20 34 -38Q46 40 0 48Q-46 40 -34 -38Z', slope(s, '#f2483c', 0.2)),
      shape('M-34-38C-48 10-36 44 0 48Q-18 20-34-38ZM34-38C48 10 36 44 0 48Q18 20 34-38Z', slope(s, '#ff7a55')),
      shape('M0 -48C26-18 24 30 0 48C-24 30-26-18 0-48Z', slope(s, '#ff6a4c', 0.5)),
    ].join(''),
  cherry: flower({ colour: '#ffffff', heart: '#ff6f9c' }),
  lilac: (s) =>
    heap(
      s,
      [
        [0, 22, 34, 24],
        [-2, -6, 26, 20],
        [0, -32, 16, 18],
      ],
      '#b07cf2',
      { bump: 0.42 },
    ),
  rose: () =>
    blossom(0, 0, 52, { petals: 6, colour: '#ff5f8a', heart: '#d92f63' }) +
    blossom(0, 0, 30, { petals: 5, colour: '#ff8fae', heart: '#e8447a' }),
  magnolia: lily('#ff9cc4', '#fff4f8', '#ffd257'),

  // Summer
  shell(s) {
    const rib = (i) => d`M0 38Q${(i - 3) * 10} 0 ${(i - 3) * 14.5} ${-36 + (i - 3) ** 2 * 2.6}`;
    const left = 'M-13 40Q-17 30-24 24C-56 6-50-22-38-30Q-30-42-20-38Q-10-50 0-43';
    const fan = `${left}Q10-50 20-38Q30-42 38-30C50-22 56 6 24 24Q17 30 13 40Z`;
    return shape(fan, slope(s, '#ffa98a', 0.7)) + line(series(7, rib).join(''), '#c9655a', 3.5, ' stroke-opacity=".5"');
  },
  poppy: flower({ petals: 4, colour: '#ff4a3c', heart: '#4a2340' }),
  starfish(s) {
    const dot = (i) => [14, 27].map((r) => oval(Math.sin(i * 1.257) * r, -Math.cos(i * 1.257) * r, 3.4)).join('');
    return soft(star(44, 19), slope(s, '#ff7f45', 0.5), 13) + shape(series(5, dot).join(''), '#ffe3b0');
  },
  lemon(s) {
    const fruit = 'M-50 8Q-42 0-36-14C-22-32 8-34 26-22Q38-8 50-8Q48 6 38 18C22 36-12 38-30 24Q-36 16-50 8Z';
    const green = leaves(
      [
        [16, -24, -0.9, 44, 22],
        [10, -26, -2.1, 36, 18],
      ],
      '#2f9a58',
    );
    return green + shape(fruit, slope(s, '#ffd52e', 0.6)) + gloss('M-26 -8Q-16 -20 0 -21', 7);
  },
  waterlily: lily('#ff86b8', '#ffe3ef', '#ffc62e'),
  melon: (s) =>
    [
      ...[
        [50, slope(s, '#2f9a52')],
        [43, '#eaf8c0'],
        [37, slope(s, '#ff4f5c', 0.3, 0.1)],
      ].map(([r, fill]) => shape(`M${-r} -16A${r} ${r} 0 0 0 ${r} -16Z`, fill)),
      shape(
        [
          [-17, -5],
          [0, -4],
          [17, -5],
          [-9, 8],
          [9, 8],
        ]
          .map(([x, y]) => oval(x, y, 3, 5))
          .join(''),
        '#5a1f34',
      ),
    ].join(''),
  coral() {
    const arms = 'M0 48V4M0 22Q-24 14-24-16M0 10Q22 2 22-24M0 6Q-2-24 2-44M-24 0Q-40-6-40-24M22-6Q38-12 38-30';
    const shine = line(arms, '#ffb0bd', 3, ' transform="translate(-2 -1)"');
    return line(arms, '#d92f63', 15) + line(arms, '#ff6a8c', 11) + shine;
  },
  sunflower: flower({ petals: 16, slim: 0.34, colour: '#ffc21f', heart: '#8a4a26' }),
  hibiscus: (s) =>
    blossom(0, 0, 52, { colour: '#ff5a6e', heart: '#c9214f' }) +
    line('M2 0Q14 -14 30 -18', '#ffe07a', 7) +
    ball(s, 31, -19, 7, '#ffb92e'),

  // Autumn
  maple(s) {
    const half = [
      [0, -50],
      [8, -34],
      [18, -39],
      [15, -17],
      [29, -31],
      [32, -23],
      [46, -26],
      [41, -12],
      [47, -5],
      [25, 12],
      [27, 22],
      [4, 17],
    ];
    const leaf = from(
      [
        ...half,
        ...half
          .slice(1)
          .reverse()
          .map(([x, y]) => [-x, y]),
      ],
      straight,
    );
    const veins = line('M0 16V-34M0 8L30-14M0 8L-30-14M0 16L20 12M0 16L-20 12', '#ffa873', 3, ' stroke-opacity=".8"');
    return line('M0 14Q2 34 8 48', '#a12a2c', 5) + soft(leaf, slope(s, '#e8412f', 0.3, 0.4), 5) + veins;
  },
  acorn: (s) =>
    [
      shape('M-30 -6C-30 30-12 42 0 50C12 42 30 30 30-6Z', slope(s, '#d98a3a', 0.5)),
      shape('M-38 -4C-40-30-18-38 0-38C18-38 40-30 38-4Q0 8-38-4Z', slope(s, '#8a5236')),
      line('M0 -38Q2 -46 8 -50', '#7a452e', 7),
      gloss('M-18 8Q-16 24 -8 33'),
    ].join(''),
  rowan: (s) =>
    [
      leaves(
        [
          [0, 8, -2.4, 54, 22],
          [0, 8, -0.7, 54, 22],
          [0, 8, 2.2, 40, 18],
        ],
        '#4f7f3a',
      ),
      ...[
        [-20, 2],
        [20, 4],
        [0, -18],
        [-12, 24],
        [14, 26],
        [0, 6],
      ].map(([x, y]) => ball(s, x, y, 15, '#e2302f')),
    ].join(''),
  toadstool: (s) =>
    [
      shape('M-14 0C-12 22-18 40-20 46Q0 54 20 46C18 40 12 22 14 0Z', slope(s, '#fff0d8', 0.6, 0.2)),
      shape('M-50 4C-48-30-26-48 0-48C26-48 48-30 50 4Q0 20-50 4Z', slope(s, '#e8352f')),
      shape(oval(-24, -12, 9, 8) + oval(4, -30, 9, 7) + oval(26, -8, 8, 7) + oval(0, -4, 7, 6), '#fff6e6'),
    ].join(''),
  pumpkin: (s) =>
    [
      ...[
        [-30, 20],
        [30, 20],
        [-16, 24],
        [16, 24],
        [0, 20],
      ].map(([x, w]) => ball(s, x, 8, w, '#f5852a', 36)),
      line('M0 -24Q0 -40 12 -46', '#4f8a3a', 11),
    ].join(''),
  apple: (s) =>
    [
      shape('M0 -26C-16-38-48-30-46 6C-44 36-18 52 0 44C18 52 44 36 46 6C48-30 16-38 0-26Z', slope(s, '#e2303a', 0.45)),
      line('M0 -26Q0 -38 6 -46', '#7a452e', 6),
      leaves([[4, -34, -0.5, 36, 18]], '#57a83a'),
      gloss('M-30 -4Q-28 -16 -18 -19', 7),
    ].join(''),
  grapes: (s) =>
    [
      leaves(
        [
          [0, -30, -2.5, 44, 26],
          [0, -30, -0.6, 44, 26],
        ],
        '#5f9a3a',
      ),
      ...[
        [-26, -16],
        [26, -16],
        [0, -18],
        [-14, 4],
        [14, 4],
        [0, 24],
      ].map(([x, y]) => ball(s, x, y, 16, '#7c3fb0')),
    ].join(''),
  wheat() {
    const grain = (i) => [0, 26 - Math.floor(i / 2) * 15, (i % 2 ? 0.6 : -0.6) - Math.PI / 2, 34, 15];
    const ear = leaves([...series(10, grain), [0, -26, -Math.PI / 2, 30, 13]], '#ffc53a', 0.5, 0.2);
    return line('M0 50Q2 10 0 -20', '#c98a2a', 5) + ear;
  },

  // Winter
  snowflake() {
    const arm = 'M0 0V-44M0-26L-13-38M0-26L13-38M0-12L-9-20M0-12L9-20';
    const flake = (c, w) => series(6, (i) => line(arm, c, w, ` transform="rotate(${i * 60})"`)).join('');
    return flake('#3d86d8', 12) + flake('#ffffff', 7.5);
  },
  cone(s) {
    const scale = (x, y) => shape(oval(x, y + 3, 12, 11), '#5a2f38') + ball(s, x, y, 11, '#c08050', 9.5);
    const row = (count, i) => series(count, (k) => scale((k - (count - 1) / 2) * 17, 36 - i * 14)).join('');
    const needles = [
      [-0.5, 44],
      [-2.6, 44],
      [0, 34],
      [3.1, 34],
    ].map(([a, length]) => [0, -42, a, length, 10]);
    return [2, 3, 4, 4, 3, 2].map(row).join('') + leaves(needles, '#1f7a5a');
  },
  bell: (s) =>
    [
      ball(s, 0, 40, 10, '#e8952a'),
      shape('M0 -44C26-44 26-14 30 8Q34 26 46 34H-46Q-34 26-30 8C-26-14-26-44 0-44Z', slope(s, '#ffc62e', 0.6)),
      shape('M-46 34q0 -9 9 -9h74q9 0 9 9q0 6 -8 6h-76q-8 0 -8 -6z', slope(s, '#ffb021', 0.5)),
      gloss('M-15 -12Q-14 -26 -6 -32', 7),
    ].join(''),
  holly(s) {
    const leaf = 'M0 6Q6 -20 18 -16Q20 -34 32 -26Q38 -40 52 -38Q50 -24 56 -12Q42 -12 44 4Q30 0 28 14Q14 4 0 6Z';
    const pair = shape(leaf, slope(s, '#1f8a52')) + line('M4 2L44 -30', '#8fd88a', 3, ' stroke-opacity=".7"');
    const berries = [
      [-14, 12],
      [14, 12],
      [0, -8],
    ].map(([x, y]) => ball(s, x, y, 16, '#ee2f3c'));
    return `${pair}<g transform="scale(-1 1)">${pair}</g>${berries.join('')}`;
  },
  gingerbread: (s) =>
    [
      soft(star(44, 24), slope(s, '#c47a3c', 0.4), 13),
      line(`${star(37, 20)}Z`, '#fff', 4),
      ball(s, 0, 0, 8, '#ee2f3c'),
    ].join(''),
  poinsettia: () =>
    leaves(
      series(6, (i) => [0, 0, i * 1.047, 54, 22]),
      '#2c8a55',
    ) + blossom(0, 0, 46, { petals: 7, slim: 0.52, colour: '#f0333f', heart: '#ffd23f' }),
  frostflower: lily('#6fb4ff', '#f4fbff', '#ffe07a'),
  candle: (s) =>
    [
      shape(
        oval(0, -34, 36),
        s.glow(
          [
            [0, '#fff3b0'],
            [0.4, '#ffcf4a', 0.6],
            [1, '#ffb43a', 0],
          ],
          0,
          -34,
          36,
        ),
      ),
      shape('M-17 -10h34v52q-17 10 -34 0z', slope(s, '#fff6e6', 0.6, 0.2)),
      shape('M-17 -10q17 -9 34 0q-3 12 -8 3q-6 16 -11 0q-9 11 -15 -3z', '#fff'),
      shape('M0 -54Q16 -32 0 -17Q-16 -32 0 -54Z', '#ffb021'),
      shape('M0 -40Q8 -28 0 -19Q-8 -28 0 -40Z', '#fff6b8'),
    ].join(''),
  bauble: (s) =>
    [
      shape('M-9 -46h18v14h-18z', slope(s, '#ffc62e')),
      ball(s, 0, 6, 42, '#e2303a'),
      gloss('M-24 -4Q-20 -20 -6 -25', 8, 0.7),
    ].join(''),
};

// ── Guests ──────────────────────────────────────────────────────────────────────────────────

const eye = (x, y, r = 6) => shape(oval(x, y, r), '#2b2140') + shape(oval(x - r * 0.3, y - r * 0.35, r * 0.35), '#fff');
/** Wings [x, y, half width, half length, turn] that spring from x y. */
const wings = (s, c, list) =>
  list
    .map(([x, y, rx, ry, turn]) =>
      shape(oval(0, -ry, rx, ry), slope(s, c, 0.5, 0.2), ` transform="translate(${x} ${y}) rotate(${turn})"`),
    )
    .join('');

const bird =
  (back, belly, wing = dim(back, 0.2)) =>
  (s) =>
    [
      shape('M28 -44L70 -58Q66 -38 36 -28Z', dim(back, 0.3)),
      line('M-4 -8V4M12 -8V4', '#e08a2a', 6),
      shape('M-40 -66C-34-100 14-100 22-64C44-56 46-30 34-16C18 2-22 0-34-22Q-44-40-40-66Z', slope(s, back, 0.45)),
      shape('M-40 -56C-22-58-10-44-4-10C-22-6-36-18-40-40Z', slope(s, belly, 0.4, 0.2)),
      shape('M4 -54C30-60 44-44 50-24C28-14 6-22 4-54Z', slope(s, wing, 0.3)),
      shape('M-39 -74L-62 -64L-38 -58Z', '#ffb52e'),
      eye(-20, -72, 6.5),
    ].join('');

const owl = (coat, mask) => (s) =>
  [
    shape('M-40-92Q-26-84 0-88Q26-84 40-92Q46-70 42-50C46-14 26 2 0 2C-26 2-46-14-42-50Q-46-70-40-92Z', slope(s, coat)),
    shape('M-22 -44Q0 -30 22 -44C30-18 18-4 0-4C-18-4-30-18-22-44Z', slope(s, mask, 0.5, 0.12)),
    line('M-12 -30q4 5 8 0M4 -30q4 5 8 0M-8 -18q4 5 8 0M0 -18q4 5 8 0', coat, 3),
    shape(oval(-18, -62, 19) + oval(18, -62, 19), mask),
    eye(-16, -62, 11),
    eye(16, -62, 11),
    shape('M-7 -54H7L0 -40Z', '#ffae2a'),
    line('M-14 2h8M6 2h8', '#f09a2a', 7),
  ].join('');

const butterfly = (c, spot) => (s) =>
  [
    wings(s, dim(c, 0.14), [
      [-3, -42, 17, 24, -128],
      [3, -42, 17, 24, 128],
    ]),
    wings(s, c, [
      [-3, -44, 24, 32, -52],
      [3, -44, 24, 32, 52],
    ]),
    shape(oval(-34, -68, 9) + oval(34, -68, 9) + oval(-24, -24, 6) + oval(24, -24, 6), spot),
    line('M-2 -70Q-8 -88 -16 -90M2 -70Q8 -88 16 -90', '#4a2c50', 3.5),
    line('M0 -66V-20', '#4a2c50', 10),
  ].join('');

/** The right ear, outside and inside. */
const EARS = {
  long: ['M8-82C2-122 16-146 27-142C40-136 38-104 28-76Z', 'M16-92C12-116 20-132 26-130C32-126 30-106 24-90Z'],
  pointed: ['M10 -82Q26 -118 46 -116Q54 -86 42 -58Z', 'M22 -82Q32 -102 42 -102Q46 -84 38 -68Z'],
  wide: ['M30 -72Q62 -96 78 -78Q66 -52 36 -56Z', 'M40 -70Q60 -84 69 -76Q60 -60 42 -61Z'],
  round: [oval(34, -86, 18), oval(35, -85, 10)],
};

/** A face that looks over the frame, its paws on the rim. */
const face =
  ({ coat, muzzle, ear, inner = '#ffb3b8', antlers }) =>
  (s) => {
    const right = shape(EARS[ear][0], slope(s, coat)) + shape(EARS[ear][1], inner);
    const horns =
      'M16 -82Q30 -104 26 -138M25 -108Q42 -112 48 -132M-16 -82Q-30 -104 -26 -138M-25 -108Q-42 -112 -48 -132';
    return [
      antlers ? line(horns, dim(antlers, 0.3), 12) + line(horns, antlers, 8) : '',
      right,
      `<g transform="scale(-1 1)">${right}</g>`,
      shape('M-46-54C-46-84-24-94 0-94C24-94 46-84 46-54C46-22 24-8 0-8C-24-8-46-22-46-54Z', slope(s, coat, 0.4, 0.24)),
      shape('M0-46C18-50 34-40 32-28C28-12 14-8 0-8C-14-8-28-12-32-28C-34-40-18-50 0-46Z', slope(s, muzzle, 0.5, 0.1)),
      eye(-20, -54, 7.5),
      eye(20, -54, 7.5),
      shape(oval(0, -39, 9, 6.5), '#3a2440'),
      line('M-9 -25Q0 -17 9 -25', '#3a2440', 3.5),
      ball(s, -36, -2, 14, lit(coat, 0.2), 11),
      ball(s, 36, -2, 14, lit(coat, 0.2), 11),
    ].join('');
  };

/** How high the taller guests are. */
export const TALL = { rabbit: 146, stag: 142, reindeer: 142, fox: 118, squirrel: 118 };

export const GUESTS = {
  bluebird: bird('#3f9cf2', '#ffe3c4'),
  nightingale: bird('#b9784a', '#ffe9cf'),
  parrot: bird('#f0413a', '#ffc62e', '#2f8df0'),
  robin: bird('#9a6a4f', '#f0582f'),
  owl: owl('#9a5f3c', '#ffe6c0'),
  snowowl: owl('#e3edfa', '#ffffff'),
  butterfly: butterfly('#ff9a2e', '#fff3c8'),
  lilacwing: butterfly('#a97cf5', '#ffe3ff'),
  rabbit: face({ coat: '#f2e2d2', muzzle: '#ffffff', ear: 'long' }),
  fox: face({ coat: '#f0762a', muzzle: '#fff3e4', ear: 'pointed', inner: '#5a2f40' }),
  squirrel: face({ coat: '#c9653a', muzzle: '#ffe9cf', ear: 'pointed', inner: '#ffcfa8' }),
  stag: face({ coat: '#b97a48', muzzle: '#ffe6c8', ear: 'wide', antlers: '#f2d2a0' }),
  reindeer: face({ coat: '#a9704c', muzzle: '#f7e3d0', ear: 'wide', antlers: '#f7dcae' }),
  bear: face({ coat: '#f4f8ff', muzzle: '#ffffff', ear: 'round', inner: '#c3d6f2' }),

  ladybird: (s) =>
    [
      line('M-44 -22Q-56 -34 -60 -30M-36 -30Q-42 -46 -50 -46', '#3a2440', 4),
      line('M-20 -2v4M4 -2v4M26 -2v4', '#3a2440', 7),
      ball(s, -36, -17, 18, '#4a3058'),
      shape('M-38 -4C-38-58 48-66 52-4Q8 6-38-4Z', slope(s, '#f0382f', 0.4)),
      line('M2 -49Q10 -26 8 0', '#4a2440', 4),
      eye(-44, -20, 4.5),
      shape(oval(-14, -26, 8) + oval(-10, -9, 6) + oval(28, -30, 8) + oval(32, -11, 7), '#4a2440'),
    ].join(''),
  bee: (s) =>
    [
      wings(s, '#dff2ff', [
        [2, -52, 17, 25, -18],
        [10, -50, 16, 23, 34],
      ]),
      shape('M-46 -34C-44-62-4-66 20-54C40-46 48-34 54-30C46-22 30-6 8-4C-20-2-46-10-46-34Z', slope(s, '#ffc62e', 0.5)),
      shape('M-14 -61Q-2 -32 -14 -5L2 -4Q14 -32 2 -60ZM18 -55Q28 -32 20 -8L34 -16Q40 -32 32 -48Z', '#4a3050'),
      line('M-38 -50Q-46 -66 -54 -66', '#4a3050', 4),
      eye(-30, -40, 6.5),
    ].join(''),
  dragonfly: (s) =>
    [
      wings(s, '#c8f2ff', [
        [-2, -48, 12, 34, -66],
        [-2, -42, 11, 30, -106],
        [4, -48, 12, 34, 66],
        [4, -42, 11, 30, 106],
      ]),
      line('M0 -58V16', '#0f7f90', 13),
      line('M0 -58V14', '#2fd0c8', 9),
      ball(s, 0, -66, 14, '#12808f'),
      eye(-7, -70, 5),
      eye(7, -70, 5),
    ].join(''),
  fish: (s) =>
    [
      shape('M30 -44Q52 -76 66 -70Q56 -44 66 -18Q52 -14 30 -40Z', slope(s, '#ff8a2e')),
      shape('M-16 -68Q6 -96 24 -64ZM-6 -18Q8 0 20 -20Z', '#ff7a2e'),
      shape('M-56 -40C-42-80 14-84 40-42C14-4-42-6-56-40Z', slope(s, '#ff9a2e', 0.5)),
      shape('M-22 -69Q-10 -42 -22 -15L-8 -12Q4 -42 -8 -72ZM16 -66Q24 -42 16 -20L27 -28Q32 -42 27 -56Z', '#fff'),
      eye(-36, -48, 7),
    ].join(''),
  turtle: (s) =>
    [
      shape('M-48 -28C-72-52-90-30-78-18Q-66-8-44-14Z', slope(s, '#8fd35a')),
      line('M-26 -6L-32 2M28 -6L36 2', '#7cc552', 17),
      shape('M-50 -12C-46-66 50-70 54-12Q0 4-50-12Z', slope(s, '#12a08c', 0.4)),
      shape('M-18 -44L2 -54L22 -44L18 -24L-14 -24Z', '#6fe0b8', ' fill-opacity=".7"'),
      line('M-18 -44L-36 -38M22 -44L38 -36M18 -24L28 -10M-14 -24L-22 -10', '#6fe0b8', 4, ' stroke-opacity=".7"'),
      eye(-68, -30, 5),
    ].join(''),
  dolphin: (s) =>
    [
      shape('M42 -18Q74 -26 84 -8Q64 -8 58 4Q44 20 36 8Z', slope(s, '#2f7fe0')),
      shape('M-2 -76Q18 -108 30 -98Q24 -80 32 -60Z', '#2f7fe0'),
      shape('M-82-30L-56-50C-36-90 20-84 40-46Q52-26 54-8L40 0C20-28-20-18-56-24Q-72-20-82-30Z', slope(s, '#3f9cf5')),
      shape('M-82 -30Q-60 -32 -40 -34C-10-36 20-30 40 0C20-26-20-18-56-24Q-72-20-82-30Z', '#dff2ff'),
      shape('M-20 -30Q-16 -8 2 0Q8 -16 0 -30Z', '#2f7fe0'),
      eye(-44, -46, 5),
    ].join(''),
  hedgehog: (s) =>
    [
      leaves(
        series(17, (_, t) => [8, -16, -Math.PI * (0.02 + t * 0.94), 62, 16]),
        '#8a5a48',
        0.2,
        0.2,
      ),
      leaves(
        series(11, (_, t) => [10, -12, -Math.PI * (0.05 + t * 0.8), 44, 15]),
        '#a9745a',
        0.3,
        0.1,
      ),
      shape('M-66 -12C-52-34-26-38-14-30C4-18 30-20 50-6Q44 4 20 3H-40Q-62 2-66-12Z', slope(s, '#ffdcb4', 0.4, 0.2)),
      ball(s, -66, -13, 7, '#3a2440'),
      eye(-38, -20, 6),
    ].join(''),
  penguin: (s) =>
    [
      shape('M-12 0h-18q2 -8 14 -8zM12 0h18q-2 -8 -14 -8z', '#ffa62e'),
      shape('M-38 -50Q-58 -30 -52 -14L-34 -26ZM38 -50Q58 -30 52 -14L34 -26Z', '#2f3a78'),
      shape('M-38-40C-40-80-24-104 0-104C24-104 40-80 38-40C40-14 24-2 0-2C-24-2-40-14-38-40Z', slope(s, '#3f4c98')),
      shape('M0-76C10-90 30-84 28-64Q24-50 28-34C26-14 14-6 0-6S-26-14-28-34Q-24-50-28-64C-30-84-10-90 0-76Z', '#fff'),
      eye(-13, -68),
      eye(13, -68),
      shape('M-9 -60H9L0 -48Z', '#ffa62e'),
    ].join(''),
};
