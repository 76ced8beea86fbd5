import { blossom, crest, d, dim, H, heap, hill, lit, mix, openings, series, tuft, W } from './paint.mjs';

/** Blue houses climb a hill, each row in front of the one above it, up to the minaret. */
function town(s) {
  const [x, c] = [700, s.stone];
  s.path(d`M${x - 44} 640v-196h88v196zM${x - 26} 448v-58h52v58z`, s.solid(c));
  s.path(d`M${x - 50} 448h100v-14h-100zM${x - 31} 394h62v-10h-62z`, s.solid(lit(c, 0.5)));
  s.path(d`M${x - 24} 384c0 -40 48 -40 48 0zM${x - 2.5} 356v-26h5v26z`, s.solid(s.accent));
  const lights = [
    [x - 20, 500],
    [x + 20, 500],
    [x, 436],
  ];
  openings(s, lights, 20, 38, lit(c, 0.75));
  openings(s, lights, 12, 31, dim(c, 0.55));

  const blues = ['#4c9cf0', '#79b8f7', '#a8d2fb', '#dcedfd', '#5f8ff0', '#8fc6f2'];
  const rows = [
    [628, 610, 840],
    [712, 520, 920],
    [794, 430, 1010],
    [876, 330, 1110],
    [960, 240, 1210],
  ];
  for (const [row, [y, x0, x1]] of rows.entries()) {
    const tint = (colour) => s.air(colour, 0.26 - row * 0.06);
    for (let at = x0, w; at < x1; at += w) {
      w = s.rnd(88, 142);
      const [h, wall, foot] = [s.rnd(108, 152), blues[Math.floor(s.rnd(0, 6))], y + s.rnd(-8, 8)];
      s.path(d`M${at} ${foot + 30}v${-h - 30}h${w}v${h + 30}z`, s.solid(tint(wall), 0.3, 0.24));
      const rim = s.rnd() < 0.35 ? s.accent : lit(wall, 0.6);
      s.path(d`M${at - 4} ${foot - h}h${w + 8}v12h${-w - 8}z`, s.solid(tint(rim), 0.3, 0.2));
      const count = Math.round(w / 46);
      const panes = series(count, (i) => [at + ((i + 0.5) * w) / count, foot - h + 60]);
      for (const [list, wide, high] of [
        [panes, 16, 31],
        [[[at + w * s.rnd(0.3, 0.7), foot]], 25, 50],
      ]) {
        openings(
          s,
          list.map(([u, v]) => [u, v + 3]),
          wide + 9,
          high + 8,
          tint(lit(wall, 0.8)),
        );
        openings(s, list, wide, high, tint('#1f56b8'));
      }
    }
  }
}

/** A pot on its step, planted with blades or with flowers. */
function pot(s, x, y, r, colour, petals) {
  if (s.rnd() < 0.5) s.add(tuft(s, x, y - r * 1.4, r * 2.3, s.leaf));
  else {
    s.add(
      heap(
        s,
        [
          [x - r * 0.4, y - r * 2, r * 0.9, r * 0.7],
          [x + r * 0.5, y - r * 2.2, r * 0.8, r * 0.8],
        ],
        s.leaf,
      ),
    );
    const spots = [
      [-1, 2],
      [-0.5, 2.7],
      [0, 2],
      [0.5, 2.7],
      [1, 2],
    ];
    s.add(...spots.map(([u, v]) => blossom(x + u * r, y - v * r, r * 0.3, { colour: petals })));
  }
  s.path(d`M${x - r} ${y - r * 1.5}h${2 * r}l${-r * 0.3} ${r * 1.6}h${-r * 1.4}z`, s.solid(colour));
  s.path(d`M${x - r * 1.1} ${y - r * 1.6}h${2.2 * r}v${r * 0.3}h${-2.2 * r}z`, s.solid(lit(colour, 0.2)));
}

/** Worn steps, washed in blue. */
function stairs(s, y) {
  const colours = ['#f2754a', '#ffc93c', '#f2698f', '#ffffff', '#3cb68a'];
  s.path(`M0 ${y}H${W}V${H}H0Z`, s.land);
  for (let i = 0, h = 62; y < 2500; i++, y += h, h *= 1.17) {
    const c = s.air(s.land, Math.max(0, 0.5 - i * 0.08));
    const step = (top, high) =>
      d`M0 ${top}Q720 ${top + h * 0.16} ${W} ${top}v${high}Q720 ${top + high + h * 0.16} 0 ${top + high}Z`;
    s.path(
      step(y, h * 0.62),
      s.fade([
        [0, lit(c, 0.34)],
        [1, lit(c, 0.6)],
      ]),
    );
    s.path(
      step(y + h * 0.6, h * 0.5),
      s.fade([
        [0, c],
        [1, dim(c, 0.08)],
      ]),
    );
    for (const side of [0, 1]) {
      if (y > 2100 || s.rnd() < 0.2) continue;
      const [x, r] = [s.rnd(50, 135), h * s.rnd(0.24, 0.36)];
      pot(s, side ? W - x : x, y + h * 0.45, r, colours[(i * 2 + side) % 5], colours[(i + side + 2) % 4]);
    }
  }
}

export default {
  name: 'Morocco',
  seed: 17,
  sun: [400, 400],
  palette: {
    sky: '#2b8df2',
    light: '#ffe9cc',
    haze: '#e3e4f8',
    stone: '#f0b684',
    land: '#6fb2f5',
    leaf: '#2c8a66',
    accent: '#e8824a',
  },
  flower: { colour: '#ff8a3a', heart: '#ffe27a' },
  leaf: { pairs: 8, size: 0.32, width: 0.3 },
  far(s) {
    // The two horns that gave the town its name.
    const horns = [
      [-80, 800],
      [150, 700],
      [320, 570],
      [450, 640],
      [640, 700],
      [860, 640],
      [1030, 520],
      [1180, 640],
    ];
    hill(s, [...horns, [1530, 800]], mix(s.accent, s.sky, 0.25), 0.6);
    hill(
      s,
      [
        [-80, 960],
        [250, 880],
        [520, 700],
        [720, 620],
        [930, 700],
        [1200, 880],
        [1530, 960],
      ],
      s.leaf,
      0.4,
    );
  },
  mark: town,
  middle(s) {
    stairs(s, 975);
    hill(s, crest(s, 2460, 2520), s.leaf, 0);
  },
};
