import { cloud, d, dim, from, H, hill, lit, mix, oval, peak, series, straight, W } from './paint.mjs';

/** Where the sky ends and its reflection begins. */
const SHORE = 780;

/** A ribbed cactus; its arms leave the trunk at [height, side, rise]. */
function cactus(s, colour, x, y, high, ...arms) {
  const w = high * 0.12;
  const limbs = arms.map(([at, side, rise]) => {
    const bend = side * w * 1.6;
    return d`M${x} ${y - high * at}q${bend} 0 ${bend} ${-w * 1.5}v${-high * rise}`;
  });
  const line = d`M${x} ${y}V${y - high + w / 2}${limbs.join('')}`;
  const ribs = dim(colour, 0.16);
  const strokes = [
    [1, 0, dim(colour, 0.34)],
    [0.8, -0.08, colour],
    [0.06, 0.2, ribs],
    [0.06, 0.02, ribs],
    [0.14, -0.17, lit(colour, 0.4)],
    [0.05, -0.34, lit(colour, 0.25)],
  ];
  for (const [width, shift, tone] of strokes) {
    const pen = d` stroke="${tone}" stroke-width="${w * width}" stroke-linecap="round"`;
    s.path(line, 'none', pen + d` transform="translate(${w * shift} ${w * Math.min(0, shift)})"`);
  }
}

/** A hill of cactuses in the middle of the salt, and the volcano behind it. */
function island(s) {
  peak(s, 1200, SHORE, 480, 200, 0.5, { crater: 12 });
  const [far, near] = [s.air(s.leaf, 0.25), s.air(s.leaf, 0.06)];
  cactus(s, far, 540, 700, 180, [0.4, 1, 0.2]);
  cactus(s, far, 905, 710, 170, [0.4, 1, 0.2]);
  const back = [
    [240, SHORE],
    [350, 742],
    [470, 695],
    [600, 645],
    [730, 632],
    [860, 676],
    [970, 730],
    [1060, SHORE],
  ];
  hill(s, back, mix(s.accent, s.haze, 0.15), 0.15, { sun: 480, shore: SHORE });
  cactus(s, near, 670, 740, 370, [0.34, -1, 0.3], [0.44, 1, 0.22]);
  cactus(s, near, 455, 760, 250, [0.38, 1, 0.26]);
  cactus(s, near, 795, 760, 270, [0.36, 1, 0.28]);
  cactus(s, near, 350, 770, 130);
  cactus(s, near, 945, 765, 110);
  cactus(s, near, 575, 770, 120);
  const front = [
    [170, SHORE],
    [300, 756],
    [430, 736],
    [560, 746],
    [690, 722],
    [820, 740],
    [940, 754],
    [1060, SHORE],
  ];
  hill(s, front, s.accent, 0.05, { sun: 480, shore: SHORE });
}

function llama(s, x, y, k) {
  const wool = [
    'M20 0V-36C14-46 15-58 17-84L6-85C2-87 3-93 8-94L18-98 18-107 23-99 27-107 28-97C31-86 30-74 33-66',
    '48-62 62-67 74-63 82-60 83-48 79-38L78 0H71L69-30H64L62 0H56L57-32C50-28 44-28 37-32L38 0H32L30-30H27V0Z',
  ];
  s.add(d`<g transform="translate(${x} ${y}) scale(${k})">`);
  s.path(
    wool.join(' '),
    s.fade(
      [
        [0, '#fff'],
        [0.4, '#fff6ea'],
        [1, '#c9b4c4'],
      ],
      [0, 0, 1, 0],
    ),
  );
  s.path('M40-64Q51-61 63-65L66-42Q52-37 39-42Z', s.bloom);
  s.path('M39-54Q52-50 65-54L65-48Q52-44 39-48Z', '#ffd23f');
  s.add('</g>');
}

/** Salt dries in six-sided plates, here on a plain that runs to the horizon. */
function plates(s) {
  const at = (x, z) => [720 + (x * 4000) / z, SHORE + 28000 / z];
  const cells = series(26, (row) =>
    series(23, (i) => {
      const [x, z] = [(i - 11 + (row % 2) / 2) * 1.73, 12 + row * 1.5];
      const corner = (k) => {
        const [a, r] = [(k * Math.PI) / 3 + s.rnd(-0.07, 0.07), s.rnd(0.85, 0.95)];
        return at(x + r * Math.sin(a), z + r * Math.cos(a));
      };
      return `${from(series(6, corner), straight)}Z`;
    }),
  );
  const c = mix(s.sky, s.haze, 0.6);
  s.path(
    cells.flat().join(''),
    s.fade(
      [
        [0, c, 0],
        [0.3, c, 0.22],
        [1, c, 0.5],
      ],
      [0, 1400, 0, 2900],
    ),
  );
}

export default {
  name: 'Bolivia',
  seed: 8,
  sun: [410, 400],
  palette: {
    sky: '#2f7ff0',
    light: '#ffe9dc',
    haze: '#cfdcfb',
    stone: '#ffffff',
    land: '#f6f4ff',
    leaf: '#2f8f62',
    accent: '#d08e5e',
  },
  flower: { petals: 8, slim: 0.4, colour: '#ff5a5f', heart: '#ffd23f' },
  leaf: { pairs: 8, size: 0.4, width: 0.16, open: 0.5 },
  far(s) {
    // The sky upside down, then dry salt.
    const blue = (share) => mix(s.haze, s.sky, share);
    const tones = [
      [0, s.light],
      [0.08, mix(s.light, s.haze, 0.6)],
      [0.2, blue(0.2)],
      [0.32, blue(0.4)],
      [0.42, blue(0.42)],
      [0.56, blue(0.2)],
      [0.76, s.land],
      [1, s.land],
    ];
    s.path(`M0 ${SHORE}H${W}V${H}H0Z`, s.fade(tones, [0, SHORE, 0, 2700]));
  },
  mark(s) {
    // Everything that stands here is drawn twice; the definition only lends its id.
    const id = s.def(() => '');
    const mirror = `transform="translate(0 ${2 * SHORE}) scale(1 -1)"`;
    s.add(`<g ${mirror} opacity=".5">`);
    s.path(oval(410, 400, 70), '#fff');
    cloud(s, 850, 425, 400);
    s.add(`</g><g id="${id}">`);
    island(s);
    llama(s, 1040, SHORE + 6, 1.5);
    s.add(`</g><use href="#${id}" ${mirror} opacity=".45"/>`);
  },
  middle(s) {
    plates(s);
    cactus(s, s.leaf, 40, 2450, 1120, [0.42, 1, 0.22]);
    cactus(s, s.leaf, 1415, 2500, 1020, [0.46, -1, 0.2]);
  },
};
