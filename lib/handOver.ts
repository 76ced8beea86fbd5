import * as game from './game/above.ts';
import { getSections } from './sections.ts';

/** Gives each floor what it needs from those above it, before anything else happens. */
export function handOver(): void {
  game.handOver({ sections: getSections() });
}
