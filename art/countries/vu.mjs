import { crest, d, dim, from, grove, H, hill, lit, mix, oval, round, series, shape } from './paint.mjs';

/** Coral that forks again and again, upwards from x y. */
function coral(s, x, y, size, colour) {
  const twigs = [];
  const grow = (x0, y0, angle, length, thick) => {
    const [x1, y1] = [x0 + Math.cos(angle) * length, y0 + Math.sin(angle) * length];
    twigs.push([x0, y0, x1, y1, thick]);
    if (thick < size * 0.02) return;
    const fork = angle * 0.8 - 0.31;
    for (const side of [-1, 1]) {
      grow(x1, y1, fork + side * s.rnd(0.25, 0.5), length * s.rnd(0.68, 0.86), thick * 0.74);
    }
  };
  grow(x, y, -Math.PI / 2, size * 0.24, size * 0.08);
  for (const [c, share, shift] of [
    [dim(colour, 0.24), 1, 0],
    [colour, 0.8, 0.07],
    [lit(colour, 0.45), 0.28, 0.22],
  ]) {
    const lines = twigs.map(
      ([x0, y0, x1, y1, w]) =>
        d`<path d="M${x0 - w * shift} ${y0}L${x1 - w * shift} ${y1}" stroke-width="${w * share}"/>`,
    );
    s.add(`<g stroke="${c}" stroke-linecap="round">${lines.join('')}</g>`);
  }
}

/** Fish [x, y, length] that swim to the left, or to the right when their length is negative. */
function shoal(s, list, colour, stripe) {
  const id = s.def(
    (name) =>
      `<g id="${name}">${[
        shape('M28 0L54 -20Q46 0 54 20ZM-10 -22Q8 -44 26 -12ZM-4 20Q8 34 18 14Z', dim(colour, 0.12)),
        shape('M-46 2Q-20 -32 12 -22Q30 -14 36 0Q30 14 12 22Q-20 30 -46 2Z', colour),
        shape('M-46 2Q-20 -32 12 -22Q26 -16 32 -6Q-10 -14 -46 2Z', lit(colour, 0.5)),
        shape('M-16 -24Q-10 0 -16 21L-6 24Q2 0 -6 -25ZM12 -22Q18 0 12 22L20 18Q26 0 20 -18Z', stripe),
        shape(oval(-31, -3, 5), dim(stripe, 0.5)),
      ].join('')}</g>`,
  );
  for (const [x, y, length] of list) {
    const scale = `${round(length) / 100} ${Math.abs(round(length)) / 100}`;
    s.add(d`<use href="#${id}" transform="translate(${x} ${y}) scale(${scale})"/>`);
  }
}

/** The postman dives to work, a letter in his hand. */
function postman(s, x, y, size) {
  const suit = mix(s.sky, '#23306e', 0.7);
  s.add(d`<g transform="translate(${x} ${y}) rotate(-12) scale(${size / 100})">`);
  s.path('M56 -4L92 -22Q96 -12 84 -2L58 4ZM52 6L88 8Q94 18 82 22L52 14Z', s.solid('#ffc62e', 0.4, 0.2));
  s.path('M-28 -8Q-6 -16 18 -8L60 -6V4L24 6 58 8V16L16 14Q-10 16 -28 8Z', s.solid(suit, 0.3, 0.2));
  s.path('M-22 -22h34a7 7 0 0 1 0 14h-34a7 7 0 0 1 0 -14z', s.solid(s.accent, 0.4, 0.2));
  s.path(oval(-38, -3, 12, 13), suit);
  s.path('M-52 -9h14v11h-14z', '#d6f6ff');
  s.path('M-66 8h30v19h-30zM-66 8l15 11 15 -11', '#fff', ` stroke="${mix(suit, '#ffffff', 0.5)}" stroke-width="2"`);
  s.path('M-18 4L-40 18', 'none', ` stroke="${lit(suit, 0.16)}" stroke-width="8" stroke-linecap="round"`);
  s.add('</g>');
}

/** Sand takes on the colour of the water with every step away. */
const sand = (s, water) => mix(s.land, '#3fcdea', water);

function postOffice(s, x = 680, y = 935) {
  const [red, blue] = [s.accent, mix(s.sky, '#2b4fb0', 0.6)];
  const box = (x0, x1, top, foot, fill, r = 0) =>
    s.add(d`<rect x="${x + x0}" y="${y - top}" width="${x1 - x0}" height="${top - foot}" rx="${r}" fill="${fill}"/>`);
  box(-200, 200, 262, -12, s.solid(s.stone, 0.5, 0.3), 18);
  box(-200, 200, 34, -12, s.solid(red, 0.3, 0.4), 14);
  // The counter is open to the sea; letters lie on it.
  box(
    -150,
    150,
    200,
    90,
    s.fade([
      [0, dim(blue, 0.5)],
      [1, mix(blue, s.haze, 0.4)],
    ]),
    8,
  );
  s.path(d`M${x + 40} ${y - 96}l8 -34h56l-8 34zM${x + 8} ${y - 96}l-4 -24h40l4 24z`, '#fff');
  box(-174, 174, 98, 76, s.solid(lit(red, 0.3), 0.4, 0.3), 9);
  // A striped awning with a scalloped hem.
  const fold = (i) => d`M${x - 198 + i * 44} ${y - 250}h44l${(i - 4) * 3 + 2} 66a23 20 0 0 1 -46 0z`;
  s.path(series(9, (i) => (i % 2 ? '' : fold(i))).join(''), s.solid(red, 0.3, 0.3));
  s.path(series(9, (i) => (i % 2 ? fold(i) : '')).join(''), s.solid('#dfeffb', 1, 0.1));
  box(-216, 216, 284, 246, s.solid(red, 0.3, 0.4), 18);
  // The sign is a letter by air mail.
  s.path(d`M${x - 84} ${y - 284}v-40h16v40zM${x + 68} ${y - 284}v-40h16v40z`, s.solid(blue));
  const [l, t, w, h] = [x - 140, y - 500, 280, 184];
  s.path(d`M${l} ${t}h${w}v${h}h${-w}z`, '#fff');
  const stripes = (shift) => series(24, (i) => d`M${l - h + i * 40 + shift} ${t + h}h16l${h} ${-h}h-16z`).join('');
  const sheet = s.clip(shape(d`M${l} ${t}h${w}v${h}h${-w}z`, '#000'));
  s.path(stripes(0), red, sheet);
  s.path(stripes(20), blue, sheet);
  s.path(
    d`M${l + 16} ${t + 16}h${w - 32}v${h - 32}h${32 - w}z`,
    s.fade(
      [
        [0, '#fff'],
        [1, '#dcedf9'],
      ],
      [0, 0, 1, 1],
    ),
  );
  const flap = d`M${l + 16} ${t + 16}L${x} ${t + h * 0.6}L${l + w - 16} ${t + 16}`;
  s.path(
    `${flap}Z`,
    s.fade([
      [0, '#fff'],
      [1, mix(blue, '#ffffff', 0.72)],
    ]),
  );
  s.path(flap, 'none', ` stroke="${mix(blue, '#ffffff', 0.45)}" stroke-width="6" stroke-linejoin="round"`);
  // The letter box.
  box(242, 338, 176, -8, s.solid(red, 0.4, 0.4), 10);
  s.path(d`M${x + 230} ${y - 166}q0 -58 60 -58t60 58q-60 16 -120 0z`, s.solid(lit(red, 0.14), 0.4, 0.4));
  box(260, 320, 142, 130, dim(red, 0.7), 5);
  box(264, 316, 112, 70, '#fff', 4);
}

export default {
  name: 'Vanuatu',
  seed: 12,
  sun: [620, 170],
  palette: {
    sky: '#1593ea',
    light: '#fff3d2',
    haze: '#8fe6f2',
    stone: '#ffe9bd',
    land: '#ffe7b0',
    leaf: '#0c8b8c',
    accent: '#f4503f',
  },
  flower: { petals: 11, slim: 0.34, colour: '#ff8f4a', heart: '#ffd84a' },
  leaf: { pairs: 13, size: 0.2, width: 0.3, open: 0.6 },
  far(s) {
    const island = [
      [-80, 262],
      [120, 232],
      [330, 276],
      [620, 302],
      [860, 272],
      [1040, 196],
      [1110, 168],
      [1180, 206],
      [1330, 258],
      [1530, 240],
    ];
    hill(s, island, mix(s.leaf, '#8fc63f', 0.5), 0.4);
    grove(s, 0.3, [
      ['palm', 420, 292, 120],
      ['palm', 860, 285, -140],
      ['palm', 920, 275, 100],
    ]);
    // From the waterline on, everything lies under the sea.
    const line = series(13, (i) => [i * 130 - 60, 318 + (i % 2) * 16]);
    s.path(`${from(line.map(([x, y]) => [x, y - 13]))}V${H}H-60Z`, lit(s.haze, 0.8));
    const sea = [
      [0, '#8ff0f2'],
      [0.2, '#43d0ea'],
      [0.6, '#1fa9e2'],
      [1, '#1791d6'],
    ];
    s.path(`${from(line)}V${H}H-60Z`, s.fade(sea, [0, 320, 0, 960]));
    hill(s, crest(s, 790, 850, 40), '#2f8fe0', 0.5);
    hill(s, crest(s, 880, 840, 30), '#3fa9e6', 0.5);
  },
  mark(s) {
    coral(s, 330, 975, 330, s.air('#ff6fa0', 0.25));
    coral(s, 1160, 985, 360, s.air('#a678f0', 0.25));
    postOffice(s);
    hill(
      s,
      [
        [-80, 975],
        [200, 955],
        [500, 936],
        [800, 936],
        [1100, 950],
        [1530, 985],
      ],
      sand(s, 0.85),
      0.1,
    );
    coral(s, 400, 1000, 170, '#ffb23e');
    coral(s, 1080, 1010, 130, '#ff7f6a');
    shoal(
      s,
      [
        [350, 500, 100],
        [450, 590, 76],
        [290, 620, 84],
        [880, 420, -70],
      ],
      '#ffc62e',
      '#2b59c4',
    );
    postman(s, 1010, 560, 150);
    const bubbles = series(9, (i) => oval(944 + s.rnd(-20, 20), 530 - i * 21, s.rnd(5, 13)));
    s.path(bubbles.join(''), '#fff', ' opacity=".55"');
  },
  middle(s) {
    hill(s, crest(s, 1070, 1120), sand(s, 0.85), 0.1, { sun: 300 });
    hill(s, crest(s, 1400, 1220), sand(s, 0.78), 0.1, { sun: 1000 });
    hill(s, crest(s, 1640, 1780), sand(s, 0.7), 0.1, { sun: 300 });
    coral(s, -10, 2300, 840, '#ff6f9a');
    coral(s, 1440, 2300, 840, '#a678f0');
    hill(s, crest(s, 2170, 2070), sand(s, 0.1), 0.02, { sun: 900 });
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
