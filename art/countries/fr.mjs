import { crest, d, dim, fields, from, grove, hill, lit, on, openings, series, straight } from './paint.mjs';

function tower(s, x = 720, y = 975) {
  const c = s.accent;
  // In metres, widened a little: how far the legs' outer and inner edges stand from the middle.
  const at = (u, h) => [x + u * 2.42, y - h * 1.94];
  const legs = [
    [0, 62, 37],
    [20, 51.5, 30],
    [38, 43, 24],
    [57, 35, 19],
    [75, 29, 14.5],
    [95, 23.5, 10.5],
    [115, 19, 7.5],
    [135, 15.6, 5],
    [155, 13, 3],
    [175, 11, 1.4],
    [195, 9.4, 0],
    [206, 8.6, 0],
    [217, 8, 0],
    [228, 7.4, 0],
    [239, 6.8, 0],
    [250, 6.1, 0],
    [262, 5.4, 0],
    [276, 4.8, 0],
  ];
  const plane = (...pts) =>
    `${from(
      pts.map((p) => at(...p)),
      straight,
    )}Z`;
  const slab = (half, low, top, more = 0) => plane([-half, low], [-half - more, top], [half + more, top], [half, low]);
  const bar = ([x0, y0], [x1, y1], w) => {
    const l = Math.hypot(x1 - x0, y1 - y0) / w;
    const [u, v] = [(y1 - y0) / l / 2, (x0 - x1) / l / 2];
    return d`M${x0 - u} ${y0 - v}L${x1 - u} ${y1 - v}L${x1 + u} ${y1 + v}L${x0 + u} ${y0 + v}Z`;
  };
  const iron = s.fade(
    [
      [0, lit(c, 0.45)],
      [0.45, c],
      [1, dim(c, 0.35)],
    ],
    [x - 150, 0, x + 150, 0],
  );

  let [web, frame] = ['', ''];
  for (const side of [-1, 1]) {
    const outer = legs.map(([h, o]) => at(side * o, h));
    const inner = legs.map(([h, , i]) => at(side * i, h));
    web += `${from(outer)}${on(inner.slice().reverse())}Z`;
    for (let i = 1; i < legs.length; i++) {
      const w = Math.max(2.2, 5 - i * 0.25);
      frame += bar(outer[i - 1], inner[i], w * 0.7) + bar(inner[i - 1], outer[i], w * 0.7);
      frame += bar(outer[i - 1], outer[i], w) + bar(outer[i], inner[i], w);
      if (i < 11) frame += bar(inner[i - 1], inner[i], w);
    }
  }
  s.path(web, dim(c, 0.3), ' opacity=".6"');
  const arch = (r, h) => series(15, (_, t) => at(-r * Math.cos(t * Math.PI), 8 + h * Math.sin(t * Math.PI)));
  s.path(`${from(arch(37, 42))}${on(arch(33.5, 37.5).reverse())}Z`, dim(c, 0.12));
  s.path(frame, iron);
  for (const [h, half, thick] of [
    [57, 36.5, 5.5],
    [115, 20, 4],
    [276, 6.5, 3],
  ]) {
    s.path(slab(half, h - thick, h, 1), iron);
    s.path(slab(half + 2, h, h + 1.6), lit(c, 0.6));
  }
  s.path(slab(4.4, 277, 288, -0.8) + slab(3.6, 288, 296, -2.4) + slab(1.2, 296, 326, -0.5), iron);
  for (const u of [-66, 34]) s.path(plane([u, -3], [u, 4], [u + 32, 4], [u + 32, -3]), s.solid(s.stone));
}

/** Tall cream houses under slate, wall to wall along the horizon. */
function houses(s, y) {
  const [wall, slate, glass] = [s.stone, dim(s.sky, 0.15), dim(s.sky, 0.3)].map((c) => s.air(c, 0.45));
  for (let x = -20, w; x < 1440; x += w) {
    w = s.rnd(90, 130);
    const h = s.rnd(84, 116);
    s.path(d`M${x} ${y}v${-h}h${w}v${h}z`, s.solid(wall, 0.3, 0.14));
    s.path(d`M${x - 4} ${y - h}l12 -36h${w - 16}l12 36z`, s.solid(slate, 0.3, 0.2));
    openings(
      s,
      series(8, (i) => [x + ((i % 4) + 0.5) * (w / 4), y - h + (i > 3 ? 74 : 36)]),
      9,
      22,
      glass,
    );
  }
}

export default {
  name: 'France',
  seed: 12,
  sun: [440, 410],
  palette: {
    sky: '#5599f2',
    light: '#ffe4d2',
    haze: '#e2def8',
    stone: '#f7e6cf',
    land: '#8fcb5c',
    leaf: '#3a8a62',
    accent: '#ad6a45',
  },
  flower: { petals: 16, slim: 0.36, colour: '#ffc52e', heart: '#8a4a2e' },
  leaf: { pairs: 8, size: 0.34, width: 0.4 },
  far(s) {
    houses(s, 960);
    hill(s, crest(s, 960, 955, 6), s.land, 0.4);
  },
  mark(s) {
    const planes = series(20, (i) => ['round', 40 + i * 72 + s.rnd(-8, 8), 972, s.rnd(66, 84)]);
    grove(
      s,
      0.35,
      planes.filter(([, x]) => Math.abs(x - 720) > 170),
    );
    tower(s);
  },
  middle: (s) => fields(s, { tree: 'cypress', planted: true, soil: [s.land, '#b193ec', '#c6a3f0'] }),
};
