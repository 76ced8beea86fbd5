import { crest, d, dim, from, grove, H, hill, lit, mix, openings, oval, series, straight, W } from './paint.mjs';

function corner(s, x = 720, y = 892) {
  // Two rows of houses part at a blunt corner: u metres along a row, h up, seen at eye level.
  const at = (side, u, h) => {
    const z = 30 + u * 0.72;
    return [x + (side * 1220 * (1.7 + u * 0.7)) / z, y - (1470 * (h - 1.6)) / z];
  };
  const wall = (side, u0, u1, low, high) =>
    `${from([at(side, u0, low), at(side, u0, high), at(side, u1, high), at(side, u1, low)], straight)}Z`;
  const glass = dim(mix(s.sky, s.accent, 0.2), 0.55);

  /** Corrugated iron with shutters on every floor and a balcony along the first. */
  const house = (side, u0, u1, high, c, trim) => {
    const tone = (colour, more = 0) => (side < 0 ? lit(colour, 0.12 + more) : dim(colour, 0.2 - more));
    const panels = (list, colour, more = '') => s.path(list.map((p) => wall(side, ...p)).join(''), colour, more);
    const [length, columns] = [u1 - u0, Math.round((u1 - u0) / 2.6)];
    panels([[u0, u1, 0, high]], tone(c));
    const ribs = series(Math.round(length * 1.5), (i) => [u0 + i / 1.5 + 0.1, u0 + i / 1.5 + 0.34, 0, high]);
    panels(ribs, tone(c, 0.2), ' opacity=".6"');
    const windows = series(Math.floor(high / 3.3) * columns, (i) => {
      const floor = Math.floor(i / columns);
      return [u0 + (((i % columns) + 0.5) * length) / columns, floor * 3.3 + (floor ? 0.5 : 0), floor * 3.3 + 2.55];
    });
    panels(
      windows.map(([m, low, top]) => [m - 0.95, m + 0.95, low, top]),
      tone(trim),
    );
    panels(
      windows.map(([m, low, top]) => [m - 0.45, m + 0.45, low, top - 0.15]),
      glass,
    );
    panels(
      windows.map(([m, , top]) => [m - 1.1, m + 1.1, top, top + 0.16]),
      tone('#ffffff'),
    );
    const rails = series(Math.round(length * 3), (i) => [u0 + 0.2 + i / 3, u0 + 0.3 + i / 3, 3.3, 4.3]);
    panels([...rails, [u0, u1, 4.25, 4.4], [u0, u1, 3.1, 3.4], [u0, u1, high - 0.1, high + 0.45]], tone(trim, 0.1));
  };
  const [red, blue, yellow, green, pink, cream] = ['#f2553f', '#3492ea', '#ffc93c', '#3cb67c', '#ff93ab', '#ffe6a8'];
  house(-1, 15, 21, 7.4, green, yellow);
  house(1, 15, 21, 7.2, pink, green);
  house(-1, 8, 15, 10.6, red, cream);
  house(1, 8, 15, 8.2, yellow, red);
  house(-1, 0, 8, 10.2, yellow, blue);
  house(1, 0, 8, 10.2, blue, yellow);

  // The blunt corner with its door and two balconies.
  const doors = [970, 804, 637].map((foot) => [x, foot]);
  s.path(d`M${x - 70} 970v-539h140v539z`, s.solid(red, 0.3, 0.2));
  openings(s, doors, 83, 137, cream);
  openings(s, doors, 56, 122, glass);
  for (const [, foot] of doors.slice(1)) {
    const bars = series(12, (i) => d`M${x - 77 + i * 13.6} ${foot}v-49h5v49z`);
    s.path(d`M${x - 79} ${foot}v12h158v-12zM${x - 79} ${foot - 47}v-7h158v7z${bars.join('')}`, lit(green, 0.2));
  }
  s.path(d`M${x - 81} 436v-24h162v24z`, lit(yellow, 0.3));
}

/** Cobbles laid in wide arcs around the corner. */
function street(s, x, y) {
  const stone = lit(s.stone, 0.55);
  s.path(
    `M0 ${y - 30}H${W}V${H}H0Z`,
    s.fade([
      [0, s.air(s.stone, 0.4)],
      [0.3, s.stone],
      [1, dim(s.stone, 0.1)],
    ]),
  );
  s.path(oval(x, y, 252, 106), stone, ' opacity=".47"');
  const arcs = series(44, (i) => {
    const [r, w] = [260 * 1.07 ** i, 16.5 * 1.07 ** i];
    const cut = d`stroke-width="${w}" stroke-dasharray="${w * 1.7} ${w * 0.12}" stroke-dashoffset="${s.rnd(0, w)}"`;
    return d`<path d="M${-r} 0A${r} ${r} 0 0 0 ${r} 0" ${cut} opacity="${s.rnd(0.35, 0.6)}"/>`;
  });
  s.add(`<g transform="translate(${x} ${y}) scale(1 .42)" fill="none" stroke="${stone}">${arcs.join('')}</g>`);
}

export default {
  name: 'Argentina',
  seed: 15,
  sun: [330, 400],
  palette: {
    sky: '#4aa9f2',
    light: '#fff2d6',
    haze: '#d6eaf8',
    stone: '#ecccd0',
    land: '#8cc85a',
    leaf: '#2d8a62',
    accent: '#f2553f',
  },
  flower: { colour: '#a583f0', heart: '#fff0a8' },
  leaf: { pairs: 12, size: 0.2, width: 0.3 },
  far(s) {
    hill(s, crest(s, 900, 890, 8), s.leaf, 0.6);
    street(s, 720, 950);
  },
  mark(s) {
    grove(s, 0.2, [
      ['bloom', 196, 955, 250],
      ['bloom', 1250, 958, -270],
    ]);
    corner(s);
  },
  middle(s) {
    grove(s, 0.05, [
      ['bloom', -92, 2200, 980],
      ['bloom', W + 92, 2260, -860],
    ]);
    hill(s, crest(s, 2400, 2460), s.leaf, 0);
  },
};
