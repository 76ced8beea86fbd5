import { crest, d, dim, from, grove, H, hill, mix, openings, series, water } from './paint.mjs';

function lighthouse(s, x = 690, y = 925) {
  const top = 430;
  const red = s.solid(s.accent, 0.4);
  const half = (up) => 66 - 26 * up;
  const belt = (a, b) => {
    const edge = (up, sign) => d`${x + sign * half(up)} ${y - (y - top) * up}`;
    const sag = (up, sign) => d`q${sign * half(up)} ${13 * (1 - up)} ${sign * half(up) * 2} 0`;
    return `M${edge(a, -1)}L${edge(b, -1)}${sag(b, 1)}L${edge(a, 1)}${sag(a, -1)}Z`;
  };
  s.path(
    belt(0, 1),
    s.fade(
      [
        [0, '#fff'],
        [0.45, '#fff'],
        [1, mix('#93a6dd', s.haze, 0.35)],
      ],
      [0, 0, 1, 0],
    ),
  );
  s.path(series(4, (i) => belt(0.03 + i * 0.25, 0.155 + i * 0.25)).join(''), red);
  openings(
    s,
    [
      [x, y - 105],
      [x, y - 350],
    ],
    20,
    36,
    dim(s.accent, 0.6),
  );
  // Lamp room, gallery and cap.
  s.path(
    d`M${x - 32} ${top - 14}h64v-58h-64z`,
    s.fade(
      [
        [0, '#fffbe0'],
        [0.5, '#ffe07a'],
        [1, '#f3a93f'],
      ],
      [0, 0, 1, 0],
    ),
  );
  const bars = [-34, -3, 28].map((at) => d`M${x + at} ${top - 14}h6v-58h-6z`).join('');
  const rail = d`M${x - 60} ${top + 2}h120v-16h-120zM${x - 60} ${top - 14}h4v-26h112v26h4v-30h-120z`;
  s.path(bars + rail, dim(s.accent, 0.35));
  s.path(d`M${x - 46} ${top - 68}c6 -44 86 -44 92 0zM${x - 4} ${top - 98}h8v-30h-8z`, red);
  // The keeper's cottage.
  const hx = x + 150;
  s.path(d`M${hx - 84} ${y + 8}v-92h168v92z`, s.solid(mix(s.accent, '#ffd9e2', 0.72)));
  s.path(d`M${hx - 100} ${y - 78}l42 -62h116l42 62z`, s.solid(mix(s.sky, '#ffffff', 0.25), 0.5));
  s.path(d`M${hx - 16} ${y + 8}v-60h34v60zM${hx - 62} ${y - 24}v-32h28v32zM${hx + 38} ${y - 24}v-32h28v32z`, '#fff');
  const glass = d`M${hx - 11} ${y + 8}v-55h24v55zM${hx - 57} ${y - 28}v-24h18v24zM${hx + 43} ${y - 28}v-24h18v24z`;
  s.path(glass, dim(s.sky, 0.2));
}

export default {
  name: 'Bahamas',
  seed: 5,
  sun: [420, 420],
  palette: {
    sky: '#16a0f0',
    light: '#fff4d6',
    haze: '#bdeaf6',
    stone: '#fbe3ae',
    land: '#12c2c6',
    leaf: '#1f9a62',
    accent: '#f4564f',
  },
  flower: { colour: '#ff6f9c', heart: '#ffd23f' },
  leaf: { pairs: 11, size: 0.42, width: 0.2 },
  far(s) {
    water(s, 890, { colour: s.land, depth: 1300, glints: 40, sun: 420 });
    hill(
      s,
      [
        [230, 985],
        [420, 945],
        [700, 925],
        [980, 940],
        [1220, 985],
      ],
      s.stone,
      0.05,
      { shore: 985 },
    );
  },
  mark(s) {
    grove(s, 0.08, [
      ['palm', 500, 955, 330],
      ['palm', 960, 950, -400],
    ]);
    lighthouse(s);
    grove(s, 0.08, [
      ['palm', 1060, 965, 280],
      ['palm', 410, 968, -230],
    ]);
  },
  middle(s) {
    grove(s, 0, [
      ['palm', -120, 2260, 1120],
      ['palm', 1560, 2280, -1060],
    ]);
    const beach = crest(s, 2250, 2390, 16);
    // Foam runs out in three waves.
    for (const [up, alpha] of [
      [74, 0.22],
      [40, 0.4],
      [15, 0.85],
    ]) {
      const wave = beach.map(([x, y], i) => [x, y - up * (1 + (i % 2) * 0.4)]);
      s.path(`${from(wave)}V${H}H-80Z`, '#fff', ` opacity="${alpha}"`);
    }
    hill(s, beach, s.stone, 0, { sun: 500 });
  },
};
