/*
 * How the countries are painted: colour, paths, and the strokes that every background shares
 * (sky, ridges, water, trees, fields, flowers), so that all look like one artist's work.
 * A country (one file each, beside this one) adds its palette, its landmark, its plants and a seed
 * for everything left to chance.
 */

export const W = 1440;
export const H = 3120;

// ── Colour ──────────────────────────────────────────────────────────────────────────────────

// Mixed in OKLab: halfway between sky blue and peach lies a pale lilac there, not grey.
const toLab = (hex) => {
  const [r, g, b] = [1, 3, 5].map((i) => {
    const v = Number.parseInt(hex.slice(i, i + 2), 16) / 255;
    return v <= 0.04045 ? v / 12.92 : ((v + 0.055) / 1.055) ** 2.4;
  });
  const l = Math.cbrt(0.4122 * r + 0.5363 * g + 0.0514 * b);
  const m = Math.cbrt(0.2119 * r + 0.6807 * g + 0.1074 * b);
  const s = Math.cbrt(0.0883 * r + 0.2817 * g + 0.63 * b);
  return [
    0.2105 * l + 0.7936 * m - 0.0041 * s,
    1.978 * l - 2.4286 * m + 0.4506 * s,
    0.0259 * l + 0.7828 * m - 0.8087 * s,
  ];
};
const toHex = ([L, a, b]) => {
  const l = (L + 0.3963 * a + 0.2158 * b) ** 3;
  const m = (L - 0.1056 * a - 0.0639 * b) ** 3;
  const s = (L - 0.0895 * a - 1.2915 * b) ** 3;
  const rgb = [
    4.0767 * l - 3.3077 * m + 0.231 * s,
    -1.2684 * l + 2.6098 * m - 0.3413 * s,
    -0.0042 * l - 0.7034 * m + 1.7076 * s,
  ].map((v) => Math.min(1, Math.max(0, v <= 0.0031308 ? 12.92 * v : 1.055 * v ** (1 / 2.4) - 0.055)));
  return `#${rgb
    .map((v) =>
      Math.round(255 * v)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
};

export const mix = (one, other, share) => {
  const to = toLab(other);
  return toHex(toLab(one).map((v, i) => v + (to[i] - v) * share));
};
/** In the sun: lighter and warmer. */
export const lit = (colour, t = 0.3) => {
  const [L, a, b] = toLab(colour);
  return toHex([L + (1 - L) * t * 0.85, a * (1 - 0.25 * t), b * (1 - 0.3 * t) + 0.03 * t]);
};
/** In the shade: darker and bluer, never grey. */
export const dim = (colour, t = 0.3) => {
  const [L, a, b] = toLab(colour);
  return toHex([L * (1 - 0.6 * t), a + 0.02 * t, b - 0.09 * t]);
};

// ── Paths ───────────────────────────────────────────────────────────────────────────────────

export const round = (v) => Math.round(v * 10) / 10;
/** Path text, its numbers rounded to a tenth. */
export const d = (text, ...values) =>
  text.reduce((all, part, i) => {
    const value = values[i - 1];
    return all + (typeof value === 'number' ? round(value) : value) + part;
  });
export const series = (count, make) => Array.from({ length: count }, (_, i) => make(i, i / (count - 1 || 1)));

/** Joins points smoothly (Catmull-Rom) or by straight lines; `from` begins a path, `on` continues one. */
const curve = (pts) =>
  pts
    .slice(1)
    .map((end, i) => {
      const [before, start, after] = [pts[i - 1] ?? pts[i], pts[i], pts[i + 2] ?? end];
      const [dx, dy] = [end[0] - before[0], end[1] - before[1]];
      const [ex, ey] = [after[0] - start[0], after[1] - start[1]];
      return d`C${start[0] + dx / 6} ${start[1] + dy / 6} ${end[0] - ex / 6} ${end[1] - ey / 6} ${end[0]} ${end[1]}`;
    })
    .join('');
export const straight = (pts) =>
  pts
    .slice(1)
    .map(([x, y]) => d`L${x} ${y}`)
    .join('');
export const from = (pts, way = curve) => d`M${pts[0][0]} ${pts[0][1]}${way(pts)}`;
export const on = (pts, way = curve) => d`L${pts[0][0]} ${pts[0][1]}${way(pts)}`;
export const oval = (x, y, rx, ry = rx) =>
  d`M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0`;
export const shape = (path, fill, more = '') => `<path d="${path}" fill="${fill}"${more}/>`;

// ── Scene ───────────────────────────────────────────────────────────────────────────────────

/** The picture being painted, `s` from here on: its palette, its seeded chance, its shapes and gradients. */
export function scene(code, { palette, seed, flower }) {
  const shapes = [];
  const defs = [];
  let state = seed;
  const stops = (list) =>
    list
      .map(([at, colour, alpha = 1]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${alpha}"/>`)
      .join('')
      .replaceAll(' stop-opacity="1"', '');

  const s = {
    ...palette,
    bloom: flower.colour,
    rnd(low = 0, high = 1) {
      state = (state + 0x6d2b79f5) | 0;
      let t = Math.imul(state ^ (state >>> 15), 1 | state);
      t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
      return low + (high - low) * (((t ^ (t >>> 14)) >>> 0) / 4294967296);
    },
    add: (...markup) => shapes.push(...markup),
    path: (...args) => shapes.push(shape(...args)),
    /** Keeps a definition; its id starts with the country, so that several pictures fit on one page. */
    def(make) {
      const at = defs.push('') - 1;
      const id = code + at.toString(36);
      defs[at] = make(id);
      return id;
    },
    /** Gradient from x1 y1 to x2 y2: in picture units when these are large, else in the shape's own box. */
    fade(list, [x1, y1, x2, y2] = [0, 0, 0, 1]) {
      const units = Math.max(x2, y2) > 1 ? ' gradientUnits="userSpaceOnUse"' : '';
      const line = d`x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}"`;
      const make = (id) => `<linearGradient id="${id}" ${line}${units}>${stops(list)}</linearGradient>`;
      return `url(#${s.def(make)})`;
    },
    /** Gradient outwards from x y. */
    glow(list, x, y, rx, ry = rx) {
      const place = d`gradientUnits="userSpaceOnUse" gradientTransform="translate(${x} ${y}) scale(${rx} ${ry})"`;
      const make = (id) => `<radialGradient id="${id}" cx="0" cy="0" r="1" ${place}>${stops(list)}</radialGradient>`;
      return `url(#${s.def(make)})`;
    },
    /** Light falls from the left: how every solid thing is filled. */
    solid: (c, light = 0.34, shade = 0.36) =>
      s.fade(
        [
          [0, lit(c, light * 0.6)],
          [0.26, lit(c, light)],
          [0.6, c],
          [1, dim(c, shade)],
        ],
        [0, 0, 1, 0],
      ),
    /** With distance (0 near, 1 far) a colour turns into air. */
    air: (colour, depth) => mix(colour, palette.haze, depth * 0.8),
    clip: (inner) => ` clip-path="url(#${s.def((id) => `<clipPath id="${id}">${inner}</clipPath>`)})"`,
    svg: (width = W, height = H) =>
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidYMid slice">` +
      `<defs>${defs.join('')}</defs>\n${shapes.join('\n')}\n</svg>\n`,
  };
  return s;
}

// ── Sky ─────────────────────────────────────────────────────────────────────────────────────

function sky(s, [x, y]) {
  const white = mix(s.light, '#ffffff', 0.65);
  const all = `M0 0H${W}V1500H0Z`;
  const low = mix(s.haze, s.light, 0.5);
  s.path(
    all,
    s.fade([
      [0, s.sky],
      [0.27, mix(s.sky, s.haze, 0.5)],
      [0.45, low],
      [0.6, s.light],
      [1, s.light],
    ]),
  );
  s.path(
    all,
    s.glow(
      [
        [0, white, 0.9],
        [0.2, white, 0.5],
        [0.5, s.light, 0.25],
        [1, s.light, 0],
      ],
      x,
      y,
      1000,
    ),
  );
  for (const [r, alpha] of [
    [330, 0.13],
    [215, 0.2],
    [128, 0.34],
  ])
    s.path(oval(x, y, r), white, ` opacity="${alpha}"`);
  s.path(oval(x, y, 70), '#fff');
  cloud(s, x < 720 ? 850 : -130, s.rnd(410, 470), s.rnd(380, 450));
  cloud(s, -150, s.rnd(700, 790), s.rnd(420, 540));
  cloud(s, s.rnd(1030, 1090), s.rnd(760, 840), s.rnd(460, 560));
}

/** Heaped high on a flat foot, white above and melting into the air below. */
export function cloud(s, x, y, w) {
  const h = w * 0.36;
  const heaps = [
    [0.15, 0.26],
    [0.34, 0.62],
    [0.55, 1],
    [0.74, 0.66],
    [0.9, 0.3],
  ].map(([at, k]) => {
    const r = h * (0.1 + 0.4 * k) * s.rnd(0.92, 1.1);
    return oval(x + w * at, y - r, r * 1.12, r);
  });
  const foot = d`M${x + w * 0.15} ${y}h${w * 0.75}v${-h * 0.3}h${-w * 0.75}z`;
  const tones = [
    [0, '#fff', 0.95],
    [0.5, mix('#ffffff', s.light, 0.5), 0.75],
    [1, s.light, 0],
  ];
  s.path(heaps.join('') + foot, s.fade(tones, [0, y - h, 0, y + h * 0.1]));
}

/** Soft beams from the sun across the land. */
function beams(s, [x, y]) {
  const end = (a) => d`L${x + Math.cos(a) * 2600} ${y + Math.sin(a) * 2600}`;
  const fan = series(7, (i) => {
    const [a, half] = [0.2 + i * 0.36 + s.rnd(-0.06, 0.06), s.rnd(0.03, 0.07)];
    return d`M${x} ${y}${end(a - half)}${end(a + half)}Z`;
  });
  // Only where it shows: the fan reaches far beyond the picture, and blurring all of it takes seconds.
  const place =
    'filterUnits="userSpaceOnUse" x="-60" y="0" width="1560" height="2400" color-interpolation-filters="sRGB"';
  const soft = s.def((id) => `<filter id="${id}" ${place}><feGaussianBlur stdDeviation="14"/></filter>`);
  const gold = s.glow(
    [
      [0, s.light, 0],
      [0.25, s.light, 0.2],
      [1, s.light, 0],
    ],
    x,
    y,
    1900,
  );
  s.path(fan.join(''), gold, ` filter="url(#${soft})"`);
}

// ── Land and water ──────────────────────────────────────────────────────────────────────────

/** The crest of a hill that swings from one height at the left edge to another at the right. */
export const crest = (s, left, right, bump = 12) =>
  series(8, (i, t) => [i * 230 - 80, left + (right - left) * (0.5 - Math.cos(t * Math.PI) / 2) + s.rnd(-bump, bump)]);

/**
 * Land from its crest down: a bright edge, a warm patch under the `sun`, shade beyond it and mist
 * at the foot. With `shore` it ends at that waterline. Answers a clip for what lies on it.
 */
export function hill(s, pts, colour, depth, { sun = 380, shore = 0 } = {}) {
  const c = s.air(colour, depth);
  const top = Math.min(...pts.map(([, y]) => y));
  const id = s.def((name) => d`<path id="${name}" d="${from(pts)}V${shore || top + 1200}H${pts[0][0]}Z"/>`);
  const place = shore ? '' : d` transform="translate(${-7 + depth * 5} ${13 - depth * 9})"`;
  const lay = (fill, at = place) => s.add(`<use href="#${id}" fill="${fill}"${at}/>`);
  const foot = depth ? mix(c, s.haze, 0.28) : dim(c, 0.2);
  lay(lit(c, 0.55), '');
  lay(
    s.fade(
      [
        [0, lit(c, 0.14)],
        [0.35, c],
        [0.7, dim(c, 0.08)],
        [1, foot],
      ],
      [0, top, 0, top + 480],
    ),
  );
  lay(
    s.glow(
      [
        [0, dim(c, 0.3), 0.5],
        [1, dim(c, 0.2), 0],
      ],
      sun > 720 ? sun - 800 : sun + 800,
      top + 260,
      620,
      230,
    ),
  );
  lay(
    s.glow(
      [
        [0, lit(mix(c, '#ffdf3f', 0.3), 0.45), 0.9],
        [1, lit(c, 0.3), 0],
      ],
      sun,
      top + 70,
      640,
      260,
    ),
  );
  return s.clip(`<use href="#${id}"${place}/>`);
}

/** Planted rows that fan out from a point behind the crest and fade towards the viewer. */
export function rows(s, clip, [fx, fy], [y0, y1]) {
  const mid = (y0 + y1) / 2;
  const at = (x, y) => fx + ((x - fx) * (y - fy)) / (y1 - fy);
  const strips = series(46, (i) => fx - 2800 + i * 124)
    .filter((x) => at(x, y0) > -80 && at(x, y0) < W + 80)
    .map((x) => {
      const [left, right] = [x, x + 62].map((v) => ({ top: at(v, y0), bend: at(v, mid) + 40, foot: v }));
      const down = d`M${left.top} ${y0}Q${left.bend} ${mid} ${left.foot} ${y1}`;
      return down + d`H${right.foot}Q${right.bend} ${mid} ${right.top} ${y0}Z`;
    });
  const c = s.air(s.leaf, 0.25);
  s.path(
    strips.join(''),
    s.fade(
      [
        [0, c, 0.7],
        [0.5, c, 0.4],
        [1, c, 0],
      ],
      [0, y0, 0, y1],
    ),
    clip,
  );
}

/** A way that winds down a hill along [x, y, width] points; `line` is the colour of its broken centre line. */
export function road(s, clip, pts, colour, line) {
  const side = (k) => pts.map(([x, y, w]) => [x + w * k, y]);
  const strip = (a, b) => `${from(side(a))}${on(side(b).reverse())}Z`;
  const [top, end] = [pts[0][1], pts.at(-1)[1]];
  s.add(`<g${clip}>`);
  s.path(strip(-0.56, 0.53), lit(s.land, 0.5), ' opacity=".8"');
  s.path(
    strip(-0.5, 0.5),
    s.fade(
      [
        [0, lit(colour, 0.4)],
        [1, colour],
      ],
      [0, top, 0, end],
    ),
  );
  if (line) {
    let dashes = '';
    for (let y = top, step = 18; y < end; y += step, step *= 1.22) dashes += d`M0 ${y}H${W}V${y + step * 0.55}H0Z`;
    s.path(strip(-0.035, 0.035), line, s.clip(shape(dashes, '#000')));
  }
  s.add('</g>');
}

/** Water from y down, with glints under the sun and the far `bank` mirrored in it. */
export function water(s, y, { colour = mix(s.sky, '#1cb2e4', 0.45), depth = 500, glints = 14, sun = 700, bank } = {}) {
  const shine = mix(lit(colour, 0.55), s.light, 0.5);
  const tones = [
    [0, shine],
    [0.14, lit(colour, 0.34)],
    [0.5, colour],
    [1, dim(colour, 0.14)],
  ];
  s.path(`M0 ${y}H${W}V${H}H0Z`, s.fade(tones, [0, y, 0, y + depth]));
  if (bank)
    s.path(
      `M0 ${y}H${W}V${y + 150}H0Z`,
      s.fade([
        [0, dim(bank, 0.25), 0.8],
        [0.12, bank, 0.6],
        [1, bank, 0],
      ]),
    );
  const glint = series(glints, (i) => {
    const t = s.rnd() ** 1.4;
    const [w, h] = [(34 + t * 200) * s.rnd(0.6, 1.3), 3 + t * 8];
    const x = (i % 3 ? sun + s.rnd(-1, 1) * (110 + t * 420) : s.rnd(0, W)) - w / 2;
    return d`M${x} ${y + 12 + t * depth}q${w / 2} ${-h} ${w} 0q${-w / 2} ${h} ${-w} 0`;
  });
  s.path(glint.join(''), '#fff', ' opacity=".45"');
}

/** A snow-capped mountain: with a `crater` a volcano, `rough` one of a jagged range. */
export function peak(s, x, y, w, h, depth, { crater = 0, rough = 0 } = {}) {
  const c = s.air(dim(s.sky, 0.22), depth);
  const way = rough ? straight : curve;
  const flank = (side) =>
    series(11, (i, up) => {
      const nick = i % 10 ? s.rnd(-1, 1) * rough * w * (1.1 - up) : 0;
      return [x + side * (crater + (w / 2 - crater) * (1 - up) ** 1.5) + nick, y - h * up + nick * 0.4];
    });
  const [left, right] = [flank(-1), flank(1).reverse()];
  const summit = crater ? d`q${crater} ${h * 0.035} ${crater * 2} 0` : '';
  const air = mix(c, s.haze, 0.8);
  s.path(
    `${from(left, way)}${summit}${on(right, way)}Z`,
    s.fade([
      [0, lit(c, 0.25)],
      [1, air],
    ]),
  );
  const ridge = d`H${x + w * 0.1}Q${x - w * 0.02} ${y - h * 0.5} ${x} ${y - h}Z`;
  s.path(
    from([[x, y - h], ...right.slice(1)], way) + ridge,
    s.fade([
      [0, dim(c, 0.22)],
      [1, air, 0.3],
    ]),
  );
  // Snow runs down in tongues from just above the middle.
  const [l, r] = [left.slice(6), right.slice(0, 5)];
  const [start, end] = [r.at(-1), l[0]];
  const tongues = series(11, (i, t) => {
    const drop = i % 2 ? -s.rnd(0.04, 0.12) : i % 10 ? s.rnd(0.03, 0.1) : 0;
    return [start[0] + (end[0] - start[0]) * t, end[1] + drop * h];
  });
  const snow = [
    [0, '#fff'],
    [0.46, '#fff'],
    [0.6, lit(c, 0.78)],
    [1, lit(c, 0.55)],
  ];
  s.path(`${from(l, way)}${summit}${on(r, way)}${on(tongues, way)}Z`, s.fade(snow, [0, 0, 1, 0.1]));
}

// ── Plants ──────────────────────────────────────────────────────────────────────────────────

/** A leafy mass over ellipses [x, y, rx, ry] in three tones: shade, body, sunlit top. */
export function heap(s, list, colour, { bump = 0.34, tones = [dim(colour, 0.34), colour, lit(colour, 0.36)] } = {}) {
  const paths = ['', '', ''];
  for (const [x, y, rx, ry] of list) {
    const r = Math.min(rx, ry) * bump;
    const [top, high] = [x - rx * 0.2, y - ry * 0.44];
    const count = Math.round((Math.PI * (rx + ry)) / (r * 1.5));
    paths[0] += oval(x, y, rx, ry);
    paths[1] += oval(x - rx * 0.05, y - ry * 0.14, rx * 0.94, ry * 0.86);
    paths[2] += oval(top, high, rx * 0.54, ry * 0.34);
    for (let i = 0; i < count; i++) {
      const angle = (i / count) * 2 * Math.PI + s.rnd(-0.1, 0.1);
      const [u, v, k] = [Math.cos(angle), Math.sin(angle), r * s.rnd(0.75, 1.2)];
      paths[0] += oval(x + u * rx, y + v * ry, k);
      if (v < 0.5) paths[1] += oval(x + u * rx * 0.92 - r * 0.12, y + v * ry * 0.9 - r * 0.16, k * 0.94);
      if (i % 2) paths[2] += oval(top + u * rx * 0.52, high + v * ry * 0.32, k * 0.7);
    }
  }
  return paths.map((path, i) => shape(path, tones[i])).join('');
}

/** Leaves [x, y, angle, length, width], each with a sunlit and a shaded half. */
export function leaves(list, colour, light = 0.24, shade = 0.16) {
  const halves = ['', ''];
  for (const [x, y, angle, length, width] of list) {
    const [u, v] = [Math.cos(angle), Math.sin(angle)];
    const half = (side) => {
      const [cx, cy] = [x + u * length * 0.42 + v * width * side, y + v * length * 0.42 - u * width * side];
      return d`M${x} ${y}Q${cx} ${cy} ${x + u * length} ${y + v * length}Z`;
    };
    halves[0] += half(u > 0 ? 1 : -1);
    halves[1] += half(u > 0 ? -1 : 1);
  }
  return shape(halves[0], lit(colour, light)) + shape(halves[1], dim(colour, shade));
}

/** A stem that bends by `bend` over its length, with leaves on both sides. */
export function sprig(
  x,
  y,
  angle,
  length,
  colour,
  { pairs = 9, size = 0.3, width = 0.3, bend = 0.8, open = 0.8 } = {},
) {
  const list = [];
  const stem = [[x, y]];
  for (let i = 0; i < pairs; i++) {
    const leaf = length * size * (0.55 + 0.6 * Math.sin(Math.PI * (0.18 + (0.72 * i) / pairs)));
    x += (Math.cos(angle) * length) / pairs;
    y += (Math.sin(angle) * length) / pairs;
    angle += bend / pairs;
    stem.push([x, y]);
    for (const side of [-1, 1]) list.push([x, y, angle + side * open, leaf, leaf * width]);
  }
  list.push([x, y, angle, length * size * 0.8, length * size * width]);
  const line = `stroke="${dim(colour, 0.3)}" stroke-width="${round(length * 0.016)}" stroke-linecap="round"`;
  return shape(from(stem), 'none', ` ${line}`) + leaves(list, colour);
}

/** Blades that spring from one spot. */
export function tuft(s, x, y, length, colour) {
  const blades = [0, 5, 1, 6, 2, 7, 3, 8, 4].map((i) => {
    const t = i / 4 - 1;
    const size = length * (1 - 0.35 * t * t) * s.rnd(0.85, 1.1);
    return [x + t * length * 0.08, y, t * 1.15 - Math.PI / 2, size, length * 0.13];
  });
  return leaves(blades, colour);
}

/** A blossom of round petals, or of pointed ones when they are `slim`. */
export function blossom(x, y, r, { petals = 5, slim = 0, colour, heart = '#f7c52f' }) {
  const turn = (i) => (i / petals) * 2 * Math.PI - 1.9;
  const ring = (at, size) =>
    series(petals, (i) => oval(x + Math.cos(turn(i)) * r * at, y + Math.sin(turn(i)) * r * at, r * size)).join('');
  const crown = slim
    ? [
        leaves(
          series(petals, (i) => [x, y, turn(i), r, r * slim]),
          colour,
          0.3,
          0.1,
        ),
      ]
    : [
        shape(ring(0.62, 0.5), dim(colour, 0.16)),
        shape(ring(0.6, 0.45), colour),
        shape(ring(0.5, 0.27), lit(colour, 0.4)),
      ];
  const middle = [shape(oval(x, y, r * 0.3), dim(heart)), shape(oval(x - r * 0.03, y - r * 0.05, r * 0.24), heart)];
  return [...crown, ...middle].join('');
}

/** Trees are 100 high and stand at 0 0; `edge` is where a tall one frames the picture from the left. */
export const TREES = {
  cypress: {
    edge: 72,
    draw(s, c) {
      const reach = (up) => 8.3 * Math.sin(Math.PI * (0.14 + 0.86 * up) ** 0.6);
      const blades = series(19, (i, up) =>
        (i % 2 ? [-0.5, 0.5] : [-1, 1, i % 4 ? 0.12 : -0.12]).map((k) => [
          k * reach(up),
          -4 - up * 84,
          k * 0.42 * (1.1 - up) - Math.PI / 2,
          15 - up * 2,
          7.5 - up * 4,
        ]),
      );
      const flame = 'M-2 0C-15-4-14-38-9-62-6-80-2-94 0-100 3-93 7-78 10-60 14-36 13-4 2 0Z';
      return shape(flame, s.solid(c, 0.1, 0.4)) + leaves(blades.flat().reverse(), c, 0.14, 0.08);
    },
  },
  pine: {
    edge: -40,
    draw(s, c) {
      const wood = 'M-2 0C-2-20-4-34-3-50L-20-70-16-72-1-56 0-74 3-74 2-56 19-71 21-69 4-50C3-34 4-18 5 0Z';
      const crown = [
        [-22, -73, 18, 7],
        [20, -74, 18, 7],
        [0, -82, 24, 10],
      ];
      return shape(wood, s.solid('#a8664a')) + heap(s, crown, c, { bump: 0.55 });
    },
  },
  round: {
    edge: -40,
    draw: (s, c) =>
      shape('M-4 0C-2-20-3-34-2-46H3C2-34 3-18 5 0Z', s.solid('#8a5a46')) +
      heap(
        s,
        [
          [-14, -48, 20, 18],
          [16, -50, 20, 18],
          [0, -70, 22, 20],
        ],
        c,
      ),
  },
  fir: {
    edge: 30,
    draw(s, c) {
      const tier = ([y, w, h]) => {
        const hem = series(9, (i, t) => [w * (1 - 2 * t), y + 2.5 - (i % 2) * 3.2 - Math.abs(t - 0.5) * 5]);
        const right = d`M0 ${y - h}Q${w * 0.3} ${y - h * 0.35} ${hem[0][0]} ${hem[0][1]}`;
        const left = d`Q${-w * 0.3} ${y - h * 0.35} 0 ${y - h}Z`;
        return shape(right + straight(hem) + left, s.solid(c, 0.3, 0.45));
      };
      const tiers = [
        [-8, 26, 36],
        [-26, 22, 34],
        [-44, 17.5, 32],
        [-60, 13, 28],
        [-75, 8.5, 25],
      ];
      return shape('M-3 0V-14H3V0Z', dim('#8a5a46')) + tiers.map(tier).join('');
    },
  },
  palm: {
    edge: -120,
    draw(s, c) {
      const fronds = [
        [-2.95, 40, -0.9],
        [-2.6, 44, -1.2],
        [-2.1, 40, -1.3],
        [-1.55, 30, -0.5],
        [-0.2, 40, 0.9],
        [-0.55, 44, 1.2],
        [-1, 40, 1.3],
      ].map(([angle, length, bend]) => sprig(6, -70, angle, length, c, { size: 0.42, width: 0.2, bend, open: 0.75 }));
      return shape('M-4 0C-2-22-6-44 4-70L8-69C1-46 3-22 4 0Z', s.solid('#c08a5c')) + fronds.join('');
    },
  },
  /** A tree in flower, in the colour of the country's blossom. */
  bloom: {
    edge: -92,
    draw(s, _, depth) {
      const c = s.air(s.bloom, depth);
      const wood = 'M-5 0C-2-16-4-26-6-34L-28-58-24-60-3-42 2-64 6-64 3-40 24-58 28-56 6-30C4-18 5-8 7 0Z';
      const crown = [
        [-30, -60, 17, 13],
        [30, -60, 18, 13],
        [-14, -76, 20, 14],
        [16, -78, 20, 14],
      ];
      return shape(wood, s.solid('#7a4a58')) + heap(s, crown, c, { bump: 0.42, tones: [dim(c, 0.2), c, lit(c, 0.6)] });
    },
  },
};

/** Trees [kind, x, y, height] at one distance; a negative height mirrors the tree. */
export function grove(s, depth, list) {
  const grown = {};
  for (const [kind, x, y, high] of list) {
    grown[kind] ??= s.def((id) => `<g id="${id}">${TREES[kind].draw(s, s.air(s.leaf, depth), depth)}</g>`);
    const scale = `${round(high) / 100} ${Math.abs(round(high)) / 100}`;
    s.add(d`<use href="#${grown[kind]}" transform="translate(${x} ${y}) scale(${scale})"/>`);
  }
}

// ── Layers that most countries share ────────────────────────────────────────────────────────

/**
 * The calm middle, where panels lie: fields that swing to and fro towards the viewer between two
 * tall trees, and in front of them a road in the colour `way`, or without one a lake. `turn` -1
 * mirrors it, `top` is the first crest, `planted` adds rows, `soil` colours the three far fields.
 */
export function fields(s, { tree, top = 1015, turn = 1, planted = false, way, line, soil = [s.land, s.land, s.land] }) {
  const swing = (a, b) => (turn > 0 ? crest(s, a, b) : crest(s, b, a));
  const sun = (x) => ({ sun: turn > 0 ? x : W - x });
  hill(s, swing(top, top + 45), soil[0], 0.32, sun(300));
  const field = hill(s, swing(1400, 1190), soil[1], 0.22, sun(1000));
  if (planted) rows(s, field, [turn > 0 ? 1500 : -60, 900], [1150, 1800]);
  hill(s, swing(1570, 1800), soil[2], 0.12, sun(300));

  const [left, right] = way ? [2150, 1980] : [2330, 2200];
  if (!way) {
    const bank = mix(s.land, s.leaf, 0.3);
    hill(s, swing(1990, 1930), bank, 0.08, { shore: 2050, ...sun(900) });
    water(s, 2050, { bank });
  }
  const near = (x) => (turn > 0 ? x : W - x);
  const { edge } = TREES[tree];
  grove(s, 0.05, [
    [tree, near(edge), left + 60, 980 * turn],
    [tree, near(W - edge), right + 90, -860 * turn],
  ]);
  const front = hill(s, swing(left, right), s.land, 0.04, sun(900));
  const bends = [
    [1010, -20, 26],
    [900, 60, 44],
    [980, 160, 70],
    [760, 320, 116],
    [640, 540, 190],
    [820, 820, 300],
  ];
  if (way)
    road(
      s,
      front,
      bends.map(([x, y, w]) => [near(x), right + y, w]),
      way,
      line,
    );
  hill(s, swing(2460, 2600), s.leaf, 0, sun(200));
}

/** Bushes, leaves and the country's flower fill the lower corners and leave the middle free. */
function corners(s, { flower, leaf }) {
  const dark = dim(s.leaf, 0.16);
  for (const side of [-1, 1]) {
    const x = (v) => (side < 0 ? v : W - v);
    const size = s.rnd(0.85, 1.1);
    const rise = (tilt) => -Math.PI / 2 - side * tilt;
    s.add(sprig(x(-20), 2570, rise(0.25), 500 * size, dark, { bend: -side * 0.8, ...leaf }));
    s.add(sprig(x(110), 2630, rise(0.42), 380 * size, s.leaf, { bend: -side * 0.9, ...leaf }));
    const bush = [
      [x(-30), 2630, 190, 200],
      [x(150), 2800, 210, 190],
      [x(60), 3060, 420, 220],
    ];
    s.add(heap(s, bush, dark, { bump: 0.3, tones: [dim(dark), dark, lit(dark, 0.16)] }));
    s.add(tuft(s, x(250 * size), 2740, 230, s.leaf));
    for (const [at, y, r] of [
      [66, 2385, 68],
      [190, 2480, 56],
      [44, 2540, 50],
      [150, 2640, 50],
    ]) {
      s.add(blossom(x(at + s.rnd(-26, 26)), y + s.rnd(-34, 24), r * s.rnd(0.85, 1.15), flower));
    }
  }
}

// ── Openings ────────────────────────────────────────────────────────────────────────────────

export function openings(s, list, w, h, colour) {
  const r = w / 2;
  s.path(list.map(([x, y]) => d`M${x - r} ${y}v${r - h}a${r} ${r} 0 0 1 ${w} 0v${h - r}z`).join(''), colour);
}

// ── Picture ─────────────────────────────────────────────────────────────────────────────────

/*
 * What a country file exports as its default:
 *
 * palette  sky (zenith), light (horizon and sun), haze (what distance turns into), stone (the
 *          landmark), land (fields), leaf (plants), accent (roofs and the landmark's second colour)
 * sun      where it stands, beside the landmark's top
 * flower   the blossom in the lower corners
 * leaf     the shape of the sprigs beside it
 * far      ridges, water, and last the ground that the landmark stands on
 * mark     the landmark and the trees around it
 * middle   everything in front; below y 1100 nothing small or dark except at the edges, since
 *          panels lie there
 */

/** The background of a country as SVG text; `code` keeps the ids of several pictures on a page apart. */
export function countryBackground(code, country) {
  const s = scene(code, country);
  sky(s, country.sun);
  country.far(s);
  country.mark(s);
  country.middle(s);
  beams(s, country.sun);
  corners(s, country);
  return s.svg();
}
