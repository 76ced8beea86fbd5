import { crest, d, dim, from, heap, hill, mix, on, peak, road, series, sprig, straight } from './paint.mjs';

const NAME = 'TAUMATAWHAKATANGIHANGAKOAUAUOTAMATEATURIPUKAKAPIKIMAUNGAHORONUKUPOKAIWHENUAKITANATAHU';

/** Letters as pen strokes over a grid two wide and four high. */
const PEN = {
  A: '04 01 10 21 24,02 22',
  E: '20 00 04 24,02 22',
  G: '20 00 04 24 22 12',
  H: '00 04,20 24,02 22',
  I: '10 14',
  K: '00 04,20 02 24',
  M: '04 00 12 20 24',
  N: '04 00 24 20',
  O: '00 20 24 04 00',
  P: '04 00 20 22 02',
  R: '04 00 20 22 02 24',
  T: '00 20,10 14',
  U: '00 04 24 20',
  W: '00 04 12 24 20',
};

/** Height of the hill at x. */
const ridge = (x) => 1015 - 405 * Math.exp(-(((x - 770) / 370) ** 2)) + 7 * Math.sin(x / 80);

/** The longest place name in the world: its sign runs over the whole hill. */
function sign(s) {
  const [start, step] = [46, 15.86];
  const along = (up) => series(NAME.length + 1, (i) => [start + i * step, ridge(start + i * step) - up]);
  const board = (top, foot) => `${from(along(top))}${on(along(foot).reverse())}Z`;
  const posts = along(0)
    .filter((_, i) => i % 5 === 0)
    .map(([x, y]) => d`M${x - 4} ${y + 8}v-60h8v60z`);
  s.path(posts.join(''), s.stone);
  s.path(board(84, 20), dim(s.accent, 0.2));
  s.path(
    board(80, 24),
    s.fade(
      [
        [0, '#fff'],
        [0.5, '#fffdf0'],
        [1, mix('#b8c4e8', '#ffffff', 0.4)],
      ],
      [0, 0, 1, 0],
    ),
  );
  const text = [...NAME].map((letter, i) => {
    const at = ([u, v]) => {
      const x = start + (i + 0.2 + u * 0.3) * step;
      return [x, ridge(x) - 69 + v * 8.5];
    };
    return PEN[letter]
      .split(',')
      .map((stroke) => from(stroke.split(' ').map(at), straight))
      .join('');
  });
  const pen = ` stroke="${s.accent}" stroke-width="4" stroke-linejoin="round" stroke-linecap="round"`;
  s.path(text.join(''), 'none', pen);
}

/** A sheep; with a negative size it looks to the right. */
function sheep(s, x, y, k) {
  const face = '#5a4e62';
  s.add(d`<g transform="translate(${x} ${y}) scale(${k} ${Math.abs(k)})">`);
  s.path('M-20 0v-22h7v22zM-8 0v-22h6v22zM8 0v-22h6v22zM18 0v-22h7v22z', face);
  s.add(heap(s, [[2, -34, 31, 20]], '#f8f3ea', { bump: 0.45, tones: ['#c0c6e0', '#f8f3ea', '#ffffff'] }));
  s.path('M-26-50C-40-56-46-44-46-34-46-22-34-20-30-28-26-34-24-42-26-50ZM-28-50q12-6 16 2q-8 6-17 4z', face);
  s.add('</g>');
}

/** A tree fern: fronds arch out of the top of a slim trunk, and the youngest is still rolled up. */
function fern(s, x, y, high) {
  const [crown, waist] = [y - high * 0.7, y - high * 0.4];
  const trunk = d`M${x - 40} ${y}Q${x - 16} ${waist} ${x - 24} ${crown}h48Q${x + 16} ${waist} ${x + 40} ${y}Z`;
  s.path(trunk, s.solid(dim(s.stone, 0.25)));
  const spiral = series(26, (_, t) => {
    const [a, r] = [t * 11 - 0.4, high * 0.075 * (1 - t * 0.9)];
    return [x - high * 0.02 + r * Math.cos(a), crown - high * 0.2 - r * Math.sin(a)];
  });
  const young = from([[x, crown], [x + high * 0.04, crown - high * 0.1], ...spiral]);
  for (const [tone, width] of [
    [dim(s.land, 0.3), 0.03],
    [s.land, 0.018],
  ]) {
    s.path(young, 'none', d` stroke="${tone}" stroke-width="${high * width}" stroke-linecap="round"`);
  }
  for (const [angle, bend] of [
    [-3.05, -0.7],
    [-0.1, 0.7],
    [-2.66, -0.8],
    [-0.48, 0.8],
    [-2.26, -0.8],
    [-0.9, 0.8],
  ]) {
    s.add(sprig(x, crown, angle, high * 0.33, s.leaf, { pairs: 15, size: 0.26, width: 0.24, bend, open: 1.2 }));
  }
}

export default {
  name: 'New Zealand',
  seed: 12,
  sun: [430, 400],
  palette: {
    sky: '#2f9bf0',
    light: '#fff4cf',
    haze: '#c5e8f2',
    stone: '#a97a55',
    land: '#74d03c',
    leaf: '#1c8a52',
    accent: '#1f7a4a',
  },
  flower: { petals: 18, slim: 0.16, colour: '#f0283c', heart: '#c4142e' },
  leaf: { pairs: 15, size: 0.26, width: 0.18, open: 1.1 },
  far(s) {
    peak(s, 1250, 940, 760, 330, 0.66, { crater: 18 });
    hill(s, crest(s, 840, 800, 30), s.leaf, 0.75);
    hill(s, crest(s, 860, 900, 40), s.land, 0.55);
  },
  mark(s) {
    hill(
      s,
      series(20, (i) => [i * 85 - 80, ridge(i * 85 - 80)]),
      s.land,
      0.2,
      { sun: 520 },
    );
    sign(s);
    const flock = [
      [700, 765, 0.7],
      [860, 800, -0.8],
      [590, 850, 0.95],
      [760, 880, -0.95],
      [985, 890, 1.1],
      [450, 960, -1.1],
      [1110, 985, 1.15],
    ];
    for (const one of flock) sheep(s, ...one);
  },
  middle(s) {
    hill(s, crest(s, 1120, 1070), s.land, 0.25, { sun: 1000 });
    hill(s, crest(s, 1240, 1400), s.land, 0.2, { sun: 1000 });
    hill(s, crest(s, 1680, 1520), mix(s.land, s.leaf, 0.2), 0.14, { sun: 300 });
    hill(s, crest(s, 1880, 2060), s.land, 0.08, { sun: 1000 });
    fern(s, 50, 2420, 1060);
    fern(s, 1395, 2440, 960);
    const front = hill(s, crest(s, 2320, 2210), s.land, 0.04, { sun: 900 });
    // A river, painted like a road.
    const bends = [
      [860, 2240, 60],
      [960, 2310, 110],
      [880, 2420, 190],
      [700, 2540, 290],
      [560, 2760, 480],
    ];
    road(s, front, bends, mix(s.sky, '#2fd6c8', 0.5));
    hill(s, crest(s, 2560, 2640), s.leaf, 0, { sun: 200 });
  },
};
