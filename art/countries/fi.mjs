import { crest, d, dim, from, grove, H, lit, mix, oval, series, W } from './paint.mjs';

/** A curtain of light that winds along points: its rays rise from green into violet. */
function aurora(s, pts, high, alpha) {
  const ray = s.fade([
    [0, '#b46aff', 0],
    [0.3, '#8a7bff', 0.4],
    [0.66, '#37e6c4', 0.8],
    [0.92, '#9dffb4', 0.95],
    [1, '#d4ffdc', 0],
  ]);
  const hem = pts.slice(1).flatMap(([x1, y1], i) => {
    const [x0, y0] = pts[i];
    return series(17, (j) => [x0 + ((x1 - x0) * j) / 17, y0 + (y1 - y0) * (0.5 - Math.cos((j / 17) * Math.PI) / 2)]);
  });
  const soft = s.def((id) => `<filter id="${id}"><feGaussianBlur stdDeviation="5 1"/></filter>`);
  let glow = 0.8;
  s.add(`<g filter="url(#${soft})">`);
  hem.slice(1).forEach(([x1, y1], i) => {
    const [x0, y0] = hem[i];
    glow = Math.min(1, Math.max(0.45, glow + s.rnd(-0.22, 0.22)));
    const h = high * (0.5 + glow * 0.6);
    s.path(d`M${x0} ${y0}L${x1 + 1} ${y1}l34 ${-h}H${x0 + 34}Z`, ray, ` opacity="${(alpha * glow).toFixed(2)}"`);
  });
  s.add('</g>');
}

function cabin(s, x, y) {
  const [red, snow] = [s.stone, mix(s.land, '#ffffff', 0.6)];
  s.path(d`M${x - 100} ${y}v-92l100 -84l100 84v92z`, s.solid(red));
  s.path(d`M${x + 98} ${y}v-92h96v92z`, dim(red, 0.34));
  s.path(series(6, (i) => d`M${x - 100} ${y - 16 - i * 16}h294v-3h-294z`).join(''), dim(red, 0.42), ' opacity=".5"');
  s.path(d`M${x - 66} ${y - 30}v-46h44v46zM${x + 126} ${y - 30}v-46h40v46zM${x + 8} ${y}v-82h48v82z`, '#fff');
  s.path(d`M${x - 61} ${y - 35}v-36h34v36zM${x + 131} ${y - 35}v-36h30v36z`, '#ffd766');
  s.path(d`M${x + 14} ${y}v-76h36v76z`, dim(red, 0.5));
  s.path(d`M${x + 112} ${y - 150}v-56h34v56z`, s.solid(dim(red, 0.4)));
  // Snow lies thick on the roof and hangs over the eaves.
  const slope = [
    d`M${x} ${y - 206}q14 -6 30 -4h80Q${x + 196} ${y - 152} ${x + 222} ${y - 92}`,
    d`q-16 16 -34 2q-26 14 -44 0q-20 12 -32 0L${x + 4} ${y - 172}Z`,
  ];
  const gable = [
    d`M${x + 2} ${y - 208}Q${x - 80} ${y - 160} ${x - 130} ${y - 92}q12 18 30 4L${x} ${y - 172}`,
    d`L${x + 104} ${y - 86}q18 10 26 -8Q${x + 70} ${y - 166} ${x + 2} ${y - 208}Z`,
  ];
  s.path(
    slope.join(''),
    s.fade([
      [0, snow],
      [1, dim(snow, 0.12)],
    ]),
  );
  s.path(gable.join(''), '#fff');
}

/** Snow from its crest down: green where the lights shine on it, blue elsewhere. */
function drift(s, pts, depth, shine) {
  const [c, top] = [s.air(s.land, depth), Math.min(...pts.map(([, y]) => y))];
  const lay = (down, fill) => s.path(`${from(pts.map(([x, y]) => [x, y + down]))}V${H}H${pts[0][0]}Z`, fill);
  const green = mix(c, s.accent, 0.33);
  lay(0, lit(c, 0.8));
  lay(
    12 - depth * 9,
    s.fade(
      [
        [0, lit(c, 0.35)],
        [0.5, c],
        [1, dim(c, 0.1)],
      ],
      [0, top, 0, top + 620],
    ),
  );
  lay(
    12 - depth * 9,
    s.glow(
      [
        [0, green, 0.8],
        [1, green, 0],
      ],
      shine,
      top + 60,
      620,
      230,
    ),
  );
}

export default {
  name: 'Finland',
  seed: 16,
  sun: [1080, 420],
  palette: {
    sky: '#27409e',
    light: '#d9f7ea',
    haze: '#9cc0f0',
    stone: '#dd5148',
    land: '#c3dcfa',
    leaf: '#2b6a86',
    accent: '#37e6c4',
  },
  // Rowan berries.
  flower: { petals: 4, colour: '#ee4a48', heart: '#ff8a7c' },
  leaf: { pairs: 12, size: 0.2, width: 0.2 },
  far(s) {
    // Night covers the sun and its clouds.
    const night = [
      [0, '#16236e'],
      [0.35, '#2448a8'],
      [0.7, '#4c8ad6'],
      [1, '#a8e4e8'],
    ];
    s.path(`M0 0H${W}V1500H0Z`, s.fade(night, [0, 0, 0, 980]));
    s.path(series(80, () => oval(s.rnd(0, W), s.rnd(0, 760), s.rnd(1.2, 3.8))).join(''), '#fff', ' opacity=".8"');
    aurora(
      s,
      [
        [-60, 560],
        [260, 450],
        [560, 560],
        [900, 400],
        [1200, 500],
        [1520, 420],
      ],
      300,
      0.45,
    );
    aurora(
      s,
      [
        [-60, 720],
        [220, 600],
        [600, 760],
        [980, 560],
        [1240, 680],
        [1520, 560],
      ],
      360,
      0.95,
    );
  },
  mark(s) {
    drift(s, crest(s, 860, 830, 24), 0.8, 300);
    grove(
      s,
      0.45,
      series(30, (i) => ['fir', i * 50, 900 + (i % 3) * 12, s.rnd(70, 130)]),
    );
    drift(s, crest(s, 930, 945, 10), 0.35, 500);
    cabin(s, 1030, 985);
    grove(s, 0.1, [
      ['fir', 310, 1000, 300],
      ['fir', 400, 1010, 190],
      ['fir', 480, 1000, 240],
      ['fir', 560, 1012, 150],
      ['fir', 880, 1005, 220],
      ['fir', 1276, 1005, 270],
    ]);
  },
  middle(s) {
    drift(s, crest(s, 1030, 1070), 0.25, 1000);
    drift(s, crest(s, 1380, 1220), 0.18, 400);
    drift(s, crest(s, 1600, 1800), 0.1, 1000);
    grove(s, 0.05, [
      ['fir', 30, 2250, 980],
      ['fir', W - 30, 2330, -860],
    ]);
    drift(s, crest(s, 2200, 2100), 0, 600);
  },
};
