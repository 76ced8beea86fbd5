/*
 * Season frames: 20 for each quarter, from a plain wreath to a crowned one. They lie over a round
 * picture, so everything happens on the ring, in the corners and at the top.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { scene } from '../countries/paint.mjs';
import { GUESTS, TALL } from './drawings.mjs';
import {
  at,
  BEFORE,
  BEHIND,
  banded,
  bouquet,
  CORNER,
  crest,
  garland,
  H,
  palmette,
  put,
  shadow,
  snow,
  twigs,
  UPON,
  W,
  woven,
} from './parts.mjs';

const config = JSON.parse(readFileSync(join(import.meta.dirname, '../../assets/frames/frames_config.json'), 'utf8'));

const RAINBOW = ['#ff6a6a', '#ffab4a', '#ffe75a', '#6fe08a', '#5ab4ff', '#a98aff'];
const AURORA = ['#4a3fc8', '#2fa8e0', '#37e6b0', '#8a5cff'];

/**
 * Each frame by its name: the bloom, the band's colour (the first four are woven), who sits on it, and a
 * light. The game shows the frames of a season on its own colour (pink, lime, orange, blue): avoid that.
 */
const SEASONS = {
  SP: {
    wood: '#c49a62',
    leaf: ['#35a860', '#5cc46a', '#2a8f5e'],
    twig: { pairs: 4, size: 0.46, width: 0.42 },
    emblem: 'cherry',
    medal: '#2f9a68',
    plume: '#ff7fb0',
    plain: '#a8dfb0',
    frames: {
      'First Bud': ['bud'],
      'Primrose Path': ['primrose'],
      'Wild Violets': ['violet'],
      'Daisy Chain': ['daisy'],
      "Ladybug's Leaf": ['daisy', '#5cc46a', 'ladybird'],
      'Tulip Lane': ['tulip', '#ffe27a'],
      'Bumblebee Waltz': ['primrose', '#6fb8f5', 'bee'],
      'April Shower': ['violet', '#8fd8f2', '', 'rain'],
      'Bluebird Morning': ['cherry', '#4fb8a0', 'bluebird'],
      'Cherry Blossom': ['cherry', '#8a5ad0'],
      'Bunny Meadow': ['daisy', '#57b85a', 'rabbit'],
      'Butterfly Kiss': ['tulip', '#3f9fe0', 'butterfly'],
      'Lilac Evening': ['lilac', '#5a4fc0', 'lilacwing'],
      'Rose Arbor': ['rose', '#2f9a68'],
      'Magnolia Moon': ['magnolia', '#3f4fb0', '', 'moon'],
      'Nightingale Song': ['rose', '#2f8f7a', 'nightingale'],
      'Firefly Orchard': ['cherry', '#4a3fa8', '', 'fireflies'],
      "Rainbow's End": ['primrose', RAINBOW, 'bluebird'],
      'Hidden Garden': ['magnolia', '#1f8a6a', 'butterfly', 'pearls'],
      'Queen of May': ['rose', '#8a3fc8', 'lilacwing'],
    },
  },
  SU: {
    wood: '#e3c08a',
    leaf: ['#0f8a78', '#17a58a', '#0a7470'],
    twig: { pairs: 9, size: 0.42, width: 0.2, open: 0.6 },
    emblem: 'sunflower',
    medal: '#1f7fd8',
    plume: '#ff7a4a',
    plain: '#ffdc73',
    frames: {
      'Sandy Toes': ['shell'],
      'Poppy Field': ['poppy'],
      'Starfish Cove': ['starfish'],
      'Lemon Breeze': ['lemon'],
      'Dragonfly Pond': ['waterlily', '#1fb0b8', 'dragonfly'],
      'Melon Picnic': ['melon', '#ff8a7a'],
      'Clownfish Reef': ['coral', '#1f8fe0', 'fish'],
      'Sunflower Mile': ['sunflower', '#3f8fe8'],
      'Turtle Lagoon': ['waterlily', '#12a8c0', 'turtle'],
      'Hibiscus Bay': ['hibiscus', '#1f7fd8'],
      'Parrot Paradise': ['hibiscus', '#12889a', 'parrot'],
      'Coral Palace': ['coral', '#3a5fd0', 'fish'],
      'Dolphin Dance': ['shell', '#1f6fe0', 'dolphin'],
      'Firefly Night': ['poppy', '#2f3f9a', '', 'fireflies'],
      'Lantern Regatta': ['starfish', '#d8453f', '', 'lanterns'],
      'Pearl Diver': ['shell', '#12889a', 'fish', 'pearls'],
      'Golden Hour': ['sunflower', '#e0602f', 'parrot', 'sun'],
      'Treasure Lagoon': ['coral', '#128f9a', 'dolphin', 'pearls'],
      'Tropic Moon': ['hibiscus', '#2f3fa8', 'dragonfly', 'moon'],
      'Sun King': ['sunflower', '#d83a4a', 'parrot'],
    },
  },
  FL: {
    wood: '#8f5f42',
    leaf: ['#7f8a2f', '#a33a36', '#c98a2a'],
    twig: { pairs: 5, size: 0.44, width: 0.36 },
    emblem: 'maple',
    medal: '#fff0c8',
    plume: '#d83a36',
    plain: '#c9805a',
    frames: {
      'First Leaf': ['maple'],
      'Acorn Pocket': ['acorn'],
      'Rowan Red': ['rowan'],
      'Toadstool Trail': ['toadstool'],
      "Hedgehog's Nap": ['maple', '#7a4a8a', 'hedgehog'],
      'Pumpkin Patch': ['pumpkin', '#4a7f4a'],
      "Squirrel's Secret": ['acorn', '#2f7f7a', 'squirrel'],
      'Apple Harvest': ['apple', '#5a8a3a'],
      'Owl Hour': ['rowan', '#5a4a9a', 'owl'],
      'Misty Vineyard': ['grapes', '#7a3a5a'],
      'Fox at Dusk': ['toadstool', '#4a4f9a', 'fox'],
      'Golden Sheaves': ['wheat', '#a03a3a'],
      'Lantern Parade': ['pumpkin', '#4a2f7a', '', 'lanterns'],
      'Maple Fire': ['maple', '#1f6f6a'],
      'Cider Evening': ['apple', '#7a2f4a', 'hedgehog', 'fireflies'],
      'Midnight Owl': ['rowan', '#2f3a7a', 'owl', 'moon'],
      "Stag's Glade": ['maple', '#2f6f4a', 'stag', 'fireflies'],
      'Amber Palace': ['grapes', '#a83a2f', 'squirrel', 'lanterns'],
      'Harvest Moon': ['wheat', '#5a2f7a', 'owl', 'moon'],
      'Forest King': ['toadstool', '#1f5f4a', 'stag'],
    },
  },
  WN: {
    wood: '#a9806a',
    leaf: ['#14795c', '#1f8f6c', '#0f6450'],
    twig: { pairs: 13, size: 0.26, width: 0.18, open: 0.7 },
    emblem: 'snowflake',
    medal: '#3a4fc0',
    plume: '#dff0ff',
    plain: '#e6f2ff',
    snowy: true,
    frames: {
      'First Frost': ['snowflake'],
      'Pine Cone Path': ['cone'],
      'Sleigh Bells': ['bell'],
      'Holly Lane': ['holly'],
      "Robin's Visit": ['holly', '#2f8a68', 'robin'],
      'Gingerbread Star': ['gingerbread', '#e0404a'],
      'Penguin Parade': ['snowflake', '#5a5fd8', 'penguin'],
      'Winter Rose': ['poinsettia', '#f4f8ff'],
      'Snowy Owl': ['cone', '#4a4fb0', 'snowowl'],
      'Icicle Eaves': ['frostflower', '#3a6fd8', '', 'icicles'],
      'Polar Bear Nap': ['snowflake', '#7a4fd0', 'bear'],
      Candlelight: ['candle', '#b02f48'],
      'Reindeer Trail': ['bauble', '#1f7f5f', 'reindeer'],
      'Festival Fir': ['bauble', '#c8303f', 'robin', 'lanterns'],
      'Frost Garden': ['frostflower', '#4a3fa8', '', 'icicles'],
      'Midnight Snow': ['poinsettia', '#2f3a8a', 'snowowl', 'moon'],
      'Diamond Dust': ['snowflake', '#3a4fc0', 'penguin', 'pearls'],
      'Northern Lights': ['frostflower', AURORA, 'bear'],
      'Palace of Ice': ['frostflower', '#2f6fd8', 'snowowl', 'icicles'],
      'Snow Queen': ['poinsettia', '#5a2fb0', 'reindeer'],
    },
  },
};

/**
 * Every fourth frame begins a richer rank: willow, cream, silver, gold, crown. Within a rank the plants
 * stand in one corner, in two opposite ones, in both lower ones, and last in a garland all along. The
 * season's last frame has everything.
 */
function paint(s, n, season, [bloom, colour, guest, light]) {
  const rank = Math.ceil(n / 4);
  const last = n === config.fc.length;
  const low = Math.PI - CORNER;
  const side = n % 2 ? 1 : -1;

  BEHIND[light]?.(s, side);
  if (rank > 3 && light !== 'sun') {
    for (const a of [CORNER, -CORNER]) {
      if (light === 'moon' && a * side < 0) continue;
      if (rank > 4) palmette(s, a, season);
      else twigs(s, a, 5, 110, season);
    }
    if (rank > 4) for (const a of [low, -low, Math.PI / 2, -Math.PI / 2]) palmette(s, a, season);
  }
  if (rank > 1) banded(s, [colour].flat(), rank, season.plume);
  else woven(s, season.wood);
  if (season.snowy) snow(s);
  UPON[light]?.(s);

  const corners = [
    rank > 1
      ? [
          [-low * side, rank + 1],
          [low * side, rank - 1],
        ]
      : [[-low, 1]],
    [
      [CORNER, rank],
      [-low, rank + 1],
    ],
    [
      [low, rank + 1],
      [-low, rank + 1],
    ],
    last
      ? [
          [low, rank + 1],
          [-low, rank + 1],
        ]
      : [],
  ];
  for (const [a, count] of corners[(n - 1) % 4]) bouquet(s, a, count, bloom, season);
  if (n % 4 === 0) {
    const open = rank > 1 ? 1.45 : 0;
    garland(s, open, 2 * Math.PI - open, rank > 1 ? 6 + rank : 12, rank > 1 ? 0.7 : 0.6, bloom, season);
  }

  BEFORE[light]?.(s);
  if (rank > 2) crest(s, rank, bloom, season);
  if (guest) {
    const high = TALL[guest] ?? 100;
    const size = high > 120 ? 1.16 : 1.3;
    // As far up the ring as the guest's head allows.
    const a = Math.acos((292 - high * size) / 246);
    for (const k of last ? [1, -1] : [side]) put(s, GUESTS[guest], at(a * k, 246), size, k);
  }
}

/** Frame `n` of a season as SVG text; 0 is the plain one that stands in until a picture has been loaded. */
export function frame(code, n) {
  const season = SEASONS[code];
  const s = scene(`${code}_${n}-`, { palette: {}, seed: n, flower: {} });
  shadow(s);
  if (n) paint(s, n, season, season.frames[config[code][n - 1]]);
  else banded(s, [season.plain], 2);
  return s.svg(W, H);
}
