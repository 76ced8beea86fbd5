import { crest, d, dim, heap, hill, mix, road, series, water } from './paint.mjs';

/** A baobab: a trunk as stout as a tower, its few branches spread flat like roots in the air. */
function baobab(s, x, y, high, depth, reach = 1) {
  const [c, leaf] = [s.air(s.stone, depth), s.air(s.leaf, depth)];
  const trunk = 'M-16 0C-11-5-9-14-10-26-12-46-9-62-7-73L-6-81H7L8-72C10-60 12-46 10-26 9-14 11-5 17 0Q0 3-16 0Z';
  const tips = [
    [-32, -87],
    [-19, -92],
    [-6, -95],
    [7, -95],
    [20, -92],
    [33, -87],
  ].map(([u, v]) => [u * reach, v + s.rnd(-1.5, 1.5)]);
  const limb = ([u, v]) => d`M${u * 0.12} -82Q${u * 0.5} ${v + 8} ${u} ${v}Q${u * 0.56} ${v + 12} ${u * 0.26} -73Z`;
  const wrinkles = series(7, (i) => d`M${-8 + (i % 2) * 7} ${-10 - i * 10}q5 1.8 9 0q-4 3.4 -9 0z`);
  const crown = tips.map(([u, v]) => [u, v - 2, 10 * reach, s.rnd(4.4, 5.6)]);
  s.add(d`<g transform="translate(${x} ${y}) scale(${high / 100})">`);
  s.path('M-12 0Q14-3 44 1 14 5-12 0Z', dim(s.land, 0.4), ' opacity=".4"');
  s.path(tips.map(limb).join(''), s.solid(dim(c, 0.14), 0.2, 0.3));
  s.path(trunk, s.solid(c, 0.55, 0.5));
  s.path(wrinkles.join(''), dim(c, 0.3), ' opacity=".4"');
  s.add(heap(s, crown, leaf, { bump: 0.55 }), '</g>');
}

export default {
  name: 'Madagascar',
  seed: 6,
  sun: [725, 540],
  palette: {
    sky: '#6f86f2',
    light: '#ffdc9c',
    haze: '#ffd3bd',
    stone: '#c98a72',
    land: '#e6b944',
    leaf: '#4c9550',
    accent: '#ee7440',
  },
  flower: { colour: '#ff7aa8', heart: '#c22f5a' },
  leaf: { pairs: 9, size: 0.34, width: 0.3 },
  far(s) {
    hill(s, crest(s, 872, 868, 12), s.leaf, 0.85, { sun: 720 });
    const plain = hill(s, crest(s, 905, 905, 4), s.land, 0.3, { sun: 720 });
    road(
      s,
      plain,
      [
        [725, 905, 10],
        [725, 925, 34],
        [722, 970, 110],
        [715, 1060, 270],
        [700, 1200, 520],
      ],
      s.accent,
    );
  },
  mark(s) {
    const avenue = [
      [668, 922, 110, 0.5],
      [784, 922, 105, 0.5],
      [616, 930, 195, 0.42],
      [838, 932, 205, 0.42],
      [528, 950, 340, 0.2],
      [930, 955, 365, 0.2],
      [398, 1000, 550, 0.08],
      [1056, 1008, 570, 0.08],
    ];
    for (const tree of avenue) baobab(s, ...tree);
  },
  middle(s) {
    const meadow = mix(s.land, s.leaf, 0.35);
    hill(s, crest(s, 1080, 1120), meadow, 0.25, { sun: 720 });
    hill(s, crest(s, 1390, 1290), s.land, 0.16, { sun: 1000, shore: 1480 });
    water(s, 1480, { colour: mix(s.sky, s.haze, 0.55), depth: 700, glints: 22, sun: 725, bank: s.land });
    hill(s, crest(s, 1990, 2130), meadow, 0.08, { sun: 300 });
    baobab(s, 10, 2380, 1150, 0.04, 0.62);
    baobab(s, 1440, 2420, 1060, 0.04, 0.62);
    const front = hill(s, crest(s, 2230, 2110), s.land, 0.04, { sun: 900 });
    const bends = [
      [900, 2120, 70],
      [820, 2210, 120],
      [760, 2340, 210],
      [740, 2500, 330],
      [730, 2760, 560],
    ];
    road(s, front, bends, s.accent);
    hill(s, crest(s, 2540, 2620), s.leaf, 0, { sun: 200 });
  },
};
