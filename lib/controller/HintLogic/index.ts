// Not built yet.
import { signal } from '@preact/signals';
import type { AnswerWordKeys } from './normalHintAction.ts';

export * from './normalHintAction.ts';

export interface HintPosition {
  /** The cell, or −1 when no word can take a hint. */
  p: number;
  w: string;
  /** The word's place among the answers, and the letter's in the word. */
  wi: number;
  li: number;
}

export const isHintPlaying = signal(false);

export function getHintPos(): HintPosition {
  return { p: -1, w: '', wi: -1, li: -1 };
}

export function nonBoostedNormalHint(_kind: string, _position: HintPosition): void {}
export function boostedNormalHint(_kind: string, _answerWordKeys: AnswerWordKeys): void {}
