import type { QuoteWord } from './DailyChallengeContent.ts';
import { dcPuzzleData } from './DailyChallengePuzzleData.ts';

interface ShownWord {
  /** What stands before and behind it, such as a comma. */
  before: string;
  after: string;
  /** As the player sees it: an answer in capitals, or blanks in its place. */
  text: string;
  state: 'told' | 'found' | 'open';
}

/** A word of the quote, as far as the player has come with it. A hint has shown how it begins. */
export function showWord({ text: said, answer }: QuoteWord): ShownWord {
  if (!answer) return { before: '', after: '', text: said, state: 'told' };
  const [, before = '', after = ''] = said.match(/^(\W*).*?(\W*)$/) ?? [];
  // Of a solved day that has come back with the phone's clock, the words are forgotten.
  const isFound = answer in dcPuzzleData.foundWords || dcPuzzleData.currentDCState === 'completed';
  const blanks = answer.replaceAll(/./g, '_');
  const open = dcPuzzleData.hintWordFound[answer]?.isShown ? answer.charAt(0) + blanks.slice(1) : blanks;
  return { before, after, text: isFound ? answer : open, state: isFound ? 'found' : 'open' };
}
