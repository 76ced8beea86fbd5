import { crest, d, dim, from, grove, hill, lit, mix, on, series, water } from './paint.mjs';

/** A shell rises from its `heel` to its `tip` and stands on its `toe`, from where seams fan out to the ridge. */
function shell(s, [hx, hy], [tx, ty], [x, y], depth) {
  const white = s.air('#ffffff', depth);
  const blue = s.air(mix(s.sky, '#c3a9e6', 0.55), depth);
  const [w, h] = [tx - hx, hy - ty];
  const bow = [hx + w * 0.24, ty + h * 0.13];
  const mouth = (bend) => d`Q${x + w * bend} ${ty + h * 0.4} `;
  const tones = [
    [0, white],
    [0.4, mix(white, blue, 0.1)],
    [1, mix(white, blue, 0.6)],
  ];
  const sail = d`M${hx} ${hy}Q${bow[0]} ${bow[1]} ${tx} ${ty}${mouth(0.26)}${x} ${y}Z`;
  s.path(sail, s.fade(tones, [hx, 0, Math.max(tx, x), 0]));
  const seams = [0.28, 0.42, 0.56, 0.7, 0.84].map((t) => {
    const at = (heel, mid, tip) => heel * (1 - t) ** 2 + 2 * mid * t * (1 - t) + tip * t * t;
    const [u, v] = [at(hx, bow[0], tx), at(hy, bow[1], ty)];
    const [mx, my] = [(u + x) / 2 - w * 0.05, (v + y) / 2];
    return d`M${x - w * 0.02} ${y}Q${mx} ${my} ${u} ${v}l3 2Q${mx + 5} ${my} ${x} ${y}Z`;
  });
  s.path(seams.join(''), blue, ' opacity=".35"');
  // The rim of the mouth catches the light.
  s.path(d`M${tx} ${ty}${mouth(0.26)}${x} ${y}h${-w * 0.05}${mouth(0.2)}${tx} ${ty}Z`, white, ' opacity=".8"');
}

function opera(s) {
  const hall = (x, y, k, depth) => {
    const glass = s.air(mix(dim(s.sky, 0.5), s.stone, 0.35), depth);
    const shells = [
      [
        [480, 0],
        [690, 190],
        [610, 0],
      ],
      [
        [300, 0],
        [560, 310],
        [455, 0],
      ],
      [
        [90, 0],
        [400, 440],
        [275, 0],
      ],
      [
        [175, 0],
        [-40, 220],
        [30, 0],
      ],
    ].map((points) => points.map(([u, v]) => [x + u * k, y - v * k]));
    for (const [, [tx, ty], [u, v]] of shells) {
      const [w, h] = [tx - u, v - ty];
      const pane = d`M${u - 9} ${v}L${u + w * 0.5} ${v - h * 0.62}Q${u + w * 0.62} ${v - h * 0.3} ${tx} ${v}Z`;
      s.path(pane, s.solid(glass, 0.4, 0.3));
    }
    for (const points of shells) shell(s, ...points, depth);
  };
  hall(540, 868, 0.92, 0.2);
  hall(390, 880, 1, 0);
  // The podium with its long row of windows.
  s.path('M330 948L342 876H1196L1212 948Z', s.solid(s.stone));
  s.path('M334 884L342 868H1196L1204 884Z', lit(s.stone, 0.5));
  s.path(series(27, (i) => d`M${362 + i * 31} 904h20v14h-20z`).join(''), dim(s.stone, 0.5));
}

function bridge(s) {
  const c = s.air(dim(s.sky, 0.3), 0.72);
  const arch = (high) => series(21, (_, t) => [560 * t - 250, 860 - high * Math.sin(t * Math.PI)]);
  s.path(`${from(arch(280))}${on(arch(226).toReversed())}Z`, c);
  s.path(
    arch(240)
      .slice(1, -1)
      .map(([x, y]) => d`M${x} 840h4V${y}h-4z`)
      .join(''),
    c,
  );
  s.path('M-10 836H390v14H-10zM284 940V752h50v188z', c);
}

/** A yacht under full sail, 100 high before `k`; a negative one sails to the left. */
function yacht(s, x, y, k) {
  const tones = [
    [0, '#ffffff'],
    [0.6, '#f4f5ff'],
    [1, mix(s.sky, '#ffffff', 0.6)],
  ];
  const white = s.fade(tones, k > 0 ? [0, 0, 1, 0] : [1, 0, 0, 0]);
  s.add(d`<g transform="translate(${x} ${y}) scale(${k / 100} ${Math.abs(k) / 100})">`);
  s.path('M-2.6 -3V-102H-1V-3Z', dim(s.stone, 0.4));
  s.path('M-1 -7V-99C14 -74 26 -40 27 -9Q13 -4 -1 -7Z', white);
  s.path('M-2.6 -7C-6 -34 -5 -62 -3 -90C-16 -62 -24 -32 -26 -8Q-14 -3 -2.6 -7Z', white);
  s.path('M-1 -58Q10 -55 19.6 -59L21.8 -51Q10 -47 -1 -50Z', s.accent);
  s.path('M-29 -5H35Q31 6 24 9H-16Q-26 7 -29 -5Z', s.solid('#ffffff', 0, 0.2));
  s.path('M-28 -1H33.6L32 2H-27Z', s.accent);
  s.path('M-32 8Q4 5 40 8Q4 14 -32 8Z', '#fff', ' opacity=".6"');
  s.add('</g>');
}

export default {
  name: 'Australia',
  seed: 6,
  sun: [460, 400],
  palette: {
    sky: '#1b78e8',
    light: '#fff0d2',
    haze: '#cfe0fa',
    stone: '#e8b48c',
    land: '#f0a468',
    leaf: '#3f8f6e',
    accent: '#f2a63a',
  },
  flower: { petals: 12, slim: 0.26, colour: '#ff4d63', heart: '#ffd65a' },
  leaf: { pairs: 8, size: 0.46, width: 0.13, open: 0.9 },
  far(s) {
    hill(s, crest(s, 850, 860, 16), mix(s.leaf, s.sky, 0.4), 0.7);
    bridge(s);
    water(s, 930, { glints: 40, sun: 460, depth: 1300 });
    hill(
      s,
      [
        [170, 948],
        [290, 926],
        [720, 905],
        [1230, 922],
        [1380, 948],
      ],
      s.leaf,
      0.3,
      { shore: 948 },
    );
  },
  mark(s) {
    grove(
      s,
      0.25,
      [
        [262, 90],
        [316, 120],
        [1222, 130],
        [1290, 90],
      ].map(([x, high]) => ['round', x, 935, high]),
    );
    opera(s);
    yacht(s, 380, 1010, 84);
    yacht(s, 1110, 1024, -110);
  },
  middle(s) {
    // A long swell runs through the harbour.
    const foam = lit(mix(s.sky, '#1cb2e4', 0.45), 0.5);
    for (const y of [1180, 1380, 1620, 1890]) {
      const swell = crest(s, y, y + s.rnd(-60, 60), 22);
      s.path(
        `${from(swell)}V${y + 260}H-80Z`,
        s.fade(
          [
            [0, foam, 0.42],
            [1, foam, 0],
          ],
          [0, y - 40, 0, y + 240],
        ),
      );
    }
    yacht(s, 60, 2110, 860);
    yacht(s, 1400, 2030, -740);
    hill(s, crest(s, 2200, 2330), s.land, 0.04, { sun: 900 });
    hill(s, crest(s, 2460, 2600), s.leaf, 0);
  },
};
