import * as GameController from '../../../game/GameController/index.ts';
import * as CustomToasterController from '../../../widgets/CustomToasterController.ts';
import { getProgress, sendTracking, state, wrongWordCounter } from './state.ts';

const tips = [
  'Check the theme and the word list again!',
  'Search for the starting letters to find the word!',
  'Rotate the grid to see it in a new perspective!',
];

/** Hears in which cell a wrong swipe has begun. */
export function checkAndPlayWrongWordNudge(cell: number): void {
  if (!state.isValidExperiment || !GameController.isGameScreen.peek()) return;
  const isOnTrack = Object.values(GameController.awPosList.peek()).includes(cell);
  wrongWordCounter.value = isOnTrack ? 0 : wrongWordCounter.peek() + 1;
  if (!isOnTrack && wrongWordCounter.peek() % state.wrongWordNudgeThreshold === 0) showTip();
}

function showTip(): void {
  const index = state.wrongWordCopyIndex;
  CustomToasterController.showToaster(tips[index] ?? '');
  state.wrongWordNudgePlayedTimes++;
  state.wrongWordCopyIndex = (index + 1) % tips.length;
  sendTracking('wrong_input', state.wrongWordNudgePlayedTimes, getProgress(), `message_${index + 1}`);
}
