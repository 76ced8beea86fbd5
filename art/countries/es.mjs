import {
  crest,
  d,
  dim,
  from,
  grove,
  heap,
  hill,
  lit,
  mix,
  on,
  openings,
  oval,
  road,
  series,
  straight,
  TREES,
} from './paint.mjs';

function palace(s) {
  const c = s.stone;
  /** A wall with battlements; its right side, from `turn` on, lies in the shade. */
  const block = (x0, x1, top, { teeth = 0, turn = 0.76, tone = c } = {}) => {
    const [edge, w] = [x0 + (x1 - x0) * turn, (x1 - x0) / (teeth * 4 - 2 || 1)];
    const wall = (a, b) => {
      const merlons = series(teeth, (i) => x0 + i * 4 * w).filter((at) => at >= a && at < b - 2);
      const crown = merlons.map((at) => d`M${at} ${top + 1}v-17l${w} -9 ${w} 9v17z`).join('');
      return d`M${a} ${top}H${b}V920H${a}Z` + crown;
    };
    s.path(
      wall(x0, edge),
      s.fade(
        [
          [0, lit(tone, 0.5)],
          [1, lit(tone, 0.06)],
        ],
        [0, 0, 1, 0],
      ),
    );
    if (turn < 1)
      s.path(
        wall(edge, x1),
        s.fade(
          [
            [0, dim(tone, 0.22)],
            [1, dim(tone, 0.34)],
          ],
          [0, 0, 1, 0],
        ),
      );
    s.path(d`M${x0} ${top + 16}H${edge}v6H${x0}Z`, lit(tone, 0.6), ' opacity=".7"');
  };
  const roof = (x0, x1, y, h) => {
    const [left, right] = [x0 + h * 0.9, x1 - h * 0.9];
    const tiles = s.fade([
      [0, lit(s.accent, 0.3)],
      [1, s.accent],
    ]);
    s.path(d`M${x0 - 12} ${y + 4}L${left} ${y - h}H${right}L${x1 + 12} ${y + 4}Z`, tiles);
    s.path(d`M${x1 + 12} ${y + 4}L${right} ${y - h}L${right - h / 2} ${y + 4}Z`, dim(s.accent, 0.2));
  };
  const windows = (x0, x1, y, count, w, h) => {
    const at = series(count, (_, t) => [x0 + (x1 - x0) * t, y]);
    openings(
      s,
      at.map(([x]) => [x, y + 3]),
      w + 8,
      h + 9,
      lit(c, 0.7),
    );
    openings(s, at, w, h, dim(c, 0.74));
  };
  // The emperor's square palace at the back.
  block(680, 880, 644, { turn: 0.86, tone: mix(c, '#ffe0b8', 0.4) });
  windows(704, 836, 718, 5, 16, 34);
  roof(672, 888, 644, 24);
  // The citadel on the right, with its bell.
  block(1040, 1160, 544, { teeth: 5 });
  windows(1076, 1106, 634, 2, 18, 44);
  s.path('M1074 528v-52h12v18h20v-18h12v52z', s.solid(lit(c, 0.2)));
  s.path(oval(1096, 502, 9, 11), '#f2b63c');
  block(890, 980, 614, { teeth: 4 });
  windows(924, 924, 694, 1, 18, 40);
  block(860, 1170, 754, { teeth: 13, turn: 0.94 });
  // The sultans' rooms on the left, around the great tower.
  block(280, 480, 734, { turn: 1 });
  roof(280, 480, 734, 40);
  windows(306, 420, 822, 6, 16, 50);
  s.path('M326 736V644H400V736Z', s.solid(c, 0.4, 0.3));
  roof(326, 400, 644, 34);
  windows(346, 370, 704, 2, 14, 32);
  block(620, 830, 754, { turn: 1 });
  roof(616, 830, 754, 44);
  windows(650, 806, 838, 8, 14, 44);
  block(446, 640, 474, { teeth: 8 });
  windows(474, 568, 558, 5, 13, 28);
  windows(480, 562, 724, 3, 30, 76);
}

/** The Sierra Nevada, one long crest under snow. */
function sierra(s) {
  const c = s.air(dim(s.sky, 0.2), 0.72);
  const heights = [760, 690, 640, 668, 600, 640, 590, 560, 600, 552, 520, 566, 596, 560, 620, 690];
  const tops = heights.map((y, i) => [i * 105 - 60, y]);
  const crags = tops.flatMap(([x, y], i) => {
    const [, next] = tops[i + 1] ?? [0, y];
    return [
      [x, y],
      [x + 52, (y + next) / 2 + s.rnd(-14, 14)],
    ];
  });
  const snowline = crags.map(([x, y], i) => [x, y + (i % 2 ? 56 : 118) + s.rnd(-14, 14)]).reverse();
  s.path(
    `${from(crags, straight)}V1000H-60Z`,
    s.fade([
      [0, lit(c, 0.2)],
      [0.8, mix(c, s.haze, 0.8)],
    ]),
  );
  s.path(
    `${from(crags, straight)}${on(snowline, straight)}Z`,
    s.fade([
      [0, '#fff'],
      [1, lit(c, 0.7)],
    ]),
  );
  const flank = ([x, y]) => d`M${x} ${y}l${s.rnd(34, 50)} 33 ${s.rnd(-10, 20)} ${s.rnd(90, 140)} -38 -50z`;
  s.path(tops.map(flank).join(''), dim(c, 0.1), ' opacity=".3"');
}

/** Woods [y, trees, size] below the walls. */
function wood(s, depth, y, count, size) {
  const trees = series(count, (_, t) => {
    const down = 110 * (t * 2 - 1) ** 2 + s.rnd(-8, 8);
    return [t * 1480 - 20, y + down, size * s.rnd(1, 1.4), size * s.rnd(0.7, 1)];
  });
  s.add(heap(s, trees, s.air(s.leaf, depth), { bump: 0.4 }));
}

/** An orange tree. */
function orange(s, x, y, h, depth) {
  const fruit = [
    [-24, -52],
    [-12, -42],
    [4, -50],
    [20, -44],
    [-14, -64],
    [12, -66],
    [-2, -78],
    [26, -56],
    [-30, -40],
    [8, -86],
  ];
  s.add(d`<g transform="translate(${x} ${y}) scale(${h / 100} ${Math.abs(h) / 100})">`);
  s.add(TREES.round.draw(s, s.air(s.leaf, depth)));
  s.path(fruit.map(([u, v]) => oval(u, v, 2.9)).join(''), '#f07a1f');
  s.path(fruit.map(([u, v]) => oval(u - 0.6, v - 0.7, 1.9)).join(''), '#ffa83a');
  s.add('</g>');
}

/** Olive trees in rows that grow towards the viewer, each with its shadow. */
function olives(s, clip, y0, y1) {
  const trees = [];
  for (let y = y0, step = 34; y < y1; y += step, step *= 1.2) {
    for (let i = -14; i < 15; i++) trees.push([720 + i * step * 2.5 + (y - y0) * 0.2, y, step * 0.44]);
  }
  const c = s.air(mix(s.leaf, '#c2cf9a', 0.4), 0.2);
  const shadows = trees.map(([x, y, r]) => oval(x + r * 0.5, y + r * 0.5, r * 1.3, r * 0.4));
  s.path(shadows.join(''), dim(s.land, 0.4), `${clip} opacity=".2"`);
  const crowns = trees.map(([x, y, r]) => oval(x, y, r, r * 0.78));
  s.path(
    crowns.join(''),
    s.fade(
      [
        [0, c, 0.75],
        [1, c, 0.3],
      ],
      [0, y0, 0, y1],
    ),
    clip,
  );
}

export default {
  name: 'Spain',
  seed: 15,
  sun: [330, 390],
  palette: {
    sky: '#3b84ea',
    light: '#ffe6bd',
    haze: '#ecd9e4',
    stone: '#e8976c',
    land: '#dcbf4e',
    leaf: '#4b8c4c',
    accent: '#c9583a',
  },
  flower: { petals: 14, slim: 0.34, colour: '#ffc21f', heart: '#7a3f22' },
  leaf: { size: 0.24, width: 0.34 },
  far(s) {
    sierra(s);
    hill(
      s,
      [
        [-80, 1010],
        [200, 930],
        [450, 880],
        [800, 870],
        [1150, 890],
        [1530, 990],
      ],
      s.leaf,
      0.4,
    );
  },
  mark(s) {
    palace(s);
    wood(s, 0.34, 908, 17, 50);
    grove(s, 0.3, [
      ['cypress', 250, 990, 190],
      ['cypress', 300, 980, 150],
      ['cypress', 700, 950, 120],
      ['cypress', 850, 950, 150],
      ['cypress', 1190, 985, 200],
    ]);
    wood(s, 0.26, 962, 14, 62);
  },
  middle(s) {
    hill(s, crest(s, 1030, 1060), s.land, 0.26, { sun: 300 });
    const slope = hill(s, crest(s, 1210, 1380), mix(s.land, s.accent, 0.16), 0.2, { sun: 300 });
    olives(s, slope, 1270, 1900);
    hill(s, crest(s, 1780, 1600), s.land, 0.12, { sun: 1000 });
    orange(s, -40, 2200, 980, 0.05);
    orange(s, 1480, 2170, -880, 0.05);
    const front = hill(s, crest(s, 1980, 2120), s.land, 0.04, { sun: 500 });
    const bends = [
      [420, 1960, 26],
      [540, 2060, 44],
      [460, 2170, 72],
      [690, 2320, 118],
      [800, 2560, 190],
    ];
    road(s, front, bends, '#fff0d0');
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
