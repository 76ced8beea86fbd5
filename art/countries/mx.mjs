import {
  crest,
  d,
  dim,
  from,
  heap,
  hill,
  leaves,
  lit,
  mix,
  oval,
  rows,
  series,
  shape,
  straight,
  tuft,
} from './paint.mjs';

function pyramid(s, x = 700, y = 908) {
  const c = s.stone;
  // A point a to the right and b to the back of the middle, h above the ground; one corner points at the viewer.
  const at = (a, b, h) => [x + a * 320 + b * 122, y + a * 16 - b * 40 - h];
  const face = (...pts) => `${from(pts, straight)}Z`;
  const front = s.fade(
    [
      [0, lit(c, 0.5)],
      [0.6, lit(c, 0.14)],
      [1, c],
    ],
    [x - 440, 0, x + 200, 0],
  );
  const side = s.fade(
    [
      [0, dim(c, 0.34)],
      [1, dim(c, 0.46)],
    ],
    [x + 200, 0, x + 440, 0],
  );
  const [steps, rise] = [9, 42];
  const top = steps * rise;
  const box = (low, high, r, q = r) => {
    s.path(face(at(-r, -r, low), at(r, -r, low), at(q, -q, high), at(-q, -q, high)), front);
    s.path(face(at(r, -r, low), at(r, r, low), at(q, q, high), at(q, -q, high)), side);
    s.path(face(at(-q, -q, high), at(q, -q, high), at(q, q, high), at(-q, q, high)), lit(c, 0.8));
  };
  for (let i = 0; i < steps; i++) {
    const [r, low, count] = [1 - i * 0.08, i * rise, 15 - i];
    box(low, low + rise, r, r - 0.03);
    // Sunk panels on both faces.
    const panels = (place) =>
      series(count, (k) => {
        const [u, v] = [0.24, 0.76].map((part) => ((k + part) / count) * 2 - 1);
        return face(place(u, 0.26), place(v, 0.26), place(v, 0.7), place(u, 0.7));
      }).join('');
    const wall = (up) => r - up * 0.03;
    s.path(
      panels((u, up) => at(u * wall(up), -wall(up), low + up * rise)),
      dim(c, 0.14),
    );
    s.path(
      panels((u, up) => at(wall(up), u * wall(up), low + up * rise)),
      dim(c, 0.56),
    );
  }
  // Two of its four stairs run between ramps.
  const stair = (place, tone) => {
    const strip = (u, a, b) => face(place(-u, a), place(u, a), place(u, b), place(-u, b));
    s.path(strip(0.2, 0, 1), lit(tone, 0.7));
    s.path(strip(0.14, 0, 1), dim(tone, 0.2));
    s.path(series(30, (i) => strip(0.14, i / 30, i / 30 + 0.018)).join(''), lit(tone, 0.5));
  };
  stair((u, up) => at(u, up * 0.82 - 1.12, top * up), c);
  stair((u, up) => at(1.12 - up * 0.82, u, top * up), dim(c, 0.36));
  // The temple.
  box(top, top + 62, 0.25);
  const door = (u, v) => face(at(u, -0.25, top), at(v, -0.25, top), at(v, -0.25, top + 50), at(u, -0.25, top + 50));
  s.path(door(-0.18, -0.08) + door(-0.05, 0.05) + door(0.08, 0.18), dim(c, 0.8));
  box(top + 56, top + 66, 0.27);
  box(top + 66, top + 96, 0.25);
  box(top + 96, top + 108, 0.275);
}

/** Prickly pear: pads [x, y, angle in degrees, size], each on the rim of one before it. */
function nopal(s, list) {
  const c = s.air(mix(s.leaf, '#6fc98a', 0.3), 0.06);
  const pad = s.def((id) => {
    const shell = 'M0-100C44-100 40-42 0 0C-40-42-44-100 0-100Z';
    const inner = 'M-3-90C32-90 29-44-3-10C-35-44-38-90-3-90Z';
    const spines = series(17, (i) => d`M${((i * 7) % 5) * 11 - 22} ${i * 3.9 - 84}l1.4 -4 1.4 4z`).join('');
    const pears = oval(-20, -96, 5.4, 7.4) + oval(-4, -102, 5.4, 7.4) + oval(13, -99, 5.4, 7.4);
    const back = shape(pears, s.solid('#f0476a')) + shape(shell, s.solid(c, 0.3, 0.5));
    return `<g id="${id}">${back}${shape(inner, s.solid(lit(c, 0.12), 0.4, 0.2))}${shape(spines, lit(c, 0.8))}</g>`;
  });
  for (const [x, y, angle, size] of list) {
    s.add(d`<use href="#${pad}" transform="translate(${x} ${y}) rotate(${angle}) scale(${size / 100})"/>`);
  }
}

/** A round well in the limestone, with roots that hang down to its water. */
function cenote(s, x, y, w, h) {
  const rim = series(16, (i) => [x + Math.cos(i * 0.3927) * w * s.rnd(0.95, 1.05), y + Math.sin(i * 0.3927) * h]);
  const id = s.def((name) => `<path id="${name}" d="${from([...rim, rim[0]])}Z"/>`);
  const [wall, grass] = [mix(s.stone, s.leaf, 0.3), lit(s.land, 0.7)];
  s.add(`<use href="#${id}" fill="${grass}" stroke="${grass}" stroke-width="16"/>`);
  s.add(
    `<use href="#${id}" fill="${s.fade([
      [0, dim(wall, 0.4)],
      [0.6, wall],
    ])}"/>`,
  );
  s.add(`<g${s.clip(`<use href="#${id}"/>`)}>`);
  s.path(
    oval(x, y + h * 0.62, w * 1.08, h),
    s.fade([
      [0, '#0b86ae'],
      [0.3, '#13b4c8'],
      [0.75, '#86ece0'],
    ]),
  );
  const roots = series(26, (_, t) => {
    const u = t * 2 - 1;
    return [x + u * w, y - h * Math.sqrt(1 - u * u) - 14, Math.PI / 2, h * s.rnd(0.3, 0.95), 16];
  });
  s.add(leaves(roots, s.leaf, 0.34, 0), '</g>');
}

export default {
  name: 'Mexico',
  seed: 13,
  sun: [400, 410],
  palette: {
    sky: '#10a0e8',
    light: '#fff0c2',
    haze: '#c2ecf0',
    stone: '#eccb95',
    land: '#a4cf3e',
    leaf: '#23895a',
    accent: '#e0854e',
  },
  flower: { petals: 14, slim: 0.3, colour: '#ff8f1f', heart: '#d9541e' },
  leaf: { pairs: 6, size: 0.5, width: 0.24, open: 0.5 },
  far(s) {
    hill(s, crest(s, 850, 860, 10), s.leaf, 0.75);
    s.add(
      heap(
        s,
        series(9, (i) => [i * 180, 900 + (i % 2) * 10, 110, 34 + (i % 3) * 10]),
        s.air(s.leaf, 0.5),
      ),
    );
    hill(s, crest(s, 905, 905, 6), s.land, 0.35);
  },
  mark(s) {
    pyramid(s);
    const agave = s.air(mix(s.leaf, s.sky, 0.3), 0.2);
    const places = [
      [190, 1010, 110],
      [300, 1040, 80],
      [1190, 1020, 120],
      [1080, 1050, 84],
    ];
    s.add(...places.map(([x, y, size]) => tuft(s, x, y, size, agave)));
  },
  middle(s) {
    hill(s, crest(s, 1060, 1100), s.land, 0.24, { sun: 300 });
    // Agave in rows on red earth.
    const field = hill(s, crest(s, 1330, 1200), s.accent, 0.2, { sun: 1000 });
    rows(s, field, [1500, 900], [1190, 1800]);
    hill(s, crest(s, 1640, 1800), s.land, 0.12, { sun: 300 });
    nopal(s, [
      [10, 2200, -4, 420],
      [-40, 1830, -22, 330],
      [70, 1850, 24, 330],
      [150, 1570, 8, 260],
      [10, 1540, -10, 280],
      [30, 1290, 14, 230],
      [1430, 2200, 4, 420],
      [1480, 1820, 24, 330],
      [1370, 1850, -22, 320],
      [1290, 1580, -4, 250],
      [1420, 1560, 10, 300],
      [1400, 1290, -12, 220],
    ]);
    hill(s, crest(s, 2010, 1980), s.land, 0.06, { sun: 900 });
    cenote(s, 720, 2230, 310, 116);
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
