import { paintAhead, preload } from '../../../platform/vector/Player.ts';
import * as Positioning from '../../core/Positioning.ts';

/** Loads the animations of a first puzzle and its outro, the soonest first. */
export function warmupFlare(): Promise<void> {
  return preload('star_burst', 'puzzle_gratification', 'outro_tree', 'rays', 'gift_box');
}

/** Loads the others that must start at once with a touch or an event. */
export function warmupOtherFlare(): Promise<void> {
  return preload(
    'burst_hint_effect',
    'confetti',
    'dot_notif',
    'confetti_full_screen',
    'particle_burst',
    'boat_animation',
    'treasure_chest_animation',
    'boat_waves',
    'star_glitter',
    'wind_hint_effect',
    'Gold_Star_Shine',
    'star_shine',
  );
}

/** Paints what comes while a found word's letters fly, and while the outro fades in. */
export async function paintFirstFlare(): Promise<void> {
  const pixels = devicePixelRatio * Positioning.getDefaultWidthDim(1);
  for (const file of ['star_burst', 'puzzle_gratification', 'outro_tree', 'rays']) await paintAhead(file, pixels);
}
