import { epoch } from '../../../../../platform/clock.ts';
import * as Util from '../../../../core/Util/index.ts';
import { config, ENDLESS } from '../LetterHuntConfig.ts';
import { checkWordComplete } from './letters.ts';
import { ends, objects, progress, refreshHomeScreen, saveData } from './progress.ts';
import { trackLetterHunt } from './tracking.ts';
import { calculateWordPositions, getTotalObjects, getTotalStages, wordsOfStage, wordsOrder } from './words.ts';

/* A whole word lets its object be painted, a stage's objects lead on to the next stage, and all of them win the hunt. */

const inStage = (state: number) => wordsOfStage().filter((i) => progress.data.objectStates[i] === state);

/** The indices of the current stage's objects that can be painted now. */
export const getReadyToRevealObjectIndices = () => inStage(objects.ready);
const getTotalObjectsRevealedInStage = () => inStage(objects.revealed).length;
export const getTotalObjectsRevealed = () =>
  progress.data.objectStates.filter((state) => state === objects.revealed).length;

export const checkStageComplete = () => getTotalObjectsRevealedInStage() === wordsOfStage().length;
export const isLastStage = () => progress.data.currentStage + 1 === getTotalStages();

/** Everything is painted; until the player has seen the reward, the hunt hasn't ended. */
export const isRewardPending = () =>
  getTotalObjects() > 0 && getTotalObjectsRevealed() === getTotalObjects() && !isEventEndState();

/** How many objects can be painted at once; −1 as long as one of the stage's words lacks a letter. */
export function isEligibleForUnlockAll(): number {
  return inStage(objects.locked).length > 0 ? -1 : getReadyToRevealObjectIndices().length;
}

/** Answers whether the word is whole and its object has waited for that. */
export function readyToRevealObject(index: number): boolean {
  const { objectStates } = progress.data;
  if (objectStates[index] !== objects.locked || !checkWordComplete(index)) return false;
  objectStates[index] = objects.ready;
  saveData();
  return true;
}

/** Answers whether the object has waited to be painted. */
export function revealObject(index: number): boolean {
  const { objectStates } = progress.data;
  if (objectStates[index] !== objects.ready) return false;
  objectStates[index] = objects.revealed;
  saveData();
  const objectsRevealedInSceneCount = getTotalObjectsRevealed();
  Util.makeNativeCall('LetterHunt', {
    a: 'objectRevealed',
    objectIndex: index,
    objectsRevealedInStageCount: getTotalObjectsRevealedInStage(),
    objectsRevealedInSceneCount,
  });
  trackLetterHunt('', 'object_revealed', wordsOrder[index], `${objectsRevealedInSceneCount}`);
  return true;
}

/** Leads to the stage after the given one, however often it is asked for. */
export function beginStageAfter(stage: number): void {
  if (progress.data.currentStage !== stage || isLastStage()) return;
  progress.data.currentStage++;
  calculateWordPositions();
  saveData();
}

export const isEventEndState = () => progress.data.showEndState !== ends.none;
export const isEventSuccessState = () => progress.data.showEndState === ends.success;
export const isEventFailureState = () => progress.data.showEndState === ends.failure;

export const hasEnd = () => config.peek().eventEndTimestamp !== ENDLESS;

/** In seconds. */
export function getTimeLeft(): number {
  return hasEnd() ? Math.max(0, Math.trunc((config.peek().eventEndTimestamp - epoch()) / 1000)) : 0;
}

/** Ends the hunt when its time has run out. Who has painted everything has won, however long they look at the reward. */
export function checkAndSetEventEnd(): void {
  if (!hasEnd() || getTotalObjects() === 0 || isEventEndState() || isRewardPending()) return;
  if (config.peek().eventEndTimestamp - epoch() <= -1000) endWith(ends.failure);
}

/** The player has seen what they have won. */
export const succeed = () => endWith(ends.success);

function endWith(end: number): void {
  progress.data.showEndState = end;
  saveData();
  refreshHomeScreen();
}
