import { crest, d, dim, hill, lit, mix, oval, peak, series, tuft } from './paint.mjs';

const GOLD = '#ffd02e';

function monument(s, x = 720, y = 930) {
  const c = s.stone;
  s.add(d`<g transform="translate(${x} ${y})">`);
  // Heights are counted from the ground.
  const slab = (half, top, foot) => {
    s.path(d`M${-half} ${-foot}V${-top}H${half}V${-foot}Z`, s.solid(c, 0.4, 0.4));
    s.path(d`M${-half - 6} ${9 - top}v-12h${2 * half + 12}v12z`, s.solid(lit(c, 0.4), 0.4, 0.2));
  };
  slab(350, 22, -14);
  slab(290, 46, 22);
  slab(230, 70, 46);
  // The tower stands between four corner pillars, in their shade.
  s.path('M-104 -70L-66 -424H66L104 -70Z', s.solid(dim(c, 0.26), 0.1, 0.2));
  s.path(series(15, (i) => d`M-70 ${-92 - i * 22}h140v-3h-140z`).join(''), dim(c, 0.5), ' opacity=".4"');
  s.path('M-30 -70V-134A30 30 0 0 1 30 -134V-70Z', dim(c, 0.7));
  s.path('M-128 -70L-91 -372H-34L-56 -70Z', s.solid(c, 0.5, 0.14));
  s.path('M128 -70L91 -372H34L56 -70Z', s.solid(dim(c, 0.12), 0.2, 0.4));
  for (const left of [-97, 29]) s.path(d`M${left} -366h68v-14h-68z`, s.solid(lit(c, 0.3), 0.4, 0.2));
  slab(78, 436, 420);
  slab(52, 456, 436);
  // The globe, with the equator around it.
  const ocean = [
    [0, '#e9fbff'],
    [0.35, lit(s.sky, 0.4)],
    [0.8, dim(s.sky, 0.1)],
    [1, dim(s.sky, 0.4)],
  ];
  s.path(oval(0, -522, 72), s.glow(ocean, -26, -550, 115));
  const continents = [
    'M-52 -552Q-34 -580 -8 -578Q-14 -562 -26 -556Q-22 -544 -32 -536Q-46 -536 -52 -552Z',
    'M-22 -528Q0 -534 10 -518Q4 -498 -8 -480Q-18 -492 -18 -508Q-26 -516 -22 -528Z',
    'M26 -564Q48 -558 56 -534Q40 -532 34 -544Q22 -550 26 -564Z',
  ];
  s.path(continents.join(''), s.solid(mix(s.land, s.leaf, 0.2), 0.4, 0.2));
  s.path('M-72 -529Q0 -503 72 -529V-519Q0 -493 -72 -519Z', GOLD);
  s.add('</g>');
}

/** The equator, drawn from the foot of the monument right up to the viewer. */
function equator(s, clip, top, foot) {
  const strip = (share) => {
    const [a, b] = [top, foot].map((y) => (16 + (y - 930) * 0.085) * share);
    return d`M${720 - a} ${top}h${2 * a}L${720 + b} ${foot}h${-2 * b}Z`;
  };
  s.path(strip(1), lit(s.stone, 0.6), clip);
  s.path(strip(0.86), lit(s.stone, 0.2), clip);
  s.path(strip(0.28), GOLD, clip);
}

export default {
  name: 'Ecuador',
  seed: 11496,
  sun: [400, 400],
  palette: {
    sky: '#3a8cec',
    light: '#ffefd0',
    haze: '#cfe0f6',
    stone: '#dcae88',
    land: '#9ac943',
    leaf: '#2d8450',
    accent: '#ee7f86',
  },
  flower: { petals: 8, colour: '#ff8a2a', heart: '#b5342e' },
  leaf: { pairs: 9, size: 0.3, width: 0.3 },
  far(s) {
    peak(s, 1090, 960, 940, 430, 0.5, {});
    peak(s, 180, 960, 700, 280, 0.66, { rough: 0.03 });
    hill(s, crest(s, 880, 860, 24), s.leaf, 0.66);
    const lawn = hill(
      s,
      [
        [-80, 985],
        [200, 955],
        [500, 935],
        [800, 930],
        [1100, 940],
        [1530, 985],
      ],
      s.land,
      0.4,
    );
    equator(s, lawn, 930, 1200);
  },
  mark: (s) => monument(s),
  middle(s) {
    const wheat = mix(s.land, '#ffc93a', 0.75);
    const one = hill(s, crest(s, 1060, 1110), s.land, 0.34, { sun: 300 });
    equator(s, one, 1040, 1500);
    const two = hill(s, crest(s, 1400, 1200), wheat, 0.24, { sun: 1000 });
    equator(s, two, 1200, 1900);
    const three = hill(s, crest(s, 1600, 1760), s.accent, 0.14, { sun: 300 });
    equator(s, three, 1600, 2200);
    const agave = mix(s.leaf, s.sky, 0.2);
    s.add(tuft(s, 10, 2290, 700, agave), tuft(s, 1430, 2180, 640, agave));
    const four = hill(s, crest(s, 2150, 2000), s.land, 0.04, { sun: 900 });
    equator(s, four, 1980, 2700);
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
