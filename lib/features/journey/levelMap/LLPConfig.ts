import * as Settings from '../../../core/Settings.ts';

/** Another drawing of the same picture gets another version. */
const IMAGES_VERSION = 17;

export function getImage(name: string): string {
  const { contentUrl, environment } = Settings.get();
  return `${contentUrl}/qv_core_web/llp/${IMAGES_VERSION}/${environment}/images/${name}`;
}

/** From 1, as is the player's current level. */
export const levels = Array.from({ length: 100 }, (_, i) => i + 1);
export const CURRENT_LEVEL = 23;
export const STARS = '23';
export const COINS = '32000';

/* Lengths are in units of the design's width. */

const HALF_LOOP = 900;
const MARGIN = { bottom: 400, top: 1100 };

/** Where the five levels of a loop lie: across from the path's middle, and up from the loop's foot, in half loops. */
const places = [
  { x: 0, y: 0 },
  { x: 0.48, y: 0.29 },
  { x: 0.3, y: 0.9 },
  { x: -0.3, y: 1.1 },
  { x: -0.52, y: 1.65 },
];

/** How high above the map's lower end each loop begins. */
export const loops = levels.flatMap((_, i) => (i % places.length ? [] : [footOf(i)]));
export const LENGTH = footOf(levels.length) + MARGIN.top;

/** How far a level lies to the right of the path's middle, and above the map's lower end. */
export function placeOf(level: number): { x: number; y: number } {
  const { x, y } = places[(level - 1) % places.length];
  return { x: x * HALF_LOOP, y: footOf(level - 1) + y * HALF_LOOP };
}

function footOf(index: number): number {
  return MARGIN.bottom + 2 * Math.floor(index / places.length) * HALF_LOOP;
}

export const tabs = [
  { icon: 'home_icon.png', label: 'Home' },
  { icon: 'quest-centre-off_d2.png', label: 'Quest Center' },
  { icon: 'invite-off_d2.png', label: 'Invite' },
  { icon: 'store-off_d2.png', label: 'Store' },
] as const;
