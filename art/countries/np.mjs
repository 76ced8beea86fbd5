import { crest, d, dim, from, grove, hill, lit, mix, on, oval, series, straight, W } from './paint.mjs';

/** A mountain whose two faces meet in a ridge: snow on the sunny side, blue rock on the other. */
function mountain(s, [west, spine, east], depth) {
  const rock = s.air(dim(mix(s.sky, '#8a7ab0', 0.5), 0.24), depth);
  const air = mix(rock, s.haze, 0.8);
  const snow = mix('#ffffff', rock, 0.06);
  const face = (edge, tones, ribs, w) => {
    s.path(`${from(edge, straight)}${on([...spine].reverse(), straight)}Z`, s.fade(tones));
    // A point `down` the face, `across` from its edge to the ridge.
    const at = (down, across) => {
      const [a, b] = [edge, spine].map((line) => {
        const i = Math.min(line.length - 2, Math.floor(down * (line.length - 1)));
        const part = down * (line.length - 1) - i;
        return line[i].map((v, axis) => v + (line[i + 1][axis] - v) * part);
      });
      return a.map((v, axis) => v + (b[axis] - v) * across);
    };
    const rib = (i) => {
      const [top, k, long] = [0.08 + ((i * 5) % 4) * 0.11, 0.06 + i * 0.1, s.rnd(0.28, 0.48)];
      const pts = [at(top, k), at(top + long * 0.3, k + w), at(top + long, k + w * 0.4), at(top + long * 0.45, k - w)];
      return `${from(pts, straight)}Z`;
    };
    s.path(
      series(9, rib).join(''),
      s.fade([
        [0, ribs],
        [1, air],
      ]),
    );
  };
  face(
    west,
    [
      [0, '#fff'],
      [0.55, snow],
      [1, air],
    ],
    rock,
    0.055,
  );
  face(
    east,
    [
      [0, dim(rock, 0.12)],
      [0.5, rock],
      [1, air],
    ],
    snow,
    0.045,
  );
}

function everest(s) {
  const neighbour = (x, y, k) =>
    [
      [
        [0, 0],
        [-60, 70],
        [-100, 160],
        [-190, 240],
        [-260, 360],
        [-380, 480],
      ],
      [
        [0, 0],
        [20, 90],
        [-10, 190],
        [50, 280],
        [20, 380],
        [90, 500],
      ],
      [
        [0, 0],
        [50, 60],
        [120, 180],
        [170, 230],
        [270, 380],
        [390, 480],
      ],
    ].map((line) => line.map(([u, v]) => [x + u * k, y + v * k]));
  mountain(s, neighbour(190, 650, 0.8), 0.45);
  mountain(s, neighbour(1230, 560, 1), 0.4);
  // The wind tears a banner of snow off the summit.
  const wind = 'M694 356C744 316 810 338 878 300 868 348 806 350 776 370 748 388 722 386 706 376Z';
  s.path(
    wind,
    s.fade(
      [
        [0, '#fff'],
        [0.4, '#fff', 0.7],
        [0.95, '#fff', 0],
      ],
      [0, 0, 1, 0],
    ),
  );
  mountain(
    s,
    [
      [
        [700, 350],
        [630, 412],
        [560, 446],
        [500, 520],
        [400, 580],
        [320, 676],
        [180, 770],
        [-80, 1000],
      ],
      [
        [700, 350],
        [722, 420],
        [690, 500],
        [745, 590],
        [715, 680],
        [790, 760],
        [760, 850],
        [840, 1010],
      ],
      [
        [700, 350],
        [748, 396],
        [800, 410],
        [868, 500],
        [930, 560],
        [1010, 670],
        [1120, 770],
        [1420, 1000],
      ],
    ],
    0.06,
  );
}

/** A white dome under a stepped golden spire, from which painted eyes look out. */
function stupa(s, x, y) {
  const white = s.fade(
    [
      [0, '#fff'],
      [0.5, '#fff'],
      [1, mix('#9fb0e0', s.haze, 0.3)],
    ],
    [0, 0, 1, 0],
  );
  const gold = s.solid(s.accent, 0.4);
  s.path(d`M${x - 140} ${y}v-26h24v-22h232v22h24v26z`, white);
  s.path(d`M${x - 98} ${y - 48}c0 -112 196 -112 196 0z`, white);
  s.path(d`M${x - 42} ${y - 120}v-58h84v58z`, gold);
  const eye = (u) => d`M${x + u - 14} ${y - 146}q14 -16 28 0q-14 10 -28 0z`;
  s.path(eye(-19) + eye(19), '#fff');
  s.path(oval(x - 18, y - 148, 5) + oval(x + 20, y - 148, 5), dim(s.sky, 0.4));
  const brows = d`M${x - 35} ${y - 158}q16 -14 31 0M${x + 4} ${y - 158}q16 -14 31 0M${x} ${y - 140}q7 7 0 11`;
  s.path(brows, 'none', ` stroke="${dim(s.sky, 0.4)}" stroke-width="3"`);
  s.path(series(8, (i) => d`M${x - 36 + i * 4} ${y - 182 - i * 11}h${72 - i * 8}v-8h${i * 8 - 72}z`).join(''), gold);
  s.path(d`M${x - 24} ${y - 272}q24 -28 48 0zM${x - 3} ${y - 280}h6v-40h-6z`, gold);
}

/** Prayer flags on a rope: blue, white, red, green and yellow, always in this order. */
function flags(s, [x0, y0], [x1, y1], sag, count) {
  const at = (t) => [x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + sag * 4 * t * (1 - t)];
  s.path(from(series(13, (_, t) => at(t))), 'none', ` stroke="${dim(s.sky, 0.4)}" stroke-width="3"`);
  const colours = ['#2f7fe8', '#ffffff', '#f0483e', '#3fb45c', '#ffc930'];
  colours.forEach((colour, n) => {
    const cloths = series(Math.ceil((count - n) / 5), (i) => {
      const [[x, y], [u, v]] = [0.9, 1.7].map((gap) => at((n + i * 5 + gap) / (count + 1)));
      const fall = Math.hypot(u - x, v - y) * 1.2;
      const hem = d`q${(x - u) / 2} 6 ${x - u} ${y - v}`;
      return d`M${x} ${y}L${u} ${v}q6 ${fall * 0.5} -2 ${fall}${hem}q6 ${-fall * 0.5} 2 ${-fall}Z`;
    });
    s.path(cloths.join(''), colour);
  });
}

/** Narrow fields that climb a hillside in steps, each edge bright above its shaded wall. */
function terraces(s, clip, pts, count) {
  const line = (i, drop) => pts.map(([x, y], n) => [x, y + i * (54 + i * 5) + drop + 9 * Math.sin(n * 1.7 + i)]);
  const top = Math.min(...pts.map(([, y]) => y));
  for (const [high, low, colour, alpha] of [
    [0, 22, dim(s.land, 0.3), 0.55],
    [-7, 0, lit(s.land, 0.65), 1],
  ]) {
    const bands = series(count, (i) => `${from(line(i + 1, high))}${on(line(i + 1, low).reverse())}Z`);
    const tones = [
      [0, colour, alpha],
      [0.6, colour, alpha * 0.8],
      [1, colour, 0],
    ];
    s.path(bands.join(''), s.fade(tones, [0, top, 0, top + 560]), clip);
  }
}

export default {
  name: 'Nepal',
  seed: 5,
  sun: [405, 390],
  palette: {
    sky: '#2c7be8',
    light: '#fff0e0',
    haze: '#cfe2f8',
    stone: '#ffffff',
    land: '#9fd04a',
    leaf: '#23805a',
    accent: '#f2b53a',
  },
  flower: { petals: 6, colour: '#ee3a5c', heart: '#ffd9a0' },
  leaf: { pairs: 6, size: 0.46, width: 0.24, open: 0.6 },
  far: everest,
  mark(s) {
    hill(s, crest(s, 930, 860, 20), s.leaf, 0.6);
    hill(s, crest(s, 970, 930, 12), s.land, 0.4);
    flags(s, [410, 700], [1500, 800], 110, 33);
    flags(s, [410, 700], [-60, 760], 50, 14);
    stupa(s, 410, 975);
  },
  middle(s) {
    const slope = (left, right, depth, sun) => {
      const pts = crest(s, left, right);
      terraces(s, hill(s, pts, s.land, depth, { sun }), pts, 7);
    };
    slope(1150, 1040, 0.26, 1000);
    slope(1400, 1560, 0.16, 300);
    slope(1960, 1790, 0.08, 1000);
    grove(s, 0.04, [
      ['bloom', -92, 2330, 980],
      ['bloom', W + 92, 2350, -860],
    ]);
    hill(s, crest(s, 2230, 2330), s.land, 0.04, { sun: 500 });
    hill(s, crest(s, 2520, 2620), s.leaf, 0, { sun: 200 });
  },
};
