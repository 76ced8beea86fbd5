import { crest, d, dim, fields, grove, hill, lit, openings, peak, series } from './paint.mjs';

function castle(s) {
  const [c, slate] = [s.stone, s.accent];
  const glass = dim(slate, 0.5);
  const tower = (x, y, w, h, spire, lines) => {
    const [top, eaves] = [y - h, w / 2 + 17];
    s.path(d`M${x - w / 2} ${y}v${-h}h${w}v${h}z`, s.solid(c));
    s.path(d`M${x - w / 2 - 8} ${top + 34}v-34h${w + 16}v34q${-w / 2 - 8} 12 ${-w - 16} 0z`, s.solid(lit(c, 0.3)));
    openings(
      s,
      series(lines, (i) => [x, top + 92 + i * 74]),
      w * 0.2,
      w * 0.42,
      glass,
    );
    const roof = [
      d`M${x - eaves} ${top}q${eaves * 0.7} ${-spire * 0.42} ${eaves} ${-spire}`,
      d`q${eaves * 0.3} ${spire * 0.58} ${eaves} ${spire}q${-eaves} ${eaves * 0.28} ${-2 * eaves} 0z`,
    ];
    s.path(roof.join(''), s.solid(slate, 0.3, 0.5));
    s.path(d`M${x - 2} ${top - spire + 10}v-36h4v36z`, '#f2b63c');
  };
  const house = (x0, x1, y, eaves, ridge, cols, lines) => {
    s.path(d`M${x0} ${y}V${eaves}H${x1}V${y}Z`, s.solid(c));
    const roof = d`M${x0 - 14} ${eaves + 6}L${x0 + 34} ${ridge}H${x1 - 34}L${x1 + 14} ${eaves + 6}Z`;
    s.path(
      roof,
      s.fade([
        [0, lit(slate, 0.34)],
        [1, dim(slate, 0.1)],
      ]),
    );
    const column = (i) => x0 + (((i % cols) + 0.5) * (x1 - x0)) / cols;
    openings(
      s,
      series(cols * lines, (i) => [column(i), eaves + 74 + Math.floor(i / cols) * 72]),
      19,
      40,
      glass,
    );
  };
  // From the back to the front.
  tower(806, 920, 78, 470, 190, 5);
  tower(604, 920, 66, 360, 150, 4);
  house(600, 812, 930, 640, 548, 4, 3);
  s.path('M628 940V672L700 566 772 672V940Z', s.solid(lit(c, 0.2)));
  s.path('M612 690L700 552 788 690 772 694 700 586 628 694Z', s.solid(slate, 0.4, 0.4));
  openings(s, [[700, 690]], 34, 62, glass);
  openings(
    s,
    [
      [664, 790],
      [700, 790],
      [736, 790],
    ],
    20,
    50,
    glass,
  );
  house(812, 930, 950, 772, 706, 3, 2);
  tower(520, 950, 96, 270, 180, 2);
  house(548, 640, 950, 800, 744, 2, 1);
  tower(936, 960, 92, 236, 170, 2);
}

export default {
  name: 'Germany',
  seed: 11,
  sun: [400, 390],
  palette: {
    sky: '#4a97e8',
    light: '#fff1d4',
    haze: '#cbdff6',
    stone: '#f6e4cb',
    land: '#86c548',
    leaf: '#1f7a5a',
    accent: '#5079c9',
  },
  flower: { petals: 12, slim: 0.34, colour: '#ffffff' },
  leaf: { pairs: 12, size: 0.22, width: 0.4 },
  far(s) {
    const alps = [
      [640, 700, 250, 0.85],
      [60, 620, 330, 0.74],
      [300, 560, 260, 0.7],
      [1040, 640, 330, 0.74],
      [1290, 760, 450, 0.64],
    ];
    for (const [x, w, h, depth] of alps) peak(s, x, 980, w, h, depth, { rough: 0.05 });
    hill(s, crest(s, 950, 920, 20), s.leaf, 0.72);
    hill(
      s,
      [
        [-80, 1080],
        [200, 1010],
        [450, 930],
        [700, 900],
        [950, 920],
        [1200, 1000],
        [1530, 1090],
      ],
      s.leaf,
      0.4,
    );
  },
  mark(s) {
    castle(s);
    const foot = (i) => 985 + Math.abs(i * 36 - 630) * 0.14 + (i % 3) * 26;
    grove(
      s,
      0.26,
      series(36, (i) => ['fir', 90 + i * 36, foot(i), s.rnd(100, 160)]),
    );
  },
  middle: (s) => fields(s, { tree: 'fir', top: 1060 }),
};
