import { blossom, crest, d, dim, grove, heap, hill, lit, mix, oval, series, W } from './paint.mjs';

const MARIGOLD = { petals: 10, colour: '#ff981f', heart: '#d9541e' };

const arch = (x, y, w, h) => {
  const half = d`q0 ${-w * 0.36} ${w / 2} ${-w * 0.6}q${w / 2} ${w * 0.24} ${w / 2} ${w * 0.6}`;
  return d`M${x - w / 2} ${y}v${w * 0.6 - h}${half}v${h - w * 0.6}z`;
};
/** A dome that swells over its foot and ends in a point. */
const onion = (x, y, r, h) =>
  [
    d`M${x - r * 0.9} ${y}C${x - r * 1.3} ${y - h * 0.4} ${x - r * 0.86} ${y - h * 0.72} ${x - r * 0.24} ${y - h * 0.9}`,
    d`Q${x - r * 0.06} ${y - h * 0.95} ${x} ${y - h * 1.07}`,
    d`Q${x + r * 0.06} ${y - h * 0.95} ${x + r * 0.24} ${y - h * 0.9}`,
    d`C${x + r * 0.86} ${y - h * 0.72} ${x + r * 1.3} ${y - h * 0.4} ${x + r * 0.9} ${y}Z`,
  ].join('');

function taj(s, x = W / 2) {
  const shade = mix(s.stone, '#9a86d8', 0.42);
  const marble = s.fade(
    [
      [0, lit(s.stone, 0.6)],
      [0.3, '#ffffff'],
      [0.65, s.stone],
      [1, shade],
    ],
    [0, 0, 1, 0],
  );
  const niche = s.fade([
    [0, mix(shade, '#6b56a8', 0.5)],
    [1, shade],
  ]);
  const finial = (cx, y, h) => s.path(d`M${cx - h * 0.05} ${y}v${-h}h${h * 0.1}v${h}z`, s.accent);
  const kiosk = (cx, y, r) => {
    s.path(series(4, (i) => d`M${cx - r + i * r * 0.58} ${y}v${-r * 1.1}h${r * 0.24}v${r * 1.1}z`).join(''), marble);
    s.path(d`M${cx - r * 1.25} ${y - r}h${r * 2.5}v${-r * 0.22}h${-r * 2.5}z`, marble);
    s.path(onion(cx, y - r * 1.2, r, r * 1.5), marble);
    finial(cx, y - r * 2.7, r * 0.7);
  };
  const minaret = (cx, top, w) => {
    const balcony = (t) => d`M${cx - w * 0.75} ${top + (890 - top) * t}h${w * 1.5}l${-w * 0.2} 12h${-w * 1.1}z`;
    s.path(d`M${cx - w * 0.6} 890L${cx - w * 0.4} ${top}h${w * 0.8}L${cx + w * 0.6} 890Z`, marble);
    s.path([0.02, 0.34, 0.67].map(balcony).join(''), marble);
    kiosk(cx, top, w * 0.5);
  };
  for (const side of [-335, 335]) minaret(x + side, 580, 28);
  // The great dome on its drum, between two small ones.
  s.path(d`M${x - 98} 690V590h196v100z`, marble);
  s.path(onion(x, 600, 122, 204), marble);
  s.path(d`M${x - 106} 599h212v9h-212z`, mix(s.accent, s.stone, 0.35));
  finial(x, 388, 56);
  for (const side of [-150, 150]) kiosk(x + side, 668, 34);
  // The house, its corners cut off, and the great arch in its frame.
  s.path(d`M${x - 250} 890V672h500v218z`, marble);
  s.path(d`M${x + 186} 890V672h64v218z`, shade, ' opacity=".5"');
  const niches = [
    [-218, 36],
    [-146, 54],
    [146, 54],
    [218, 36],
  ];
  s.path(niches.map(([at, w]) => arch(x + at, 768, w, 82) + arch(x + at, 876, w, 82)).join(''), niche);
  s.path(d`M${x - 104} 890V632h208v258z`, marble);
  s.path(d`M${x - 88} 890V650h176v240h-14v-224h-148v224z`, s.accent, ' opacity=".5"');
  s.path(arch(x, 890, 124, 200), niche);
  s.path(arch(x, 890, 50, 84), mix(shade, '#4a3a86', 0.6));
  // The terrace.
  s.path(d`M${x - 440} 930v-44h880v44z`, marble);
  s.path(series(21, (i) => arch(x - 400 + i * 40, 926, 22, 28)).join(''), shade, ' opacity=".7"');
  for (const side of [-410, 410]) minaret(x + side, 520, 38);
}

/** The garden runs towards the viewer: lawns, sandstone walks and the long pool between them. */
function garden(s) {
  const strip = (k, top) => {
    const [near, far] = [k * (2640 - 905), k * (top - 905)];
    return d`M${W / 2 - far} ${top}h${2 * far}L${W / 2 + near} 2640h${-2 * near}Z`;
  };
  const [walk, pool] = [mix(s.accent, '#ffd9c8', 0.68), mix(s.sky, '#35b9dc', 0.6)];
  for (const [top, depth] of [
    [960, 0.3],
    [1330, 0.2],
    [1760, 0.08],
  ]) {
    hill(s, crest(s, top, top, 3), s.land, depth, { sun: W / 2 });
  }
  s.path('M0 1700H1440V1790H0Z', walk);
  s.path(
    strip(0.33, 962),
    s.fade([
      [0, lit(walk, 0.4)],
      [1, walk],
    ]),
  );
  s.path(strip(0.205, 975), lit(walk, 0.75));
  s.path(
    strip(0.19, 980),
    s.fade([
      [0, lit(pool, 0.75)],
      [0.4, lit(pool, 0.4)],
      [1, pool],
    ]),
  );
}

export default {
  name: 'India',
  seed: 19,
  sun: [470, 400],
  palette: {
    sky: '#7a8ff2',
    light: '#ffe2c4',
    haze: '#f7cfdc',
    stone: '#fdeee6',
    land: '#7fc860',
    leaf: '#1f8a5e',
    accent: '#f2a93c',
  },
  flower: MARIGOLD,
  leaf: { pairs: 7, size: 0.4, width: 0.3 },
  far(s) {
    hill(s, crest(s, 890, 880, 10), s.leaf, 0.75);
    hill(s, crest(s, 925, 925, 4), s.land, 0.4);
  },
  mark(s) {
    const park = [
      [60, 100],
      [120, 126],
      [190, 152],
      [250, 100],
      [300, 126],
      [420, 152],
    ];
    grove(
      s,
      0.3,
      park.flatMap(([x, high]) => [
        ['round', x, 900, high],
        ['round', W - x, 900, high],
      ]),
    );
    taj(s);
  },
  middle(s) {
    garden(s);
    const avenue = [
      [470, 1000, 100],
      [374, 1040, 145],
      [254, 1092, 200],
      [110, 1156, 270],
      [52, 1930, 740],
    ];
    for (const [x, y, high] of avenue) {
      const shadow = (at) => oval(at + high * 0.06, y - 2, high * 0.2, high * 0.03);
      s.path(shadow(x) + shadow(W - x), dim(s.land, 0.4), ' opacity=".5"');
      grove(s, 0.04, [
        ['cypress', x, y, high],
        ['cypress', W - x, y, -high],
      ]);
    }
    // Marigolds at the feet of the last two.
    const bed = [
      [-10, 1950, 90, 40],
      [90, 1962, 84, 32],
    ];
    s.add(
      heap(
        s,
        bed.flatMap(([x, ...rest]) => [
          [x, ...rest],
          [W - x, ...rest],
        ]),
        s.leaf,
      ),
    );
    for (const [x, y] of [
      [20, 1930],
      [74, 1944],
      [132, 1938],
      [170, 1966],
      [48, 1972],
      [108, 1976],
    ]) {
      s.add(blossom(x, y, 22, MARIGOLD), blossom(W - x, y, 22, MARIGOLD));
    }
    hill(s, crest(s, 2500, 2500), s.leaf, 0);
  },
};
