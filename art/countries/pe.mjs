import {
  blossom,
  cloud,
  crest,
  d,
  dim,
  from,
  H,
  hill,
  leaves,
  lit,
  mix,
  on,
  oval,
  series,
  shape,
  TREES,
  tuft,
} from './paint.mjs';

/** An overgrown horn of rock along [x, y] points; its summit is number `top`. */
function horn(s, pts, top, depth) {
  const c = s.air(s.leaf, depth);
  const mist = mix(c, s.haze, 0.85);
  const [x, y] = pts[top];
  const h = pts[0][1] - y;
  s.path(
    `${from(pts)}Z`,
    s.fade([
      [0, lit(c, 0.34)],
      [0.5, lit(c, 0.12)],
      [1, mist],
    ]),
  );
  const bends = [
    [0.12, 1],
    [0.02, 0.72],
    [0.07, 0.5],
    [0.01, 0.3],
    [0.04, 0.14],
    [0, 0],
  ];
  const ridge = bends.map(([k, up]) => [x + k * h, y + up * h]);
  s.path(
    `${from(pts.slice(top))}${on(ridge)}Z`,
    s.fade([
      [0, dim(c, 0.26)],
      [0.5, dim(c, 0.14)],
      [1, mist],
    ]),
  );
  // Bare ribs run down from the ridge.
  const ribs = (side) =>
    series(7, (_, t) => {
      const up = 0.1 + t * 0.62 + s.rnd(-0.02, 0.02);
      const at = x + h * (0.02 + side * (0.02 + up * 0.1));
      return [at, y + up * h, Math.PI / 2 - side * s.rnd(0.3, 0.5), h * s.rnd(0.16, 0.26), h * 0.035];
    });
  s.add(`<g opacity=".5">${leaves(ribs(-1), lit(c, 0.3), 0.3, 0)}${leaves(ribs(1), dim(c, 0.1), 0.2, 0.2)}</g>`);
}

/** Grass behind a dry stone wall; the wall follows the crest. */
function terrace(s, pts, high, depth, sun) {
  hill(s, pts, s.land, depth, { sun });
  const c = s.air(mix(s.stone, s.land, 0.1), depth);
  const line = (down) => pts.map(([x, y]) => [x, y + high * down]);
  const band = (top, foot) => `${from(line(top))}${on(line(foot).reverse())}Z`;
  s.path(
    band(0, 1),
    s.fade(
      [
        [0, lit(c, 0.3)],
        [0.5, c],
        [1, dim(c, 0.14)],
      ],
      [0, 0, 1, 0],
    ),
  );
  const joint = (i) => d`M${(i * 1.5 + s.rnd(-0.3, 0.3)) * high} 0h${high * 0.08}V${H}h${-high * 0.08}z`;
  const joints = series(Math.round(1070 / high), joint).join('');
  s.path(joints, dim(c, 0.2), `${s.clip(shape(band(0, 1), '#000'))} opacity=".5"`);
  s.path(band(0, 0.2), lit(c, 0.6));
  s.path(band(0.9, 1.25), dim(s.air(s.land, depth), 0.3), ' opacity=".35"');
}

/** Houses [x, y, width, thatch] of stone; most have lost their roof. */
function houses(s, list) {
  const c = s.stone;
  for (const [x, y, w, thatch] of list) {
    const h = w * 0.5;
    s.path(d`M${x + w * 0.5} ${y}v${-h}h${w * 0.8}v${h}z`, dim(c, 0.2));
    s.path(d`M${x} ${y}v${-h}l${w * 0.27} ${-h * 0.7}l${w * 0.27} ${h * 0.7}v${h}z`, lit(c, 0.45));
    const door = d`M${x + w * 0.2} ${y}l${w * 0.02} ${-h * 0.62}h${w * 0.12}l${w * 0.02} ${h * 0.62}z`;
    const pane = (k) => d`M${x + w * k} ${y - h * 0.36}v${-h * 0.3}h${w * 0.1}v${h * 0.3}z`;
    s.path(door + pane(0.7) + pane(1), dim(c, 0.62));
    if (!thatch) continue;
    const slope = d`M${x + w * 0.27} ${y - h * 1.8}h${w * 0.76}l${w * 0.34} ${h * 0.92}h${-w * 0.76}z`;
    s.path(slope, s.solid('#dba544', 0.4, 0.24));
    const verge = d`M${x - w * 0.06} ${y - h * 0.86}l${w * 0.33} ${-h * 0.94}h${w * 0.07}l${-w * 0.33} ${h * 0.94}z`;
    s.path(verge, '#f6cf7a');
  }
}

/** The city on its spur: terraces bend down on both sides, the square in the middle stays free. */
function city(s) {
  const streets = [
    [[400, 1], [480], [560, 1], [800], [880, 1]],
    [[350], [440, 1], [530], [820, 1], [920]],
    [[310, 1], [420], [870], [970, 1]],
    [[360, 1], [950, 1], [1060]],
    [],
  ];
  streets.forEach((places, i) => {
    const y = 836 + i * 30 + i * i * 3;
    const spur = series(8, (k) => [k * 230 - 80, y + (190 + i * 8) * ((k * 230 - 800) / 700) ** 2 + s.rnd(-4, 4)]);
    terrace(s, spur, 15 + i * 2, 0.34 - i * 0.03, i % 2 ? 1000 : 380);
    houses(
      s,
      places.map(([x, thatch]) => [x, y + 10 + 190 * ((x - 690) / 700) ** 2, 58 + i * 6, thatch]),
    );
  });
}

/** Looks to the left, under a striped blanket. */
function llama(s, x, y, h) {
  const wool = '#fff6e6';
  const body = [
    'M-31-94L-27-102-25-95-21-103-19-94C-16-88-16-72-12-60C0-62 14-62 24-58C32-60 34-52 30-46C32-36 28-30 27-24V0',
    'H20V-24L14-28H-6L-9-24V0H-16V-26C-24-36-26-50-26-66L-27-84-37-83C-40-87-37-92-31-94Z',
  ].join('');
  s.add(d`<g transform="translate(${x} ${y}) scale(${h / 100})">`);
  s.path('M-6-30V0H-1V-28ZM12-30V0H17V-28Z', dim(wool, 0.3));
  s.path(body, s.solid(wool, 0.5, 0.26));
  s.path('M-9-61C0-63 10-63 17-61L18-38H-9Z', s.solid(s.accent));
  s.path('M-9-56H17L17.4-51H-9ZM-9-46H17.8L18-42H-9Z', '#ffc93f');
  s.path(oval(-29, -89, 1.6), '#4a2f3a');
  s.add('</g>');
}

/** Puya, queen of the Andes: one tall spike of flowers over a ball of swords. */
function puya(s, x, y, h) {
  const bud = (i) => {
    const up = 20 + i * 2.1;
    const w = 8.5 * Math.min(1, (100 - up) / 26);
    const at = (((i * 3) % 7) / 3 - 1 + s.rnd(-0.2, 0.2)) * w;
    return blossom(at, s.rnd(-1.4, 1.4) - up, s.rnd(1.4, 2.4), { petals: 4, colour: '#fff6dc' });
  };
  const spike = TREES.cypress.draw(s, s.air(mix(s.leaf, s.land, 0.5), 0.05));
  s.add(d`<g transform="translate(${x} ${y}) scale(${h / 100})">`, spike, ...series(34, bud), '</g>');
  s.add(tuft(s, x, y, h * 0.44, s.air(s.leaf, 0.1)));
  s.add(tuft(s, x + h * 0.02, y + h * 0.08, h * 0.36, s.air(mix(s.leaf, s.land, 0.3), 0.1)));
}

export default {
  name: 'Peru',
  seed: 9,
  sun: [440, 410],
  palette: {
    sky: '#2f7fd6',
    light: '#fff3d2',
    haze: '#cfe8ee',
    stone: '#dcc6aa',
    land: '#a2c44a',
    leaf: '#1f7d58',
    accent: '#e2493f',
  },
  flower: { petals: 6, slim: 0.5, colour: '#f0426a', heart: '#ffd257' },
  leaf: { pairs: 10, size: 0.26, width: 0.3 },
  far(s) {
    const ridge = [
      [-80, 700],
      [120, 640],
      [300, 700],
      [460, 800],
      [700, 860],
      [1000, 780],
      [1200, 600],
      [1330, 560],
    ];
    hill(s, [...ridge, [1530, 660]], s.leaf, 0.95);
    horn(
      s,
      [
        [200, 1000],
        [330, 860],
        [420, 740],
        [478, 660],
        [520, 630],
        [566, 668],
        [620, 760],
        [760, 1000],
      ],
      4,
      0.5,
    );
    const left = [
      [380, 1000],
      [520, 880],
      [600, 760],
      [650, 650],
      [690, 540],
      [738, 440],
      [776, 372],
      [812, 348],
    ];
    const right = [
      [850, 368],
      [884, 436],
      [912, 520],
      [962, 610],
      [1000, 700],
      [1080, 800],
      [1180, 890],
      [1320, 1000],
    ];
    horn(s, [...left, ...right], 7, 0.24);
    cloud(s, 980, 900, 420);
    cloud(s, 150, 900, 380);
  },
  mark(s) {
    city(s);
    llama(s, 1170, 1135, 180);
  },
  middle(s) {
    terrace(s, crest(s, 1180, 1210), 30, 0.2, 1000);
    terrace(s, crest(s, 1420, 1350), 34, 0.16, 300);
    terrace(s, crest(s, 1640, 1760), 40, 0.1, 1000);
    puya(s, 60, 2130, 980);
    puya(s, 1385, 2110, 860);
    terrace(s, crest(s, 2080, 2000), 48, 0.05, 400);
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
