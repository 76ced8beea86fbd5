import { crest, d, dim, from, grove, heap, hill, lit, mix, oval, series, straight, W, water } from './paint.mjs';

/** Both walls of the lock run away from the viewer, with lamps and the locomotives that hold the ship. */
function lock(s) {
  const c = s.stone;
  // A point of the wall on one side (-1 or 1) at distance z, h above the water.
  const at = (z, side, h = 0) => [720 + (side * 400) / z, 800 + (190 - h) / z];
  for (const side of [-1, 1]) {
    const top = [at(4, side, 80), at(4, side * 1.5, 80), at(0.72, side * 1.8, 80), at(0.72, side, 80)];
    const face = [at(4, side), at(4, side, 80), at(0.72, side, 80), at(0.72, side)];
    const end = [at(0.72, side), at(0.72, side, 80), at(0.72, side * 1.8, 80), at(0.72, side * 1.8)];
    s.path(`${from(top, straight)}Z`, lit(c, 0.4));
    s.path(`${from(face, straight)}Z`, side < 0 ? dim(c, 0.36) : dim(c, 0.06));
    s.path(
      `${from(end, straight)}Z`,
      s.fade([
        [0, c],
        [1, dim(c, 0.3)],
      ]),
    );
    const lamps = series(6, (i) => {
      const z = 3.2 / (1 + i * 0.44);
      const [[x, y], [, high]] = [at(z, side * 1.42, 80), at(z, side * 1.42, 360)];
      return d`M${x - 3 / z} ${y}V${high}h${6 / z}V${y}zM${x - 28 / z} ${high}h${56 / z}v${-10 / z}h${-56 / z}z`;
    });
    s.path(lamps.join(''), dim(c, 0.34));
    for (const z of [0.98, 1.9]) {
      const [x, y] = at(z, side * 1.16, 80);
      const rope = ` stroke="${dim(c, 0.5)}" stroke-width="${3 / z}"`;
      s.path(d`M${x - (side * 28) / z} ${y - 36 / z}L${720 + side * 214} 790`, 'none', rope);
      s.add(d`<g transform="translate(${x} ${y}) scale(${1 / z})">`);
      s.path('M-36 0V-36H-25V-62H25V-36H36V0Z', s.solid('#ffc62e', 0.4, 0.3));
      s.path('M-19 -36V-55H19V-36Z', dim(s.sky, 0.4));
      s.add('</g>');
    }
  }
}

function ship(s, x = 720, y = 930) {
  const [hull, red, half] = [mix(s.sky, '#1f3f8f', 0.6), s.accent, 235];
  // Bridge and mast look out over the containers.
  s.path(d`M${x - 5} ${y - 500}v-62h10v62zM${x - 40} ${y - 568}h80v10h-80z`, dim(s.stone, 0.3));
  s.path(oval(x + 120, y - 522, 20), s.solid('#eef2fb', 0.9, 0.24));
  s.path(d`M${x - 190} ${y - 430}v-84h380v84zM${x - 252} ${y - 430}v-50h504v50z`, s.solid('#eef2fb', 0.9, 0.24));
  s.path(series(13, (i) => d`M${x - 176 + i * 27.5} ${y - 486}h21v-17h-21z`).join(''), dim(s.sky, 0.5));
  const paints = [red, '#f9a938', '#2f86d8', '#27a59a', '#f4ead6', '#c83f4d', '#6f83dc'];
  const [w, h] = [half / 5, 41];
  for (let i = 0; i < 60; i++) {
    const [left, foot] = [x - half + (i % 10) * w, y - 190 - Math.floor(i / 10) * h];
    const c = dim(paints[Math.floor(s.rnd(0, 7))], (i % 10) * 0.024);
    s.path(d`M${left} ${foot}v${-h}h${w}v${h}z`, dim(c, 0.3));
    s.path(d`M${left + 1.5} ${foot - 2}v${4 - h}h${w - 4}v${h - 4}z`, s.solid(c, 0.24, 0.2));
    s.path(d`M${left + w / 2 - 2} ${foot - 6}v${12 - h}h2v${h - 12}z`, dim(c, 0.3));
  }
  // The bow: two flanks that meet at the stem, red below the waterline.
  for (const k of [-1, 1]) {
    const keel = d`M${x} ${y + 16}Q${x + k * half * 0.7} ${y + 6} ${x + k * half} ${y - 24}`;
    const side = x + k * (half + 8);
    const rail = (up) => d`L${side} ${y - 186 - up}Q${x + k * half * 0.6} ${y - 244 - up} ${x} ${y - 254 - up}Z`;
    const tones = k < 0 ? [lit(hull, 0.36), lit(hull, 0.16)] : [hull, dim(hull, 0.36)];
    s.path(keel + rail(9), lit(hull, k < 0 ? 0.8 : 0.6));
    s.path(
      keel + rail(0),
      s.fade(
        [
          [0, tones[0]],
          [1, tones[1]],
        ],
        [0, 0, 1, 0],
      ),
    );
    s.path(d`${keel}v-34Q${x + k * half * 0.7} ${y - 30} ${x} ${y - 20}Z`, k < 0 ? lit(red, 0.2) : dim(red, 0.2));
    const anchor = d`M${x + k * 122} ${y - 168}v48m-18 -16q18 32 36 0M${x + k * 122 - 10} ${y - 156}h20`;
    s.path(anchor, 'none', ' stroke="#fff" stroke-width="7" stroke-linecap="round"');
  }
  // It pushes a wave before it.
  const wave = d`M${x - 275} ${y + 2}q134 20 275 20t275 -20q-134 42 -275 42t-275 -42z`;
  s.path(wave, '#fff', ' opacity=".6"');
}

export default {
  name: 'Panama',
  seed: 15,
  sun: [360, 400],
  palette: {
    sky: '#2492ea',
    light: '#fff2cc',
    haze: '#c2ecea',
    stone: '#e2d6c2',
    land: '#27b3a4',
    leaf: '#1d8a4c',
    accent: '#ee5a3c',
  },
  flower: { petals: 6, colour: '#ffffff', heart: '#d36be0' },
  leaf: { pairs: 8, size: 0.42, width: 0.3 },
  far(s) {
    hill(s, crest(s, 760, 700, 40), s.leaf, 0.85);
    hill(s, crest(s, 800, 830, 40), s.leaf, 0.6);
    water(s, 845, { colour: s.land, depth: 1400, glints: 30, sun: 700 });
  },
  mark(s) {
    lock(s);
    ship(s);
  },
  middle(s) {
    // The jungle comes down to the water on both sides.
    for (const side of [-1, 1]) {
      const x = (v) => (side < 0 ? v : W - v);
      const trees = series(9, (i) => [x(20 + (i % 3) * 50 - i * 4), 1190 + i * 130, 130, 110]);
      s.add(heap(s, trees, s.leaf));
    }
    grove(s, 0, [
      ['palm', -120, 2260, 1000],
      ['palm', 1560, 2280, -960],
    ]);
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
