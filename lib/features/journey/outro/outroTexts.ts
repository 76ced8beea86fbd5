import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameConstants from '../../../game/GameConstants.ts';
import * as GameController from '../../../game/GameController/index.ts';

/** Words of praise that haven't had their turn yet. After the last one, all come again. */
let outroGratText: string[] = [];

export function getOutroGratificationText(): string {
  if (outroGratText.length === 0) outroGratText = Util.shuffled(GameConstants.outroGratificationText);
  return outroGratText[0] ?? '';
}

/** The word has been shown. */
export function removeOutroGratificationText(): void {
  outroGratText.shift();
}

const continueLabels = new Map([
  ['1', 'Continue'],
  ['3', 'Next Level'],
]);

/** What the outro's button says. */
export function getCTACopyForOutro(): string {
  const [label = ''] = QVRuntime.getFields('cta');
  return continueLabels.get(label) ?? `Level ${getLevelAhead()}`;
}

function getLevelAhead(): number {
  const level = GameController.getCurrentPuzzleLevel();
  // The servers' progress may be at the very puzzle that was just solved.
  return level === GameController.currentLevelToShow.peek() ? level + 1 : level;
}
