import { crest, d, dim, from, heap, hill, lit, mix, oval, series, shape, straight, tuft } from './paint.mjs';

/** Everything here is drawn 100 high and stands at 0 0; a negative height mirrors it. */
const stand = (x, y, h) => d`<g transform="translate(${x} ${y}) scale(${h / 100} ${Math.abs(h) / 100})">`;

/** A thorn tree: limbs fan out from a short trunk and carry flat crowns. */
function acacia(s, x, y, h, depth) {
  const limbs = [
    'M-5 0C-3-12-4-24-10-36S-30-60-44-74L-42-77C-28-66-16-56-8-44L-15-80H-11L-1-46C3-60 9-72 15-85L18-84',
    'C14-68 10-56 6-42C16-55 28-64 42-71L43-68C28-57 11-42 7-27S5-10 8 0Z',
  ].join('');
  const c = s.air(s.leaf, depth);
  const crown = [
    [-38, -78, 25, 4.4],
    [40, -75, 22, 4.2],
    [-14, -87, 28, 5.4],
    [20, -88, 25, 5.2],
    [2, -95, 21, 4.6],
  ];
  s.add(stand(x, y, h), shape(limbs, s.solid(s.air('#85543f', depth), 0.4, 0.4)));
  s.add(heap(s, crown, c, { bump: 0.62, tones: [dim(c, 0.24), c, lit(c, 0.34)] }), '</g>');
}

/** An animal that faces right: far legs in the shade, a marked coat, and what is as dark as its marks. */
function animal(s, x, y, h, { coat, dark, far, body, marks, extra }) {
  const id = s.def((name) => `<path id="${name}" d="${body}"/>`);
  const light = s.fade([
    [0, lit(coat, 0.4)],
    [0.6, coat],
    [1, dim(coat, 0.1)],
  ]);
  s.add(stand(x, y, h), shape(far, dim(coat, 0.34)), `<use href="#${id}" fill="${light}"/>`);
  s.path(marks, dark, s.clip(`<use href="#${id}"/>`));
  s.add(shape(extra, dim(dark, 0.24)), '</g>');
}

function giraffe(s, x, y, h) {
  const patch = ([u, v], r) => {
    const corners = series(6, (k) => [k * 1.047 + 0.3, r * s.rnd(0.84, 1.14)]);
    return `${from(
      corners.map(([a, reach]) => [u + Math.cos(a) * reach, v + Math.sin(a) * reach]),
      straight,
    )}Z`;
  };
  // Patches stand in rows like bricks, along the back and up the neck.
  const torso = series(28, (i) => {
    const [at, row] = [i % 7, Math.floor(i / 7)];
    return patch([-21 + at * 5.6 + (row % 2) * 2.8, -54 + row * 5 - at * 0.9], 2.9);
  });
  const neck = series(24, (i) => {
    const [at, row] = [i % 3, Math.floor(i / 3)];
    return patch([7 + at * 4.6 + row * 1.9 + (row % 2) * 1.6, -58 - row * 4.3], 2.3);
  });
  const legs = [
    [-19, -34],
    [-15, -31],
    [-18.5, -28],
    [13, -36],
    [16, -33],
    [14, -30],
  ].map((at) => patch(at, 1.8));
  animal(s, x, y, h, {
    coat: '#f5be66',
    dark: '#bf6534',
    far: 'M-15-38C-11-28-9-18-9 0H-6C-6-18-5-28-5-40ZM8-38C7-24 6-14 6 0H10C10-14 12-26 14-40Z',
    body: [
      'M-21-42C-23-50-19-55-10-56C-4-57 0-60 4-66C10-76 14-84 18-93C20-96 24-97 27-95C31-93 35-90 37-86',
      'C38-84 35-83 32-83C29-84 27-84 26-82C24-74 22-64 20-54C18-48 18-42 17-36C16-26 16-14 16 0H12C12-14 11-24 10-35',
      'C4-33-4-33-9-36C-13-30-14-24-14-16V0H-18C-18-12-19-18-20-24C-21-30-21-36-21-42Z',
    ].join(''),
    marks: [...torso, ...neck, ...legs].join(''),
    // Horns, eye, tail and hooves.
    extra: [
      'M21-95L20-102H22L23-96ZM24-96V-102H26V-95Z',
      oval(29, -91.5, 1),
      'M-20-50C-25-44-24-36-25-28L-27-21-22-23C-23-32-21-40-19-46ZM-18-3H-14V0H-18ZM12-3H16V0H12Z',
    ].join(''),
  });
}

function zebra(s, x, y, h) {
  const belly = series(17, (i) => d`M${i * 3.7 - 31} -74q${2 - i * 0.1} 20 ${1.4 - i * 0.16} 44l2 -1q1 -22 -1 -43z`);
  const neck = series(9, (i) => d`M${14 + i * 2.4} ${-60 - i * 4.4}l17 9 0.6 -2 -16 -9.6z`);
  const legs = series(8, (i) => d`M-34 ${-4 - i * 4}H30v1.7H-34z`);
  animal(s, x, y, h, {
    coat: '#fff4e6',
    dark: '#4a3f5c',
    far: 'M-18-36C-16-24-17-12-17 0H-13C-12-14-9-24-8-36ZM8-36C9-24 8-12 8 0H12C13-14 15-24 16-36Z',
    body: [
      'M-30-46C-31-58-24-66-14-65C-4-62 4-64 12-67C18-72 24-82 30-91C32-95 36-95 39-91C43-85 48-79 51-73',
      'C52-69 48-67 44-69C40-72 37-73 35-72C31-66 27-58 24-50C23-44 22-40 21-36C20-24 20-12 20 0H16',
      'C16-12 15-24 13-34C4-31-8-32-16-35C-21-30-22-24-22-16V0H-26C-26-12-27-18-28-24C-30-32-30-40-30-46Z',
    ].join(''),
    marks: [...belly, ...neck, ...legs].join(''),
    // Ear, mane, muzzle, eye and tail.
    extra: [
      'M30-92L28-99 34-94ZM12-68C17-76 23-86 29-94L27-97C20-90 14-80 9-68ZM46-74L51-73C52-69 48-67 45-69Z',
      oval(38.8, -85, 1.2),
      'M-29-56C-35-50-34-40-36-30L-32-33C-31-42-30-46-28-50Z',
    ].join(''),
  });
}

/** Tufts of dry grass [x, y, size]. */
function grass(s, depth, list) {
  const c = s.air(mix(s.land, s.leaf, 0.42), depth);
  s.add(...list.map(([x, y, size]) => tuft(s, x, y, size, c)));
}

export default {
  name: 'Kenya',
  seed: 12,
  sun: [760, 460],
  palette: {
    sky: '#ee7f6a',
    light: '#ffe9a8',
    haze: '#ffcf9a',
    stone: '#f6c36a',
    land: '#eabf4c',
    leaf: '#5e8f3e',
    accent: '#c46f34',
  },
  flower: { colour: '#ff6a3c', heart: '#5a2a3a' },
  leaf: { pairs: 12, size: 0.22, width: 0.16 },
  far(s) {
    hill(s, crest(s, 850, 800, 20), mix(s.sky, s.leaf, 0.3), 0.7);
    hill(s, crest(s, 930, 945, 10), s.land, 0.4);
  },
  mark(s) {
    acacia(s, 60, 935, 150, 0.5);
    acacia(s, 1360, 935, -170, 0.5);
    acacia(s, 530, 985, 540, 0.12);
    giraffe(s, 890, 985, 500);
    giraffe(s, 1180, 975, -400);
    grass(s, 0.1, [
      [508, 992, 50],
      [560, 996, 60],
      [890, 992, 44],
      [1170, 984, 40],
    ]);
    zebra(s, 350, 1070, 200);
    zebra(s, 210, 1110, 220);
    zebra(s, 1180, 1120, -220);
    grass(s, 0.1, [
      [330, 1082, 50],
      [90, 1110, 80],
      [1330, 1110, 90],
    ]);
  },
  middle(s) {
    hill(s, crest(s, 1140, 1160, 10), s.land, 0.2, { sun: 760 });
    hill(s, crest(s, 1330, 1270, 14), mix(s.land, s.sky, 0.14), 0.16, { sun: 300 });
    hill(s, crest(s, 1520, 1620, 14), s.land, 0.12, { sun: 1000 });
    acacia(s, -190, 2200, 1060, 0.03);
    acacia(s, 1640, 2200, -1000, 0.03);
    hill(s, crest(s, 1960, 1900, 14), mix(s.land, s.leaf, 0.12), 0.06, { sun: 500 });
    grass(s, 0.05, [
      [30, 2120, 420],
      [190, 2160, 300],
      [1420, 2100, 400],
      [1260, 2150, 280],
    ]);
    hill(s, crest(s, 2460, 2600), s.leaf, 0, { sun: 200 });
  },
};
