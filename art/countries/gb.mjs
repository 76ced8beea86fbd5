import { crest, d, dim, from, grove, hill, lit, mix, openings, oval, series, straight, water } from './paint.mjs';

const GOLD = '#f7c548';
const slate = (s) => dim(mix(s.sky, '#9a9ab0', 0.62), 0.34);

function bigBen(s, x = 740, y = 960) {
  const c = s.stone;
  const block = (w, top, foot, colour = c) => {
    s.path(d`M${x - w / 2} ${foot}V${top}h${w}V${foot}Z`, s.solid(colour, 0.45, 0.42));
  };
  const ledges = (w, tops) => {
    s.path(tops.map((top) => d`M${x - w / 2} ${top}h${w}v11h${-w}z`).join(''), s.solid(lit(c, 0.45)));
  };
  const roof = (w, foot, flat, top) => {
    const [side, h] = [(w - flat) / 2, foot - top];
    const left = d`M${x - w / 2} ${foot}q${side * 0.7} ${-h / 2} ${side} ${-h}`;
    s.path(d`${left}h${flat}q${side * 0.3} ${h / 2} ${side} ${h}z`, s.solid(slate(s), 0.4, 0.45));
  };
  // The shaft with its slim panels.
  block(132, 650, y);
  s.path(series(5, (i) => d`M${x - 47 + i * 20.5} ${y}V668h12V${y}z`).join(''), dim(c, 0.35), ' opacity=".5"');
  ledges(142, [716, 790, 864]);
  // The clock.
  block(158, 512, 656);
  ledges(174, [504, 648]);
  s.path(oval(x, 580, 64), GOLD);
  s.path(oval(x, 580, 55), '#fffdf4');
  const at = (hour, r) => [x + r * Math.sin((hour * Math.PI) / 6), 580 - r * Math.cos((hour * Math.PI) / 6)];
  s.path(series(12, (i) => oval(...at(i, 45), 3.6)).join(''), slate(s));
  const hand = (hour, length) => from([at(hour - 3, 4), at(hour, length), at(hour + 3, 4)], straight);
  s.path(hand(0, 42) + hand(2, 30), dim(slate(s), 0.5));
  // Belfry, roof, lantern and spire.
  block(136, 462, 506);
  openings(
    s,
    series(6, (i) => [x - 52.5 + i * 21, 503]),
    13,
    32,
    dim(c, 0.7),
  );
  roof(152, 464, 64, 392);
  block(56, 368, 394, GOLD);
  openings(
    s,
    series(4, (i) => [x - 19.5 + i * 13, 393]),
    8,
    18,
    dim(c, 0.7),
  );
  roof(70, 370, 0, 312);
  s.path(d`M${x - 2} 318v-30h4v30z`, GOLD);
}

/** Parliament: a long front of windows between piers that end in pinnacles. */
function palace(s, x, y, top, bays, depth = 0) {
  const c = s.air(s.stone, depth);
  const w = bays * 44;
  s.path(d`M${x} ${top + 4}l16 -44h${w - 32}l16 44z`, s.solid(s.air(slate(s), depth)));
  s.path(d`M${x} ${y}V${top}h${w}V${y}Z`, s.solid(c, 0.4, 0.3));
  const windows = series(bays * 2, (i) => [x + 22 + (i % bays) * 44, top + (i < bays ? 62 : 128)]);
  openings(s, windows, 17, 44, dim(c, 0.62));
  s.path(series(bays + 1, (i) => d`M${x + i * 44 - 6} ${y}V${top - 16}l6 -34 6 34V${y}z`).join(''), lit(c, 0.3));
}

/** Westminster Bridge, and a bus on its way. */
function bridge(s) {
  const c = mix(s.leaf, '#e6efd8', 0.5);
  const arches = series(4, (i) => d`M${872 + i * 160} 990v-24a66 46 0 0 1 132 0v24z`).join('');
  s.path(
    `M800 905H1450V990H800Z${arches}`,
    s.fade([
      [0, lit(c, 0.3)],
      [1, dim(c, 0.2)],
    ]),
    ' fill-rule="evenodd"',
  );
  s.path('M800 898H1450V908H800Z', lit(c, 0.6));
  s.path('M1000 897v-76q0 -8 8 -8h112q8 0 8 8v76z', s.solid(s.accent));
  s.path(series(10, (i) => d`M${1009 + (i % 5) * 23} ${i < 5 ? 824 : 857}h18v17h-18z`).join(''), '#e6f4ff');
  s.path(oval(1028, 897, 10) + oval(1102, 897, 10), dim(slate(s), 0.5));
}

/** A telephone box, 100 high before `k`. */
function phoneBox(s, x, y, k) {
  s.add(d`<g transform="translate(${x} ${y}) scale(${k / 100})">`);
  s.path('M-22 0V-93H-24V-96.5H-20Q0 -105 20 -96.5H24V-93H22V0Z', s.solid(s.accent, 0.3, 0.4));
  s.path('M-17 -90.5H17V-85.5H-17Z', '#fff6e2');
  const panes = series(18, (i) => d`M${(i % 3) * 11 - 15.8} ${Math.floor(i / 3) * 11.8 - 82}h9.6v9.8h-9.6z`);
  s.path(
    panes.join(''),
    s.fade([
      [0, '#f4fbff'],
      [1, mix(s.sky, '#ffffff', 0.4)],
    ]),
  );
  s.path('M-24 0V-4H24V0Z', dim(s.accent, 0.3));
  s.add('</g>');
}

/** A lawn, mown in stripes that run towards the viewer. */
function lawn(s, pts, depth, sun) {
  const clip = hill(s, pts, s.land, depth, { sun });
  const x = (i, y) => 760 + (i - 4.5) * (y - 760) * 0.25;
  const stripe = (i) => d`M${x(i, 1080)} 1080H${x(i + 0.5, 1080)}L${x(i + 0.5, 2640)} 2640H${x(i, 2640)}Z`;
  s.path(series(10, stripe).join(''), mix(s.land, '#e4f58a', 0.6), ` opacity=".42"${clip}`);
}

export default {
  name: 'United Kingdom',
  seed: 2,
  sun: [470, 400],
  palette: {
    sky: '#5c9ae8',
    light: '#ffedd2',
    haze: '#d3dcf4',
    stone: '#eac387',
    land: '#74c258',
    leaf: '#2a7f58',
    accent: '#e5343c',
  },
  flower: { colour: '#ee3f56', heart: '#ffe9a8' },
  leaf: { pairs: 6, size: 0.36, width: 0.44 },
  far(s) {
    hill(s, crest(s, 880, 870, 10), s.leaf, 0.8);
    water(s, 955, { depth: 300 });
  },
  mark(s) {
    palace(s, 250, 950, 700, 3, 0.3);
    palace(s, 190, 962, 806, 11);
    bridge(s);
    bigBen(s);
    s.path('M120 976V952H830V976Z', s.solid(lit(s.stone, 0.3)));
    grove(s, 0.2, [
      ['round', 150, 958, 120],
      ['round', 92, 960, 150],
      ['round', 20, 962, 130],
    ]);
  },
  middle(s) {
    lawn(s, crest(s, 1100, 1110, 8), 0.3, 500);
    lawn(s, crest(s, 1500, 1420), 0.2, 1000);
    lawn(s, crest(s, 1860, 1960), 0.08, 500);
    grove(s, 0.04, [
      ['round', -40, 2100, 940],
      ['round', 1490, 2160, -1000],
    ]);
    phoneBox(s, 130, 2130, 560);
    hill(s, crest(s, 2460, 2600), s.leaf, 0);
  },
};
