import {
  crest,
  d,
  dim,
  from,
  grove,
  heap,
  hill,
  leaves,
  lit,
  mix,
  on,
  oval,
  series,
  shape,
  straight,
  water,
} from './paint.mjs';

function lionRock(s) {
  const c = s.stone;
  const left = [
    [296, 1000],
    [376, 908],
    [394, 880],
    [398, 790],
    [382, 742],
    [390, 640],
    [364, 596],
    [356, 486],
  ];
  const top = [
    [372, 442],
    [418, 424],
    [612, 424],
    [716, 410],
    [830, 398],
    [956, 390],
    [1030, 398],
    [1060, 428],
  ];
  const right = [
    [1064, 520],
    [1040, 566],
    [1042, 690],
    [1078, 736],
    [1084, 846],
    [1116, 896],
    [1210, 1000],
  ];
  const outline = `${from([...left, ...top, ...right])}Z`;
  // The king's palace and gardens lie on the flat top.
  const garden = [
    [446, 424, 46, 22],
    [530, 412, 54, 24],
    [860, 390, 56, 26],
    [944, 386, 52, 26],
    [1016, 412, 34, 22],
  ];
  s.add(heap(s, garden, s.air(s.leaf, 0.12), { bump: 0.5 }));
  for (const [x, w, y] of [
    [612, 190, 420],
    [640, 134, 396],
    [668, 78, 374],
  ]) {
    s.path(d`M${x} ${y + 20}v-42h${w}v42z`, s.solid(mix(c, s.light, 0.26), 0.5, 0.34));
    s.path(d`M${x - 4} ${y - 26}h${w + 8}v7h${-w - 8}z`, lit(c, 0.7));
  }
  s.path(
    outline,
    s.fade(
      [
        [0, lit(c, 0.5)],
        [0.5, lit(c, 0.1)],
        [1, dim(c, 0.14)],
      ],
      [0, 0, 1, 0],
    ),
  );
  s.add(`<g${s.clip(shape(outline, '#000'))}>`);
  // The face that turns away from the sun.
  const ridge = [
    [868, 380],
    [850, 470],
    [884, 560],
    [846, 660],
    [880, 770],
    [850, 880],
    [890, 1010],
  ];
  s.path(
    `${from(ridge)}H1220V380Z`,
    s.fade(
      [
        [0, dim(c, 0.26)],
        [1, dim(c, 0.44)],
      ],
      [840, 0, 1120, 0],
    ),
  );
  // Rain has drawn streaks down from the top.
  const streaks = series(15, (_, t) => {
    const length = s.rnd(260, 620);
    const x = 390 + t * 670 + s.rnd(-14, 14);
    return [x, 420 - length * 0.4, Math.PI / 2 + s.rnd(-0.03, 0.03), length, s.rnd(24, 60)];
  });
  s.add(`<g opacity=".3">${leaves(streaks, dim(c, 0.44), 0.06, 0.2)}</g>`);
  // Under a bulge the polished wall guards the way up.
  const line = (down) =>
    [
      [340, 716],
      [480, 704],
      [620, 712],
      [760, 694],
      [866, 700],
    ].map(([x, y]) => [x, y + down]);
  const strip = (a, b) => `${from(line(a))}${on(line(b).reverse())}Z`;
  s.path(strip(-46, 0) + strip(30, 42), dim(c, 0.5), ' opacity=".38"');
  s.path(strip(0, 30), lit(mix(c, '#ffd98a', 0.6), 0.3));
  s.add('</g>');

  // Two paws are left of the lion; the stairs climb between them.
  const [x, y] = [640, 884];
  s.path(d`M${x - 176} ${y + 40}l18 -96h316l18 96z`, s.solid(dim(c, 0.06), 0.3, 0.4));
  s.path(d`M${x - 30} ${y}l10 -180h40l10 180z`, s.solid(lit(c, 0.7)));
  const step = (i) => d`M${x - 28 + i * 0.6} ${y - 6 - i * 11}h${56 - i * 1.2}v4.5h${i * 1.2 - 56}z`;
  s.path(series(16, step).join(''), dim(c, 0.3));
  for (const paw of [x - 104, x + 104]) {
    const fur = s.solid(lit(c, 0.2), 0.5, 0.42);
    s.path(d`M${paw - 74} ${y + 8}c-8 -68 14 -112 74 -114s82 46 74 114z`, fur);
    for (const toe of [paw - 48, paw + 48, paw]) {
      s.path(oval(toe + 3, y - 16, 29, 36), dim(c, 0.3), ' opacity=".5"');
      s.path(oval(toe, y - 16, 27, 34), s.solid(lit(c, 0.42), 0.6, 0.34));
      s.path(d`M${toe - 10} ${y - 14}q10 -12 20 0q-2 18 -10 28q-8 -10 -10 -28z`, '#fff3de');
    }
  }
}

/** The king's water garden: between ponds the way runs straight to the rock. */
function garden(s, x) {
  const at = (u, y) => [x + u * (y - 900), y];
  const plot = (u, v, a, b) => `${from([at(u, a), at(v, a), at(v, b), at(u, b)], straight)}Z`;
  s.path(plot(-0.16, 0.16, 1006, 1400), '#fbe0ba');
  const rim = ` stroke="${lit(mix(s.stone, s.light, 0.5), 0.5)}" stroke-width="9" stroke-linejoin="round"`;
  const ponds = [
    [1034, 1080],
    [1112, 1190],
  ].map(([a, b]) => plot(-1.5, -0.34, a, b) + plot(0.34, 1.5, a, b));
  s.path(
    ponds.join(''),
    s.fade([
      [0, '#bfe0f4'],
      [1, '#6ab8e6'],
    ]),
    rim,
  );
}

/** What is drawn 100 high and stands at 0 0; a negative height mirrors it. */
const stand = (x, y, h) => d`<g transform="translate(${x} ${y}) scale(${h / 100} ${Math.abs(h) / 100})">`;

function elephant(s, x, y, h) {
  const c = '#a79cc0';
  const body = [
    'M42-44C44-62 34-80 14-85C0-88-8-84-15-87C-24-94-38-90-43-78C-48-64-50-52-51-38C-52-28-52-20-57-15L-53-10',
    'C-46-14-45-24-44-34C-43-44-41-50-37-53C-33-50-29-46-25-44C-24-30-25-14-25 0H-12C-12-10-11-22-9-31',
    'C0-28 10-28 18-31C20-20 21-10 21 0H34C34-12 36-26 39-34Z',
  ].join('');
  s.add(stand(x, y, h));
  s.path('M-8-34L-10 0H1L3-32ZM10-34L9 0H19L24-30ZM41-56C47-46 45-36 46-26L43-27C42-36 42-44 39-50Z', dim(c, 0.36));
  s.path(
    body,
    s.fade([
      [0, lit(c, 0.4)],
      [0.6, c],
      [1, dim(c, 0.2)],
    ]),
  );
  s.path('M-20-82C-10-86-2-78-4-68C-5-58-10-50-16-48C-22-52-26-62-26-70C-26-76-24-80-20-82Z', s.solid(dim(c, 0.08)));
  s.path('M-39-52C-42-44-47-40-52-40C-48-44-45-48-43-54Z', '#fff6e2');
  s.path(oval(-33.5, -70, 1.7), '#3d3050');
  s.add('</g>');
}

/** Air roots hang from its wide crown. */
function banyan(s, x, y, h) {
  const c = s.air(mix(s.leaf, s.land, 0.2), 0.04);
  const root = (_, t) => [t * 62 - 30, s.rnd(-60, -52), Math.PI / 2 + s.rnd(-0.05, 0.05), s.rnd(16, 50), 2];
  const crown = [
    [-24, -62, 20, 11],
    [24, -60, 22, 11],
    [0, -70, 26, 14],
    [-10, -84, 18, 11],
    [14, -82, 18, 11],
  ];
  s.add(stand(x, y, h));
  s.path('M-14 0C-8-14-10-34-12-52H14C10-34 10-14 18 0Z', s.solid('#9a7064', 0.3, 0.4));
  s.add(leaves(series(15, root), '#a87c68', 0.3, 0.1), heap(s, crown, c, { bump: 0.4 }), '</g>');
}

/** A belt of jungle. */
function jungle(s, depth, y, count) {
  const trees = series(count, (_, t) => [t * 1480 - 20, y - 50 * (t * 2 - 1) ** 2, s.rnd(42, 63), s.rnd(29, 55)]);
  s.add(heap(s, trees, s.air(s.leaf, depth), { bump: 0.4 }));
}

export default {
  name: 'Sri Lanka',
  seed: 16,
  sun: [230, 420],
  palette: {
    sky: '#8a86f0',
    light: '#ffe2c4',
    haze: '#f6cfe0',
    stone: '#e08a58',
    land: '#7cc552',
    leaf: '#197a56',
    accent: '#c9583a',
  },
  flower: { petals: 12, slim: 0.4, colour: '#8f7cf5', heart: '#ffd23f' },
  leaf: { size: 0.3, width: 0.4 },
  far(s) {
    hill(s, crest(s, 850, 880, 20), s.leaf, 0.85);
    hill(s, crest(s, 930, 920, 10), s.leaf, 0.5);
  },
  mark(s) {
    lionRock(s);
    grove(s, 0.34, [
      ['palm', 180, 960, 250],
      ['palm', 300, 960, -180],
      ['palm', 1190, 960, 210],
      ['palm', 1310, 960, -270],
    ]);
    jungle(s, 0.34, 960, 15);
    jungle(s, 0.24, 988, 12);
    hill(s, crest(s, 1000, 1000, 5), s.land, 0.26, { sun: 300 });
    garden(s, 640);
    elephant(s, 1130, 1105, 190);
    elephant(s, 1270, 1112, 112);
  },
  middle(s) {
    hill(s, crest(s, 1230, 1200), s.land, 0.2, { sun: 1000 });
    hill(s, crest(s, 1400, 1480), mix(s.land, s.leaf, 0.3), 0.2, { sun: 300 });
    hill(s, crest(s, 1760, 1640), s.land, 0.12, { sun: 1000 });
    banyan(s, -60, 2160, 1000);
    banyan(s, 1500, 2160, -920);
    const bank = mix(s.land, s.leaf, 0.3);
    hill(s, crest(s, 1970, 1990), bank, 0.08, { shore: 2060, sun: 900 });
    water(s, 2060, { colour: mix(s.sky, '#3cc0d8', 0.55), bank });
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
