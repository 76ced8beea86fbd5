import {
  cloud,
  crest,
  d,
  dim,
  from,
  grove,
  H,
  heap,
  hill,
  lit,
  mix,
  on,
  series,
  straight,
  tuft,
  W,
  water,
} from './paint.mjs';

/** The river drops over its whole width; rocks part it into curtains, and their feet dissolve in spray. */
function falls(s, lip = 560, foot = 1050) {
  const clear = mix(s.sky, s.land, 0.35);
  const sheet = [
    [0, lit(clear, 0.1)],
    [0.07, lit(clear, 0.55)],
    [0.28, mix(clear, '#ffffff', 0.86)],
    [1, '#fff'],
  ];
  s.path(`M0 ${lip}H${W}V${foot}H0Z`, s.fade(sheet));
  for (const [tone, count, alpha] of [
    [lit(clear, 0.2), 90, 0.42],
    ['#fff', 60, 0.9],
  ]) {
    const threads = series(count, (_, t) => {
      const [x, y, w, h] = [t * W + s.rnd(-9, 9), lip + s.rnd(0, 90), s.rnd(3, 9), s.rnd(160, 380)];
      return d`M${x} ${y}q${w} ${h * 0.3} ${w * 0.5} ${h}q${-w * 1.7} ${-h * 0.6} ${-w * 0.5} ${-h}z`;
    });
    s.path(threads.join(''), tone, ` opacity="${alpha}"`);
  }

  const wet = (c) =>
    s.fade(
      [
        [0, c],
        [0.4, c],
        [1, mix(c, '#ffffff', 0.9), 0],
      ],
      [0, lip, 0, foot - 60],
    );
  const [sun, shade] = [wet(lit(s.stone, 0.25)), wet(dim(s.stone, 0.22))];
  // Where a rock stands, how wide it is, and how far down the water leaves it bare.
  const rocks = [
    [60, 90, 1],
    [330, 40, 0.55],
    [452, 76, 1],
    [700, 120, 1],
    [880, 30, 0.4],
    [1004, 64, 0.8],
    [1180, 36, 0.5],
    [1320, 100, 1],
  ];
  for (const [x, w, bare] of rocks) {
    const edge = (k) =>
      series(6, (_, t) => {
        const half = k * (0.5 + 0.14 * t) * (bare < 1 ? 1 - t * 0.9 : 1);
        return [x + w * (half + s.rnd(-0.09, 0.09)), lip - 4 + t * 430 * bare];
      });
    const [left, ridge, right] = [edge(-1), edge(0.1), edge(1)];
    s.path(`${from(left, straight)}${on(ridge.slice().reverse(), straight)}Z`, sun);
    s.path(`${from(ridge, straight)}${on(right.reverse(), straight)}Z`, shade);
    const scrub = [
      [-0.3, 6],
      [0, 12],
      [0.3, 6],
    ].map(([k, up]) => [x + k * w, lip - up, w * 0.26, 9 + w * 0.07]);
    s.add(heap(s, scrub, s.air(s.leaf, 0.15)));
  }
}

/** A bow in the spray, fading towards its ends. */
function rainbow(s, x, y, r) {
  for (const colour of ['#ff6a6a', '#ffab4a', '#ffe75a', '#6fe08a', '#5ab4ff', '#a98aff']) {
    const tone = s.fade(
      [
        [0, colour, 0.55],
        [0.5, colour, 0.5],
        [1, colour, 0],
      ],
      [0, y - r, 0, y],
    );
    s.path(`M${x - r} ${y}A${r} ${r} 0 0 1 ${x + r} ${y}`, 'none', ` stroke="${tone}" stroke-width="13.5"`);
    r -= 13;
  }
}

/** A green bank that leans into the river from one edge along [reach, y] points. */
function bank(s, side, pts) {
  const lay = (out, down, fill, more) => {
    const shore = pts.map(([reach, y]) => [side < 0 ? reach - out : W - reach + out, y + down]);
    s.path(`${from(shore)}L${side < 0 ? -20 : W + 20} ${H}V${pts[0][1]}Z`, fill, more);
  };
  lay(-26, 16, dim(s.sky, 0.3), ' opacity=".25"');
  lay(0, 0, lit(s.land, 0.55));
  lay(
    13,
    6,
    s.fade([
      [0, s.air(s.land, 0.4)],
      [0.25, s.land],
      [1, dim(s.land, 0.15)],
    ]),
  );
}

export default {
  name: 'Zambia',
  seed: 14,
  sun: [420, 400],
  palette: {
    sky: '#2f9cf0',
    light: '#fff0cc',
    haze: '#d3eef2',
    stone: '#8d7288',
    land: '#63bf5a',
    leaf: '#1f8058',
    accent: '#35b8c8',
  },
  flower: { petals: 6, slim: 0.5, colour: '#ff8a3c', heart: '#ffe27a' },
  leaf: { pairs: 9, size: 0.36, width: 0.26 },
  far(s) {
    hill(s, crest(s, 512, 500, 8), s.leaf, 0.6);
    grove(s, 0.4, [
      ['pine', 250, 540, 130],
      ['palm', 980, 540, 130],
      ['palm', 1060, 542, 100],
      ['pine', 1190, 540, 150],
    ]);
    water(s, 538, { depth: 60 });
  },
  mark(s) {
    falls(s);
    rainbow(s, 740, 1060, 600);
  },
  middle(s) {
    water(s, 1040, { depth: 1300, colour: s.accent });
    const puffs = [
      [-160, 1040, 560],
      [250, 1060, 520],
      [600, 1070, 600],
      [980, 1060, 520],
      [1180, 1040, 480],
    ];
    for (const puff of puffs) cloud(s, ...puff);
    const spray = [
      [0, '#fff', 0],
      [0.3, '#fff', 0.95],
      [0.4, '#fff', 0.95],
      [1, '#fff', 0],
    ];
    s.path(`M0 940H${W}V1240H0Z`, s.fade(spray));
    bank(s, -1, [
      [0, 1080],
      [150, 1115],
      [290, 1250],
      [320, 1400],
      [230, 1600],
      [100, 1800],
      [90, 1980],
      [200, 2200],
      [500, 2600],
    ]);
    bank(s, 1, [
      [0, 1060],
      [130, 1100],
      [170, 1210],
      [110, 1380],
      [160, 1540],
      [320, 1730],
      [400, 1930],
      [370, 2150],
      [500, 2600],
    ]);
    const trees = [
      ['pine', 40, 1420, 380],
      ['palm', 150, 1480, 300],
      ['palm', 1400, 1340, -230],
      ['pine', 1390, 1990, -480],
      ['palm', 1270, 2010, -330],
    ];
    grove(s, 0.08, trees);
    for (const [, x, y, high] of trees) s.add(tuft(s, x - 8, y + 12, Math.abs(high) * 0.16, s.leaf));
    hill(s, crest(s, 2400, 2460), s.leaf, 0);
  },
};
