import { preload } from '../../../platform/vector/Player.ts';

/** Loads the animations that must start at once with a touch or an event, the soonest first. */
export function warmupFlare(): Promise<void> {
  return preload(
    'star_burst',
    'puzzle_gratification',
    'outro_tree',
    'rays',
    'gift_box',
    'star_burst_white_02',
    'star_burst_white',
    'burst_hint_effect',
    'burst_hint_lightning',
    'ripple_effect',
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
