import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as Util from '../../../core/Util/index.ts';
import * as EconomySpecific from '../../../game/EconomySpecific.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as GameScreen from '../../puzzle/gameScreen/GameScreen.ts';
import { getProgress, lastWord, sendTracking, state, wordNudgeLastWord } from './state.ts';

/** When it was last looked at, in unix seconds. */
let lastTick = 0;

export function handleTimerTick(): void {
  const now = Util.getCurrentTimestamp();
  if (canSeeNudge()) {
    checkAndPlayLastWordNudge(now);
    checkAndPlayWordNudge(now);
    checkAndPlayHintIconNudge(now);
  }
  lastTick = now;
}

function canSeeNudge(): boolean {
  if (!state.isValidExperiment || !GameController.isGameScreen.peek()) return false;
  return !BasePopup.getIsAnyPopupOpen() && GameScreen.isPuzzleScreenVisible();
}

/** One answer is missing: it pulses. */
function checkAndPlayLastWordNudge(now: number): void {
  if (GameController.getNumberOfUnsolvedWords() !== 1) return;
  if (!isDue(now, state.lastWordIdleTime, state.lastWordNudgeCounter, state.lastWordCapPerPuzzle)) return;
  state.lastWordNudgeCounter++;
  pulse(GameController.getLastWord(), '');
  sendTracking('last_word', state.lastWordNudgeCounter, '', lastWord.peek());
}

/** Many are missing in an early puzzle: one of them pulses, and the same again until it is found. */
function checkAndPlayWordNudge(now: number): void {
  if (GameController.getCurrentPuzzleLevel() > state.wordNudgeCutOffPuzzle) return;
  if (GameController.getNumberOfUnsolvedWords() <= 5) return;
  if (!isDue(now, state.wordNudgeIdleTime, state.wordNudgeCounter, state.wordNudgeCapPerPuzzle)) return;
  state.wordNudgeCounter++;
  const word = wordNudgeLastWord.peek();
  const isMissing = GameController.answerWords.peek().includes(word) && !GameController.isWordSolved(word);
  pulse('', isMissing ? word : GameController.getLongestUnsolvedWord());
  sendTracking('answer_word', state.wordNudgeCounter, getProgress(), wordNudgeLastWord.peek());
}

/** In later puzzles the hint button pulses, if the player can pay. */
function checkAndPlayHintIconNudge(now: number): void {
  if (GameController.getCurrentPuzzleLevel() <= state.hintIconNudgeEligibilityPuzzle || !canAffordHint()) return;
  if (GameController.getNumberOfUnsolvedWords() <= 1) return;
  if (!isDue(now, state.hintIconNudgeIdleTime, state.hintIconNudgeCounter, state.hintIconNudgeCapPerPuzzle)) return;
  state.hintIconNudgeCounter++;
  GameScreen.gameScreenState.peek()?.animations.hintNudgeAnimationController.forward(0);
  SoundController.playSound('hint_nudge.mp3');
  sendTracking('normal_hint', state.hintIconNudgeCounter, getProgress());
}

/** Whether another idle time has just ended, and it hasn't been enough. Ticks may come late, or twice in a second. */
function isDue(now: number, idleTime: number, played: number, cap: number): boolean {
  const timesBy = (moment: number) => Math.floor((moment - GameController.lastActionTimestamp.peek()) / idleTime);
  return (cap === -1 || played < cap) && timesBy(now) > Math.max(0, timesBy(lastTick));
}

function canAffordHint(): boolean {
  const hasCoins = GameEconomy.cash.peek() >= GameController.normalHintCost.peek();
  return hasCoins || EconomySpecific.getSpecialHintInventory('normal') > 0;
}

function pulse(last: string, other: string): void {
  lastWord.value = last;
  wordNudgeLastWord.value = other;
  GameScreen.gameScreenState.peek()?.animations.wordNudgeAnimationController.forward(0);
}
