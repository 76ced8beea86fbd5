import { crest, d, dim, from, hill, lit, mix, on, oval, series, shape } from './paint.mjs';

/** Sandstone inside an outline, banded in rose and cream between the heights `top` and `foot`. */
function rock(s, outline, fill, [top, foot], bands) {
  s.path(outline, fill);
  const strata = (shift) =>
    series(bands, (_i, t) => {
      const y = top + (foot - top) * t + shift;
      const wave = series(13, (k) => [k * 130 - 60, y + s.rnd(-17, 17)]);
      return `${from(wave)}${on(wave.map(([x, v]) => [x, v + s.rnd(3, 26)]).reverse())}Z`;
    });
  s.add(`<g${s.clip(shape(outline, '#000'))}>`);
  s.path(strata(0).join(''), dim(s.stone, 0.4), ' opacity=".22"');
  s.path(strata(28).join(''), lit(s.stone, 0.7), ' opacity=".26"');
  s.add('</g>');
}

function treasury(s) {
  const c = lit(s.stone, 0.22);
  // Heights are counted from the ground.
  const box = (x0, x1, top, foot, fill) => s.path(d`M${x0} ${-foot}V${-top}H${x1}V${-foot}Z`, fill);
  const columns = (list, foot, top, w) => {
    for (const x of list) {
      box(x - w, x + w, top, foot, s.solid(c, 0.55, 0.42));
      box(x - w * 1.5, x + w * 1.5, top, top - 18, s.solid(lit(c, 0.3), 0.4, 0.3));
      box(x - w * 1.4, x + w * 1.4, foot + 10, foot, s.solid(lit(c, 0.2), 0.4, 0.3));
    }
  };
  const beam = (x0, x1, top, h) => {
    box(x0, x1, top, top - h, s.solid(c, 0.4, 0.3));
    box(x0 - 8, x1 + 8, top + 7, top, lit(c, 0.7));
    box(x0, x1, top - h, top - h - 9, dim(s.stone, 0.6));
  };
  const gable = (x0, x1, foot, tip) => {
    s.path(d`M${x0} ${-foot}L${tip} ${-foot - 58}L${x1} ${-foot}Z`, lit(c, 0.7));
    s.path(d`M${x0 + 24} ${-foot}L${tip} ${-foot - 44}L${x1 - 24} ${-foot}Z`, s.solid(dim(c, 0.16), 0.2));
  };
  s.add('<g transform="translate(720 948)">');
  // The niche is cut deep into the rock: its left edge throws a shadow.
  const [dark, dusk, glow] = [dim(s.stone, 0.66), dim(s.stone, 0.42), dim(s.stone, 0.22)];
  const tones = [
    [0, dark],
    [0.14, dusk],
    [0.95, glow],
    [1, lit(s.stone, 0.5)],
  ];
  s.path('M-226 0V-530Q-214 -566 -170 -560L160 -566Q218 -566 226 -524V0Z', s.fade(tones, [0, 0, 1, 0]));
  // Below, six columns and the door; above, a round temple between the halves of a broken gable.
  box(-46, 46, 190, 0, lit(c, 0.5));
  box(-34, 34, 176, 0, dim(s.accent, 0.75));
  beam(-204, 204, 258, 32);
  columns([-184, -128, -64, 64, 128, 184], 0, 226, 13);
  gable(-150, 150, 265, 0);
  beam(-204, 204, 336, 16);
  for (const k of [-1, 1]) {
    const [x0, x1] = [148 * k - 56, 148 * k + 56];
    beam(x0, x1, 458, 18);
    gable(x0 - 8, x1 + 8, 465, 88 * k);
  }
  box(-54, 54, 440, 343, s.solid(dim(c, 0.3)));
  beam(-62, 62, 458, 18);
  columns([-184, -114, -46, 0, 46, 114, 184], 343, 440, 10);
  s.path('M-70 -465Q-14 -480 -9 -508H9Q14 -480 70 -465Z', s.solid(c, 0.55));
  s.path(`${oval(0, -522, 19, 18)}M-6 -534h12v-14h-12z`, s.solid(lit(c, 0.3), 0.5));
  s.add('</g>');
}

/** A saddled camel that waits for the next rider. */
function camel(s, x, y, size) {
  const c = mix(s.land, s.accent, 0.45);
  const back = [
    [-70, -80],
    [-62, -89],
    [-52, -92],
    [-45, -84],
    [-42, -62],
    [-30, -55],
    [-14, -64],
    [0, -82],
    [14, -64],
    [30, -60],
    [41, -46],
    [39, -24],
    [38, 0],
  ];
  const belly = [
    [31, 0],
    [29, -28],
    [4, -34],
    [-16, -30],
    [-18, 0],
    [-25, 0],
    [-27, -34],
    [-44, -44],
    [-55, -58],
    [-57, -74],
    [-68, -75],
  ];
  s.add(d`<g transform="translate(${x} ${y}) scale(${size / 100})">`);
  s.path('M-14 -34L-8 0H-2L-4 -34ZM16 -34L18 0H24L28 -34Z', dim(c, 0.4));
  s.path(`${from(back)}${on(belly)}Z`, s.solid(c, 0.4, 0.3));
  s.path('M-17 -62Q0 -98 17 -62L20 -42Q2 -34 -17 -42Z', s.solid('#b8386a'));
  s.path('M-18 -52H19V-47H-18Z', '#ffd25a');
  s.add('</g>');
}

export default {
  name: 'Jordan',
  seed: 8,
  sun: [360, 330],
  palette: {
    sky: '#2a93e6',
    light: '#ffe8c4',
    haze: '#f6d9cc',
    stone: '#e5865c',
    land: '#f4a860',
    leaf: '#4f8f56',
    accent: '#c9563f',
  },
  flower: { petals: 6, slim: 0.6, colour: '#8a5be0', heart: '#ffd23f' },
  leaf: { pairs: 10, size: 0.3, width: 0.14 },
  far(s) {
    hill(s, crest(s, 760, 700, 60), s.stone, 0.72);
    hill(s, crest(s, 850, 860, 40), s.stone, 0.5);
  },
  mark(s) {
    const cliff = [
      [225, 980],
      [262, 800],
      [280, 640],
      [340, 520],
      [384, 410],
      [470, 350],
      [580, 362],
      [690, 322],
      [810, 332],
      [920, 345],
      [1010, 392],
      [1052, 480],
      [1120, 590],
      [1150, 740],
      [1215, 980],
    ];
    rock(s, `${from(cliff)}Z`, s.solid(s.stone, 0.34, 0.36), [340, 960], 13);
    treasury(s);
    hill(
      s,
      [
        [-80, 985],
        [200, 965],
        [500, 948],
        [800, 946],
        [1100, 955],
        [1530, 990],
      ],
      s.land,
      0.3,
    );
    camel(s, 1050, 1015, 140);
  },
  middle(s) {
    const rose = mix(s.land, s.accent, 0.2);
    hill(s, crest(s, 1080, 1130), s.land, 0.3, { sun: 300 });
    hill(s, crest(s, 1400, 1240), rose, 0.22, { sun: 1000 });
    hill(s, crest(s, 1640, 1800), s.land, 0.14, { sun: 300 });
    hill(s, crest(s, 2150, 2000), rose, 0.04, { sun: 900 });
    // The walls of the gorge that leads here: light catches the right one.
    const left = [
      [210, -60],
      [176, 130],
      [118, 260],
      [132, 470],
      [84, 640],
      [96, 880],
      [150, 1010],
      [128, 1290],
      [60, 1480],
      [104, 1760],
      [190, 1960],
      [236, 2700],
    ];
    const right = [
      [1200, -60],
      [1262, 170],
      [1340, 330],
      [1322, 560],
      [1366, 760],
      [1330, 960],
      [1270, 1180],
      [1296, 1400],
      [1350, 1620],
      [1306, 1860],
      [1222, 2080],
      [1200, 2700],
    ];
    const wall = (pts, edge) => `${from(pts)}H${edge}V-60Z`;
    s.path(
      wall(
        left.map(([x, y]) => [x + 9, y + 6]),
        -40,
      ),
      lit(s.stone, 0.24),
    );
    s.path(
      wall(
        right.map(([x, y]) => [x - 11, y + 6]),
        1480,
      ),
      lit(s.stone, 0.75),
    );
    const across = (one, other) =>
      s.fade(
        [
          [0, one],
          [1, other],
        ],
        [0, 0, 1, 0],
      );
    rock(s, wall(left, -40), across(dim(s.stone, 0.16), dim(s.stone, 0.46)), [0, 2500], 26);
    rock(s, wall(right, 1480), across(lit(s.stone, 0.36), s.stone), [0, 2500], 26);
    hill(s, crest(s, 2460, 2600), mix(s.land, s.accent, 0.4), 0, { sun: 200 });
  },
};
