import { crest, d, dim, grove, heap, hill, lit, mix, water } from './paint.mjs';

/** Courses of stone over a front corner and the far ends of its two faces, each [x, y]. */
function pyramid(s, corner, left, right, h, courses, depth = 0) {
  const c = s.air(s.stone, depth);
  const top = [corner[0] * 0.3 + (left[0] + right[0]) * 0.35, corner[1] - h];
  const rise = h / courses;
  const faces = { sunny: '', shady: '', bright: '', dull: '' };
  for (let i = 0; i < courses; i++) {
    const [l, f, r] = [left, corner, right].map((p) => p.map((v, k) => v + ((top[k] - v) * i) / courses));
    const strip = ([x0, y0], [x1, y1], low, high) =>
      d`M${x0} ${y0 - low * rise}V${y0 - high * rise}L${x1} ${y1 - high * rise}V${y1 - low * rise}Z`;
    faces.sunny += strip(l, f, 0, 1.2);
    faces.shady += strip(f, r, 0, 1.2);
    faces.bright += strip(l, f, 0.78, 1);
    faces.dull += strip(f, r, 0.78, 1);
  }
  s.path(
    faces.sunny,
    s.fade(
      [
        [0, lit(c, 0.2)],
        [0.6, lit(c, 0.42)],
        [1, lit(c, 0.3)],
      ],
      [0, 0, 1, 0],
    ),
  );
  s.path(faces.bright, lit(c, 0.75), ' opacity=".6"');
  s.path(
    faces.shady,
    s.fade(
      [
        [0, dim(c, 0.22)],
        [1, dim(c, 0.4)],
      ],
      [0, 0, 1, 0],
    ),
  );
  s.path(faces.dull, lit(c, 0.1), ' opacity=".3"');
}

function camel(s, x, y) {
  const body = [
    'M12 -38C8 -52 14 -60 24 -62C32 -64 34 -82 44 -82C54 -82 56 -63 64 -62C74 -61 82 -66 84 -76L87 -90',
    'C89 -97 96 -97 100 -94L112 -89Q113 -83 108 -82L98 -82C96 -64 92 -42 74 -38Q44 -32 12 -38Z',
  ].join('');
  s.add(d`<g transform="translate(${x} ${y}) scale(.78)">`);
  s.path('M12 0L16 -44H25L18 0ZM27 0L23 -44H32V0ZM64 0L60 -44H70V0ZM78 0L68 -44H77L84 0Z', dim(s.stone, 0.5));
  s.path(body, s.solid(dim(s.stone, 0.2)));
  s.path('M30 -64C35 -70 36 -82 44 -82S54 -68 58 -63L60 -44H30Z', s.accent);
  s.add('</g>');
}

/** A dune: the wind has drawn a sharp ridge from [x, y] on its crest, with the shade behind. */
function dune(s, pts, depth, [x, y], sun) {
  const clip = hill(s, pts, s.land, depth, { sun });
  const c = s.air(mix(s.land, '#d9693f', 0.42), depth);
  const lee = d`M${x} ${y - 40}C${x + 60} ${y + 120} ${x - 190} ${y + 170} ${x - 60} ${y + 420}H1540V${y - 60}Z`;
  s.path(
    lee,
    s.fade(
      [
        [0, c, 0.75],
        [0.5, c, 0.4],
        [1, c, 0],
      ],
      [0, y, 0, y + 400],
    ),
    clip,
  );
}

export default {
  name: 'Egypt',
  seed: 13,
  sun: [410, 400],
  palette: {
    sky: '#3a92ec',
    light: '#ffe4bc',
    haze: '#f8dccf',
    stone: '#f0b766',
    land: '#f9c765',
    leaf: '#2f9460',
    accent: '#e5484d',
  },
  flower: { petals: 10, slim: 0.3, colour: '#7f8df5', heart: '#ffd23f' },
  leaf: { pairs: 12, size: 0.4, width: 0.12, open: 0.5 },
  far(s) {
    hill(s, crest(s, 880, 860, 16), s.land, 0.8);
    hill(s, crest(s, 930, 920, 12), s.land, 0.5);
  },
  mark(s) {
    pyramid(s, [1030, 930], [830, 915], [1210, 905], 290, 24, 0.4);
    pyramid(s, [320, 930], [190, 920], [420, 912], 170, 16, 0.45);
    pyramid(s, [760, 985], [262, 950], [1100, 930], 590, 40);
    // Sand has drifted against the foot.
    const drift = [
      [-80, 985],
      [200, 962],
      [420, 955],
      [640, 972],
      [830, 965],
      [1080, 938],
      [1300, 950],
      [1530, 985],
    ];
    hill(s, drift, s.land, 0.35);
    for (const [x, y] of [
      [870, 1022],
      [990, 1015],
      [1110, 1006],
    ])
      camel(s, x, y);
  },
  middle(s) {
    dune(s, crest(s, 1030, 1080), 0.3, [420, 1040], 200);
    dune(s, crest(s, 1420, 1250), 0.2, [1040, 1280], 800);
    dune(s, crest(s, 1610, 1790), 0.1, [420, 1650], 200);
    // The Nile and its green bank.
    hill(s, crest(s, 2010, 1960), '#a5cf5a', 0.05, { shore: 2090, sun: 900 });
    const palms = [
      [150, 2060, 520],
      [20, 2080, 700],
      [1300, 2040, -500],
      [1430, 2070, -680],
    ];
    grove(
      s,
      0.03,
      palms.map((palm) => ['palm', ...palm]),
    );
    s.add(
      heap(
        s,
        palms.map(([x, y, high]) => [x, y, Math.abs(high) * 0.15, Math.abs(high) * 0.03]),
        s.leaf,
      ),
    );
    water(s, 2090, { bank: mix(s.land, s.leaf, 0.5) });
    hill(s, crest(s, 2460, 2600), s.leaf, 0);
  },
};
