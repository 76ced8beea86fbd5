import { d, dim, fields, from, grove, hill, lit, mix, on, series, water } from './paint.mjs';

function bridge(s) {
  const [c, top, deck] = [s.accent, 620, 150];
  // Perspective along z: the near tower stands at 1, the other at `far`. Heights are above the water.
  const far = 2.25;
  const at = (z, h, side = 0) => [1330 - (900 - side * 112) / z, 925 - h / z];
  const cable = (z) => {
    const middle = ((2 * z - 1 - far) / (far - 1)) ** 2;
    const [shore, other] = [Math.max(0, (z - 0.42) / 0.58) ** 1.5, Math.max(0, 1 - (z - far) / 1.4) ** 1.6];
    return deck + 16 + (top - deck - 16) * (z < 1 ? shore : z > far ? other : middle);
  };
  const line = (side, z0, z1, high) =>
    series(27, (_, t) => {
      const z = 1 / (1 / z0 + (1 / z1 - 1 / z0) * t);
      return at(z, high(z), side);
    });
  const beam = (side, z0, z1, low, high) => `${from(line(side, z0, z1, high))}${on(line(side, z1, z0, low))}Z`;
  const ropes = (side) => {
    let path = '';
    for (let z = 0.5; z < 3.4; z += z < 1 ? 0.04 : 0.07) {
      const [x, y] = at(z, cable(z), side);
      path += d`M${x} ${y}h${2.4 / z}V${at(z, deck, side)[1]}h${-2.4 / z}z`;
    }
    return path;
  };
  const tower = (z) => {
    const colour = s.air(c, z > 1 ? 0.3 : 0);
    const struts = [
      [612, 22],
      [478, 17],
      [338, 17],
      [194, 17],
      [34, 14],
    ].map(([h, t]) => {
      const [x, y] = at(z, h);
      return d`M${x} ${y - t / z}H${at(z, h, 1)[0]}v${(2 * t) / z}H${x}Z`;
    });
    s.path(struts.join(''), dim(colour, 0.2));
    for (const side of [0, 1]) {
      // Each leg grows slimmer in steps.
      const leg = [
        [-40, 27],
        [230, 23],
        [400, 19],
        [520, 15],
      ].map(([h, t]) => {
        const [x, y] = at(z, h, side);
        return d`M${x - t / z} ${y}V${at(z, top + 14)[1]}h${(2 * t) / z}V${y}Z`;
      });
      s.path(leg.join(''), s.solid(colour));
      const [x, y] = at(z, -64, side);
      const pier = d`M${x - 44 / z} ${y}v${-34 / z}q${44 / z} ${-14 / z} ${88 / z} 0v${34 / z}z`;
      s.path(pier, s.solid(s.air(s.stone, z > 1 ? 0.4 : 0.1)));
    }
  };
  // From the far side to the near one.
  s.path(ropes(0), dim(c, 0.2), ' opacity=".5"');
  s.path(
    beam(
      0,
      0.5,
      3.6,
      (z) => cable(z) - 5,
      (z) => cable(z) + 5,
    ),
    dim(c, 0.25),
  );
  tower(far);
  s.path(`${from(line(0, 0.42, 9, () => deck))}${on(line(1, 9, 0.42, () => deck))}Z`, dim(c, 0.5));
  const rail = beam(
    1,
    0.42,
    9,
    () => deck - 24,
    () => deck + 14,
  );
  s.path(
    rail,
    s.fade(
      [
        [0, lit(c, 0.2)],
        [1, s.air(c, 0.5)],
      ],
      [0, 0, 1, 0],
    ),
  );
  tower(1);
  s.path(ropes(1), c, ' opacity=".8"');
  s.path(
    beam(
      1,
      0.5,
      3.6,
      (z) => cable(z) - 6,
      (z) => cable(z) + 6,
    ),
    lit(c, 0.2),
  );
}

export default {
  name: 'United States',
  seed: 21,
  sun: [800, 400],
  palette: {
    sky: '#3f8df0',
    light: '#ffe6bf',
    haze: '#f6dcd6',
    stone: '#e9c9a4',
    land: '#f4b63e',
    leaf: '#3a9a5c',
    accent: '#f4552f',
  },
  flower: { petals: 4, colour: '#ff9a2e', heart: '#d9541e' },
  leaf: { width: 0.2 },
  far(s) {
    const ridge = [
      [-80, 880],
      [150, 840],
      [420, 870],
      [700, 895],
      [900, 860],
      [1150, 780],
      [1530, 740],
    ];
    hill(s, ridge, mix(s.sky, s.accent, 0.25), 0.75);
    water(s, 920, { glints: 26, sun: 800 });
    const headland = [
      [960, 948],
      [1060, 915],
      [1180, 880],
      [1300, 840],
      [1530, 790],
    ];
    hill(s, headland, mix(s.land, s.leaf, 0.2), 0.4, { sun: 1200, shore: 948 });
  },
  mark(s) {
    bridge(s);
    grove(
      s,
      0.25,
      series(7, (i) => ['fir', 1130 + i * 52, 1130 - i * 16, 130 + (i % 3) * 34]),
    );
  },
  middle(s) {
    const clay = mix(s.land, s.accent, 0.15);
    fields(s, { tree: 'fir', top: 1080, turn: -1, way: '#7d84b0', line: '#ffe9a0', soil: [clay, s.land, clay] });
  },
};
