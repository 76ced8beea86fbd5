import { crest, d, dim, from, grove, H, heap, hill, lit, mix, on, series, water } from './paint.mjs';

/** A granite dome between its two flanks, each from the foot up; rain has streaked the rock from top to bottom. */
function dome(s, left, right, colour) {
  s.path(`${from([...left, ...right.toReversed()])}Z`, s.solid(colour, 0.44, 0.42));
  const at = (k, up) => {
    const i = Math.min(left.length - 2, Math.floor(up * (left.length - 1)));
    const t = up * (left.length - 1) - i;
    const [l, r] = [left, right].map((side) => [0, 1].map((v) => side[i][v] + (side[i + 1][v] - side[i][v]) * t));
    return [l[0] + (r[0] - l[0]) * k, l[1] + (r[1] - l[1]) * k];
  };
  const streaks = series(13, (i) => {
    const [top, end, w] = [s.rnd(0.7, 0.97), s.rnd(0.05, 0.45), s.rnd(0.018, 0.04)];
    const k = 0.07 + i * 0.066;
    const line = (wide) => series(7, (_, t) => at(k + wide * Math.sin(t * Math.PI), top + (end - top) * t));
    return `${from(line(0))}${on(line(w).toReversed())}Z`;
  });
  s.path(streaks.filter((_, i) => i % 2 === 0).join(''), lit(colour, 0.8), ' opacity=".36"');
  s.path(streaks.filter((_, i) => i % 2).join(''), dim(colour, 0.5), ' opacity=".22"');
}

function sugarloaf(s) {
  const low = s.air(mix(s.stone, s.leaf, 0.55), 0.2);
  dome(
    s,
    [
      [780, 960],
      [800, 850],
      [860, 770],
      [950, 715],
    ],
    [
      [1260, 960],
      [1190, 850],
      [1120, 765],
      [1050, 712],
    ],
    low,
  );
  const left = [
    [306, 960],
    [332, 850],
    [358, 740],
    [392, 630],
    [436, 525],
    [500, 430],
    [590, 366],
  ];
  const right = [
    [862, 960],
    [838, 850],
    [824, 740],
    [810, 630],
    [788, 525],
    [744, 428],
    [670, 366],
  ];
  dome(s, left, right, s.stone);
  // The cable car swings from summit to summit.
  const rope = (t) => [690 + 300 * t, 374 + 338 * t + 56 * Math.sin(t * Math.PI)];
  s.path(from(series(9, (_, t) => rope(t))), 'none', ` stroke="${dim(s.stone, 0.5)}" stroke-width="3"`);
  for (const [x, y] of [rope(0.36), rope(0.72)]) {
    s.path(d`M${x - 2} ${y}h4v16h-4z`, dim(s.stone, 0.6));
    s.path(d`M${x - 27} ${y + 14}h54q7 0 6 8l-5 24q-1 7 -9 7h-38q-8 0 -9 -7l-5 -24q-1 -8 6 -8z`, s.solid(s.accent));
    s.path([-22, -6.5, 9].map((at) => d`M${x + at} ${y + 21}h13v15h-13z`).join(''), '#e8f7ff');
  }
}

/** A sailing boat, 100 high before `k`. */
function boat(s, x, y, k) {
  const place = d` transform="translate(${x} ${y}) scale(${k / 100})"`;
  s.path('M0 -6V-100Q50 -40 42 -6ZM-6 -6V-80L-32 -6Z', '#fff', place);
  s.path('M-40 0H50L34 13H-26Z', s.solid(s.accent), place);
}

/** Copacabana's pavement: waves of stone that grow towards the viewer. */
function promenade(s, pts) {
  const clip = hill(s, pts, '#fbeed2', 0.02, { sun: 500 });
  let path = '';
  for (let y = 2100, h = 17; y < 2600; y += h * 2.1, h *= 1.32) {
    const wave = series(41, (i) => [700 + (i - 20) * (32 + h * 0.4), y + Math.cos((i * Math.PI) / 4) * h * 0.85]);
    path += `${from(wave)}${on(wave.map(([x, v]) => [x, v + h]).toReversed())}Z`;
  }
  s.path(path, mix(s.sky, '#5b6f95', 0.6), ` opacity=".42"${clip}`);
}

export default {
  name: 'Brazil',
  seed: 14,
  sun: [900, 410],
  palette: {
    sky: '#1f93f0',
    light: '#fff0cb',
    haze: '#c0e2f6',
    stone: '#d0a48c',
    land: '#6cc644',
    leaf: '#15955a',
    accent: '#ffc82e',
  },
  flower: { colour: '#ffc21f', heart: '#e4572e' },
  leaf: { pairs: 5, size: 0.5, width: 0.34, open: 0.7 },
  far(s) {
    hill(s, crest(s, 850, 800, 34), mix(s.leaf, s.sky, 0.4), 0.85);
    hill(s, crest(s, 900, 870, 24), s.leaf, 0.65);
    water(s, 950, { glints: 22, sun: 880, depth: 400 });
  },
  mark(s) {
    sugarloaf(s);
    const jungle = series(17, (i) => [270 + i * 62, 936 - Math.abs(Math.sin(i * 1.1)) * 30, 56, 44 + (i % 3) * 8]);
    s.add(`<g${s.clip('<path d="M0 0H1440V962H0Z"/>')}>${heap(s, jungle, s.air(s.leaf, 0.12))}</g>`);
    grove(
      s,
      0.1,
      [
        [330, 150],
        [372, -110],
        [1120, 130],
        [1190, -160],
      ].map(([x, high]) => ['palm', x, 958, high]),
    );
    for (const [x, y, k] of [
      [420, 1000, 62],
      [1010, 1012, 70],
      [1130, 985, 46],
    ])
      boat(s, x, y, k);
  },
  middle(s) {
    // The bay bends into a beach.
    const cove = [
      [-80, 1180],
      [180, 1270],
      [480, 1345],
      [800, 1360],
      [1100, 1310],
      [1530, 1150],
    ];
    for (const [up, alpha] of [
      [46, 0.25],
      [18, 0.8],
    ]) {
      s.path(`${from(cove.map(([x, y]) => [x, y - up]))}V${H}H-80Z`, '#fff', ` opacity="${alpha}"`);
    }
    hill(s, cove, '#fde3a6', 0.05, { sun: 900 });
    hill(s, crest(s, 1390, 1560), s.land, 0.2, { sun: 300 });
    hill(s, crest(s, 1810, 1700), s.land, 0.1, { sun: 1000 });
    grove(s, 0.02, [
      ['bloom', -70, 2140, 900],
      ['bloom', 1500, 2120, -860],
    ]);
    promenade(s, crest(s, 2080, 2040));
    hill(s, crest(s, 2460, 2600), s.leaf, 0);
  },
};
