import { signal } from '@preact/signals';
import { after } from '../../../platform/clock.ts';
import { uuid } from '../../../platform/uuid.ts';
import type { Host } from '../../index.ts';
import { changeInventory } from '../../inventory.ts';
import { remembered } from '../../memory.ts';
import { savedGame } from '../../savedGame.ts';
import { Preparation } from './preparation.ts';
import { today } from './tickets.ts';

/* The spelling game and the clue game, as the app serves them. They cost nothing. */

/** After a game of spelling, its door stays closed for so many main puzzles, or for the day if there are no more. */
const REST = 5;
/** What waits at the top of the spelling game's ladder. */
const top = { coins: 150, burstHints: 2 };
/** In ms, from the last answer until the game's ladder shows that the player is there. */
const CLIMB = 2000;

const opensAt = remembered('spellingOpensAt', 0);
const lastDay = remembered('lastSpellingDay', '');

/** When the spelling game's door opens again. Empty if it is open. */
export const opens = signal('');

export function countRest(): void {
  const { puzzle, isContentOver } = savedGame();
  // The day counts from now on, also if there are more puzzles tomorrow.
  if (isContentOver) opensAt.set(0);
  const rest = opensAt.get() - puzzle;
  // Who logs in to another game may have come less far there.
  if (rest > 0 && rest <= REST) opens.value = `in ${rest} ${rest === 1 ? 'puzzle' : 'puzzles'}`;
  else opens.value = isContentOver && lastDay.get() === today() ? 'tomorrow' : '';
}

const spelling = new Preparation('VirezOdaruv', 'guess_right_word');
const clues = new Preparation('GuessTheBlank', 'guess_the_clue');

export function serve(host: Host): void {
  host.answer('VirezOdaruv', {
    initComplete: spelling.complete,
    ladderComplete() {
      changeInventory(host, { id: `ladder ${uuid()}`, ...top });
      after(CLIMB, () => host.face?.toast(`For the top of the ladder: ${top.coins} coins and two hints!`));
    },
  });
  host.answer('GuessTheBlank', clues.complete);
}

export async function openSpelling(host: Host): Promise<void> {
  countRest();
  if (opens.peek() || !(await spelling.get(host))) return;
  host.send({ route: 'VirezOdaruv', action: 'config', eventTime: 10, tournamentName: 'Spelling', fontFamily: 'Lato' });
  host.send({ route: 'VirezOdaruv', action: 'open' });
  opensAt.set(savedGame().puzzle + REST);
  lastDay.set(today());
  countRest();
}

export async function openClues(host: Host): Promise<void> {
  if (!(await clues.get(host))) return;
  host.send({ route: 'GuessTheBlank', action: 'config', fontFamily: 'Lato' });
  host.send({ route: 'GuessTheBlank', action: 'open' });
}
