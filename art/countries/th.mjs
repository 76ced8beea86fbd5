import {
  crest,
  d,
  dim,
  from,
  grove,
  hill,
  leaves,
  lit,
  mix,
  on,
  openings,
  oval,
  rows,
  series,
  water,
} from './paint.mjs';

function temple(s, x = 720, y = 952) {
  const c = s.stone;
  const gold = s.solid('#f2b63c', 0.5, 0.3);
  const china = [s.accent, '#3aa79b', '#efb04a'].map((colour) => s.solid(mix(colour, c, 0.12), 0.3, 0.34));
  // Corners step back twice, so three walls stand before one another.
  const walls = (cx, foot, pts) => {
    for (const [k, light] of [
      [1, 0],
      [0.72, 0.3],
      [0.4, 0.6],
    ]) {
      const side = (sign) => pts.map(([half, up]) => [cx + sign * half * k, foot - up]);
      const tones = [
        [0, lit(c, light + 0.3)],
        [0.4, lit(c, light)],
        [1, dim(c, 0.5 - light * 0.45)],
      ];
      s.path(`${from(side(-1))}${on(side(1).reverse())}Z`, s.fade(tones, [0, 0, 1, 0]));
    }
  };
  /** A ledge under a row of porcelain leaves. */
  const ledge = (cx, foot, half, high, count, turn = 0) => {
    const w = half / count;
    const leaf = (i) => {
      const up = d`M${cx - half + i * w * 2} ${foot}q0 ${-high * 0.55} ${w} ${-high}`;
      return up + d`q${w} ${high * 0.45} ${w} ${high}z`;
    };
    for (const [k, fill] of china.entries()) {
      s.path(
        series(count, leaf)
          .filter((_, i) => (i + turn) % 3 === k)
          .join(''),
        fill,
      );
    }
    const sill = d`M${cx - half - 5} ${foot - 2}h${half * 2 + 10}l-6 ${high * 0.5 + 3}h${-half * 2 + 2}z`;
    s.path(sill, s.solid(lit(c, 0.6), 0.6, 0.34));
  };
  const spire = (cx, foot, w, h, rings) => {
    const half = (up) => w * (0.94 + 0.34 * up - 1.02 * up ** 2.6);
    const [k, prong] = [w * 0.26, h * 0.08];
    s.path(d`M${cx - w * 0.05} ${foot - h * 0.9}v${-h * 0.42}l${w * 0.05} -8l${w * 0.05} 8v${h * 0.42}z`, gold);
    for (const up of [1.14, 1.24]) {
      const horns = d`M${cx - k} ${foot - h * up}q0 ${prong} ${k} ${prong}t${k} ${-prong}`;
      s.path(horns + d`q0 ${prong * 1.6} ${-k} ${prong * 1.6}t${-k} ${-prong * 1.6}z`, gold);
    }
    walls(
      cx,
      foot,
      series(10, (_, t) => [half(t), t * h]),
    );
    for (let i = rings - 1; i >= 0; i--) {
      const up = (i / rings) * 0.96;
      ledge(cx, foot - up * h, half(up), (h / rings) * 0.5, 9, i);
    }
  };
  const storey = (cx, foot, half, high, count, top = half * 0.88) => {
    walls(cx, foot, [
      [half, 0],
      [top + (half - top) * 0.3, high * 0.35],
      [top, high],
    ]);
    ledge(cx, foot - high, top + 3, 15, count);
  };

  // From the top down: every ledge hides the foot of the storey above.
  for (const cx of [x - 262, x + 262]) {
    spire(cx, y - 134, 25, 150, 6);
    storey(cx, y - 88, 34, 46, 9);
    storey(cx, y - 44, 46, 46, 11);
  }
  spire(x, y - 352, 62, 204, 8);
  storey(x, y - 270, 82, 84, 15);
  for (const [at, w, h] of [
    [-56, 20, 44],
    [56, 20, 44],
    [0, 36, 62],
  ]) {
    openings(s, [[x + at, y - 278]], w + 10, h + 10, gold);
    openings(s, [[x + at, y - 278]], w, h, dim(c, 0.75));
  }
  const storeys = [
    [112, 206, 64, 21],
    [146, 134, 72, 27],
    [186, 44, 90, 35],
  ];
  for (const [half, up, high, count] of storeys) storey(x, y - up, half, high, count);
  storey(x, y, 326, 48, 61, 318);
  s.path(d`M${x - 42} ${y}L${x - 17} ${y - 270}h34L${x + 42} ${y}Z`, s.solid(lit(c, 0.6), 0.5, 0.3));
  const step = (i) => d`M${x - 34 + i * 0.95} ${y - 7 - i * 11}h${68 - i * 1.9}v3.5h${i * 1.9 - 68}z`;
  s.path(series(24, step).join(''), lit(dim(c, 0.4), 0.3));
}

/** Its likeness in the river, broken by ripples. */
function likeness(s, x, y) {
  const ripple = (i, t) => {
    const [w, h] = [330 * (1 - t) ** 1.3 + 26, 7 + i * 0.7];
    return d`M${x - w + s.rnd(-9, 9)} ${y + i * (13 + i)}q${w} ${-h} ${w * 2} 0q${-w} ${h} ${-w * 2} 0`;
  };
  s.path(series(13, ripple).join(''), lit(s.stone, 0.5), ' opacity=".6"');
}

/** Lotus [x, y, size]: leaves lie flat on the water, pink cups stand above them. */
function lotus(s, list) {
  const c = mix(s.leaf, s.land, 0.3);
  for (const [x, y, r] of list) {
    s.path(oval(x, y, r, r * 0.3), s.solid(c, 0.2, 0.3));
    s.path(oval(x - r * 0.08, y - r * 0.03, r * 0.86, r * 0.22), lit(c, 0.3));
    const turns = [-1.2, 1.2, -0.8, 0.8, -0.4, 0.4, 0];
    s.add(
      leaves(
        turns.map((turn) => [x, y, turn - Math.PI / 2, r * 0.76, r * 0.26]),
        '#ff8fb8',
        0.5,
        0.04,
      ),
    );
  }
}

export default {
  name: 'Thailand',
  seed: 4,
  sun: [430, 420],
  palette: {
    sky: '#6a8cf2',
    light: '#ffdfae',
    haze: '#fbcfd0',
    stone: '#efd8d0',
    land: '#8fd04a',
    leaf: '#1f8a6a',
    accent: '#ee6a48',
  },
  flower: { colour: '#ffcb2e', heart: '#e8783a' },
  leaf: { pairs: 8, size: 0.34, width: 0.34, open: 0.7 },
  far(s) {
    const river = mix(s.sky, '#2fc6c0', 0.6);
    hill(s, crest(s, 880, 870, 14), s.leaf, 0.85);
    water(s, 985, { colour: river, depth: 600, sun: 430, bank: mix(s.stone, s.land, 0.5) });
    hill(
      s,
      [
        [-80, 950],
        [300, 945],
        [720, 942],
        [1100, 945],
        [1530, 950],
      ],
      s.land,
      0.3,
      { shore: 985 },
    );
  },
  mark(s) {
    grove(s, 0.24, [
      ['palm', 290, 955, 260],
      ['palm', 1150, 955, -300],
    ]);
    likeness(s, 720, 997);
    temple(s);
    grove(s, 0.2, [
      ['bloom', 210, 965, 200],
      ['bloom', 1240, 965, -220],
    ]);
  },
  middle(s) {
    const paddy = hill(s, crest(s, 1290, 1400), s.land, 0.2, { sun: 1000 });
    rows(s, paddy, [-60, 1050], [1290, 1900]);
    hill(s, crest(s, 1800, 1620), s.land, 0.12, { sun: 300 });
    grove(s, 0.05, [
      ['bloom', -92, 2160, 980],
      ['bloom', 1532, 2170, -900],
    ]);
    const bank = mix(s.land, s.leaf, 0.3);
    hill(s, crest(s, 1960, 1990), bank, 0.08, { shore: 2060, sun: 900 });
    water(s, 2060, { colour: mix(s.sky, '#2fc6c0', 0.6), bank });
    lotus(s, [
      [530, 2190, 54],
      [926, 2170, 50],
      [450, 2310, 84],
      [985, 2330, 90],
    ]);
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
