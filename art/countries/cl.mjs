import { crest, d, dim, hill, lit, oval, road, series, tuft, water } from './paint.mjs';

/** A moai 100 high that looks left, into the sun: its face is bright, its side in shade. */
function moai(s, x, y, size, { depth = 0, topknot } = {}) {
  const [c, red] = [s.stone, s.accent].map((colour) => s.air(colour, depth));
  const [shade, deep, bright] = [dim(c, 0.28), dim(c, 0.55), lit(c, 0.5)];
  s.add(d`<g transform="translate(${x} ${y}) scale(${size / 100})">`);
  // Body and arms, and the shadow that the chin throws.
  s.path('M-24 0C-28-12-28-26-20-33L18-36C27-32 30-16 28 0Z', s.solid(c, 0.3, 0.45));
  s.path('M9 0C13-12 14-24 18-36 27-32 30-16 28 0ZM-18 0C-19-10-18-20-14-28-12-20-13-10-12 0Z', shade);
  s.path('M-17-35L15-40C17-30 9-26-2-26-11-26-17-30-17-35Z', deep);
  // The side of the head with its long ear.
  s.path(
    'M5-98L17-94C20-82 20-58 16-41L3-32Z',
    s.fade(
      [
        [0, shade],
        [1, dim(c, 0.42)],
      ],
      [0, 0, 1, 0],
    ),
  );
  s.path('M12-81C16-81 17-73 16-62 16-51 13-42 11-43 9-54 9-74 12-81Z', dim(c, 0.1));
  // The face: eyes deep under the brow, a long nose, lips that keep a secret.
  s.path('M-17-96Q-6-101 7-98C9-84 10-58 9-44L5-33Q-8-29-17-34C-20-48-20-60-18-72Z', s.solid(c, 0.4, 0.1));
  s.path('M-18-80H9.5L9-73Q2-66-3-72L-9-72Q-14-67-18-73Z', deep);
  s.path('M-20-84Q-6-90 11-86L10-78Q-4-81-19-77Z', s.solid(lit(c, 0.24), 0.4, 0.1));
  s.path('M-8-83H-3C-1-73 2-61 3-54Q-1-50-5-52ZM-17-43Q-6-44 5-43L3-40Q-6-39-15-40Z', shade);
  s.path('M-9-83H-4C-4-70-3-62-4-52Q-12-49-14-54C-11-64-9-75-9-83ZM-17-43Q-12-47-6-46 1-47 5-43-6-42-17-43Z', bright);
  if (topknot) {
    s.path('M-18-95V-113H13V-95Q-3-88-18-95Z', s.solid(red));
    s.path(oval(-2.5, -113, 15.5, 4), lit(red, 0.4));
  }
  s.add('</g>');
}

function row(s) {
  // The platform of fitted stones runs towards the viewer.
  const joint = (t) => [255 + 980 * t * t, 914 + 27 * t * t];
  s.path('M255 914L1235 941V1000L255 936Z', s.solid(s.stone, 0.34, 0.34));
  const joints = series(14, (_i, t) => d`M${joint(t)[0]} ${joint(t)[1]}l${3 + t * 3} ${24 + t * 34}h${-2 - t * 2}z`);
  s.path(joints.join(''), dim(s.stone, 0.4), ' opacity=".6"');
  s.path('M255 914L300 905L1190 918L1235 941Z', lit(s.stone, 0.55));
  const statues = [
    [340, 914, 240],
    [445, 917, 290],
    [578, 921, 345],
    [748, 927, 430],
    [970, 934, 545],
  ];
  for (const [i, [x, y, size]] of statues.entries()) moai(s, x, y, size, { depth: 0.44 - i * 0.11, topknot: i === 2 });
}

export default {
  name: 'Chile',
  seed: 6,
  sun: [430, 400],
  palette: {
    sky: '#2487ee',
    light: '#fff0cf',
    haze: '#c0def8',
    stone: '#c09a84',
    land: '#b4c644',
    leaf: '#2d8158',
    accent: '#cf5540',
  },
  flower: { colour: '#f53f5f', heart: '#ffd257' },
  leaf: { pairs: 9, size: 0.34, width: 0.2 },
  far(s) {
    water(s, 850, { glints: 24, sun: 440 });
    hill(
      s,
      [
        [-80, 960],
        [200, 940],
        [500, 925],
        [800, 930],
        [1100, 940],
        [1530, 960],
      ],
      s.land,
      0.4,
    );
  },
  mark(s) {
    row(s);
    const grass = [
      [250, 950, 60],
      [300, 960, 44],
      [1180, 1010, 80],
      [1245, 1005, 110],
      [1130, 1012, 50],
    ];
    for (const [x, y, size] of grass) s.add(tuft(s, x, y, size, s.air(s.leaf, 0.2)));
  },
  middle(s) {
    // On the slopes the statues stand buried up to their shoulders.
    hill(s, crest(s, 1060, 1110), s.land, 0.32, { sun: 300 });
    hill(s, crest(s, 1370, 1220), s.land, 0.24, { sun: 1000 });
    moai(s, 130, 1830, 560, { depth: 0.16 });
    hill(s, crest(s, 1640, 1760), s.land, 0.14, { sun: 300 });
    moai(s, 1300, 2400, 860, { depth: 0.06 });
    const front = hill(s, crest(s, 2090, 2130), s.land, 0.04, { sun: 900 });
    road(
      s,
      front,
      [
        [500, 2080, 40],
        [560, 2180, 70],
        [800, 2330, 130],
        [760, 2600, 240],
      ],
      '#e09a66',
    );
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
