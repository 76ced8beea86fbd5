import { expect, test, vi } from 'vitest';
import { startGame } from '../testing/startGame.ts';

vi.mock('../core/experiments/ExperimentManager.ts', { spy: true });

test('every second puzzle from the 35th on hides the words that are closest to its theme', async () => {
  const { HiddenWordsController } = await startGame();
  const experiments = await import('../core/experiments/ExperimentManager.ts');
  vi.mocked(experiments.getChosenVariant).mockReturnValue(1);
  const { isEligibileForHiddenWords, getHiddenWordsListForPuzzle, markFtueSeen } = HiddenWordsController;
  expect([33, 34, 35, 36, 37].map(isEligibileForHiddenWords)).toEqual([false, false, true, false, true]);

  const entries = ['PLUM:0:0.2', 'PEAR:4:0.9', 'FIG:8:0.9', 'KIWI', 'DATE:12:x'];
  // The first time it is one word only, until the player knows what this is about.
  expect(getHiddenWordsListForPuzzle(35, 6, 6, entries, false)).toEqual(['PEAR']);
  markFtueSeen();
  expect(getHiddenWordsListForPuzzle(35, 6, 6, entries, false)).toEqual(['PEAR', 'FIG']);
  expect(getHiddenWordsListForPuzzle(36, 6, 6, entries, false)).toEqual([]);
  expect(getHiddenWordsListForPuzzle(36, 6, 6, entries, true)).toEqual(['DATE', 'PLUM', 'PEAR', 'FIG']);
});
