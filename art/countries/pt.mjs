import { crest, d, dim, from, hill, lit, mix, on, openings, oval, series, water } from './paint.mjs';

function tower(s, x = 640, y = 972) {
  const c = s.stone;
  const glass = dim(mix(c, s.sky, 0.55), 0.6);
  const block = (cx, foot, w, h, light = 0) =>
    s.path(d`M${cx - w / 2} ${foot}v${-h}h${w}v${h}z`, s.solid(lit(c, light), 0.7, 0.46));
  /** Carved ropes run around the walls. */
  const rope = (cx, at, w, thick = 9) => {
    s.path(d`M${cx - w / 2 - 6} ${at}h${w + 12}v${thick}h${-w - 12}z`, s.solid(lit(c, 0.4), 0.7, 0.3));
    s.path(d`M${cx - w / 2} ${at + thick}h${w}v${thick * 0.7}h${-w}z`, dim(c, 0.6), ' opacity=".3"');
  };
  /** The battlements are shields with the navigators' cross. */
  const shields = (cx, foot, w, count) => {
    const [step, h] = [w / count, (w / count) * 1.1];
    const at = (i) => cx - w / 2 + (i + 0.5) * step;
    const shield = (i) => d`M${at(i) - step * 0.42} ${foot}v${-h}q${step * 0.42} ${-h * 0.16} ${step * 0.84} 0v${h}z`;
    const cross = (i) =>
      d`M${at(i) - step * 0.08} ${foot - h * 0.18}v${-h * 0.68}h${step * 0.16}v${h * 0.68}z` +
      d`M${at(i) - step * 0.28} ${foot - h * 0.45}v${-h * 0.15}h${step * 0.56}v${h * 0.15}z`;
    s.path(d`M${cx - w / 2} ${foot}v${-h * 0.3}h${w}v${h * 0.3}z`, s.solid(dim(c, 0.16)));
    s.path(series(count, shield).join(''), s.solid(lit(c, 0.4), 0.7, 0.34));
    s.path(series(count, cross).join(''), s.accent);
  };
  /** A sentry box with a melon dome. */
  const turret = (cx, foot, w, h) => {
    const [r, top] = [w / 2, foot - h];
    const cone = d`M${cx - r} ${foot}c${w * 0.1} ${w * 0.4} ${w * 0.35} ${w * 0.5} ${r} ${w * 0.8}`;
    const back = d`c${w * 0.15} ${-w * 0.3} ${w * 0.4} ${-w * 0.4} ${r} ${-w * 0.8}z`;
    s.path(cone + back, s.solid(dim(c, 0.14), 0.4, 0.46));
    block(cx, foot, w, h);
    openings(s, [[cx, foot - h * 0.22]], w * 0.28, h * 0.5, glass);
    for (const up of [4, h]) rope(cx, foot - up, w, 7);
    [1, 0.62, 0.22].forEach((k, i) => {
      const u = r * k;
      const left = d`M${cx - u} ${top}c${-u * 0.2} ${-r} ${u * 0.5} ${-w * 0.76} ${u} ${-w * 0.84}`;
      const right = d`c${u * 0.5} ${w * 0.08} ${u * 1.2} ${w * 0.34} ${u} ${w * 0.84}z`;
      s.path(left + right, s.solid(lit(c, i * 0.26), 0.6, 0.5 - i * 0.1));
    });
    s.path(oval(cx, top - w * 0.9, w * 0.11), s.solid(lit(c, 0.3)));
  };
  const windows = (at, up, w, h) =>
    openings(
      s,
      at.map((k) => [x + k, up]),
      w,
      h,
      glass,
    );

  const top = 486;
  block(x, top, 156, 84);
  shields(x, top - 80, 168, 7);
  windows([-36, 36], top - 24, 22, 42);
  for (const side of [-1, 1]) turret(x + side * 114, top + 6, 50, 56);
  block(x, 880, 228, 880 - top);
  shields(x, top + 2, 180, 7);
  rope(x, top, 228, 11);
  windows([-62, 0, 62], top + 92, 32, 62);
  rope(x, top + 112, 228);
  // The loggia stands out from the wall.
  s.path(d`M${x - 112} ${top + 160}l20 -26h184l20 26z`, s.solid(lit(c, 0.2), 0.5, 0.4));
  block(x, top + 238, 208, 78, 0.16);
  windows(
    series(7, (i) => i * 28 - 84),
    top + 214,
    20,
    48,
  );
  s.path(series(14, (i) => d`M${x - 98 + i * 14.4} ${top + 236}v-20h8v20z`).join(''), lit(c, 0.6));
  rope(x, top + 236, 212, 12);
  windows([-62, 62], top + 340, 28, 54);

  // The bastion lies in the river.
  const [bx, w] = [x + 110, 540];
  block(bx, y, w, y - 852);
  windows(
    series(6, (i) => i * 70 - 65),
    938,
    32,
    36,
  );
  shields(bx, 854, w - 20, 15);
  rope(bx, 850, w, 11);
  rope(bx, y - 16, w, 16);
  for (const at of [-0.5, -0.17, 0.17, 0.5]) turret(bx + at * w, 854, 48, 52);
}

/** Its likeness in the water: the wide bastion, then the tower. */
function likeness(s) {
  const ripple = (i, t) => {
    const [x, w, h] = i < 5 ? [750, 272 - i * 12, 7 + i * 0.7] : [650, 150 - t * 100, 7 + i * 0.7];
    return d`M${x - w + s.rnd(-9, 9)} ${986 + i * (13 + i)}q${w} ${-h} ${w * 2} 0q${-w} ${h} ${-w * 2} 0`;
  };
  s.path(series(13, ripple).join(''), lit(s.stone, 0.4), ' opacity=".6"');
}

/** A ship of the explorers, 100 high; a negative height sails to the left. */
function ship(s, x, y, h, depth) {
  const [canvas, wood, red] = ['#fff3dc', '#a8643c', s.accent].map((colour) => s.air(colour, depth));
  const sail = (cx, top, w, high) => {
    const [r, foot] = [w / 2, top + high];
    const right = d`M${cx - r * 0.84} ${top}h${r * 1.68}Q${cx + r * 1.3} ${top + high * 0.6} ${cx + r} ${foot}`;
    const left = d`q${-r} ${-high * 0.2} ${-r * 2} 0q${r * 0.3} ${-high * 0.5} ${r * 0.16} ${-high}z`;
    s.path(right + left, s.solid(canvas, 0.5, 0.22));
    // Four arms that widen outwards.
    const k = r * 0.46;
    const arm = (turn) => `<path d="M-1.4-1.4L-3.4-10H3.4L1.4-1.4Z" transform="rotate(${turn})"/>`;
    const place = d`translate(${cx + r * 0.08} ${top + high * 0.44}) scale(${k / 10})`;
    s.add(`<g fill="${red}" transform="${place}">${[0, 90, 180, 270].map(arm).join('')}</g>`);
  };
  s.add(d`<g transform="translate(${x} ${y}) scale(${h / 100} ${Math.abs(h) / 100})">`);
  s.path('M-1-14V-100H1V-14ZM-27-14V-78H-25.4V-14ZM25-14V-74H26.6V-14Z', dim(wood, 0.3));
  s.path('M1-100C8-103 10-97 18-99V-94C10-92 8-98 1-95Z', red);
  for (const place of [
    [-26, -72, 24, 38],
    [25, -68, 22, 34],
    [0, -90, 20, 18],
    [0, -70, 38, 48],
  ])
    sail(...place);
  s.path('M-46-26L-34-24-32-17H26L29-27H44C43-14 38-4 32 1H-32C-40-5-44-15-46-26Z', s.solid(wood, 0.4, 0.4));
  s.path('M-41-12H39L37.6-8.6H-39Z', '#ffce6a');
  s.path('M-44 2Q-20-4 0 0T44 1Q20 6 0 5T-44 2Z', '#fff', ' opacity=".7"');
  s.add('</g>');
}

/** Lisbon's pavement: waves of blue and pale stone that grow towards the viewer. */
function pavement(s, pts) {
  const cream = '#fbeed6';
  const place = hill(s, pts, cream, 0, { sun: 700 });
  for (let i = 0, y = pts[0][1] + 30, high = 26; i < 7; i++, y += high * 2.3, high *= 1.3) {
    const wave = (low) =>
      series(15, (k) => {
        const x = 720 + (k - 7 + (i % 2) / 2) * high * 5;
        return [x, y + low + (k % 2 ? -1 : 1) * high * 0.42];
      });
    s.path(`${from(wave(0))}${on(wave(high).reverse())}Z`, mix('#86a8dc', cream, 0.45), place);
  }
}

export default {
  name: 'Portugal',
  seed: 8,
  sun: [400, 400],
  palette: {
    sky: '#1f86f0',
    light: '#fff0cf',
    haze: '#c6e4fb',
    stone: '#f3dcc0',
    land: '#9ecb4c',
    leaf: '#2c8560',
    accent: '#e2553f',
  },
  flower: { colour: '#e8458c', heart: '#ffd94a' },
  leaf: { pairs: 10, size: 0.26, width: 0.36 },
  far(s) {
    const bank = [
      [-80, 880],
      [100, 830],
      [260, 820],
      [420, 860],
      [700, 905],
      [1000, 900],
      [1250, 880],
      [1530, 890],
    ];
    hill(s, bank, s.leaf, 0.8);
    water(s, 930, { colour: mix(s.sky, '#22bdea', 0.42), depth: 1500, glints: 34, sun: 400 });
  },
  mark(s) {
    ship(s, 1160, 975, 190, 0.3);
    likeness(s);
    tower(s);
  },
  middle(s) {
    ship(s, -70, 1960, 860, 0.06);
    ship(s, 1520, 2060, -780, 0.06);
    pavement(s, crest(s, 2150, 2190, 6));
  },
};
