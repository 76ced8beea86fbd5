import { decrypt } from '../../../wire/encryption.ts';
import * as Settings from '../Settings.ts';
import * as Util from '../Util/index.ts';
import * as QVContentController from './QVContentController.ts';

/** The puzzles of a mini-game. They stay encrypted until they are played. */
class Pack<Puzzle> {
  private puzzles: string[] = [];

  constructor(
    private readonly file: string,
    private readonly read: (...parts: string[]) => Puzzle,
  ) {}

  /** Rejects when they aren't on the device, and keeps those that it had. */
  async loadPuzzles(): Promise<void> {
    this.puzzles = await QVContentController.loadDataForPuzzles(this.file);
  }

  /** The puzzle and its number. After the last one, the first comes again. Nothing while there are none. */
  getPuzzleAtIndex(index: number): (Puzzle & { puzzleIndex: number }) | undefined {
    // A damaged file may have counted below 0.
    const puzzleIndex = index in this.puzzles ? index : 0;
    const line = this.puzzles[puzzleIndex];
    if (line === undefined) return undefined;
    const parts = decrypt(line, Settings.get().keys.packs).replaceAll('\n', '').split(',');
    return { puzzleIndex, ...this.read(...parts) };
  }
}

const lettersOf = (word: string) => [...word.toUpperCase()];
const wordsOf = (...lists: string[]) => new Set(lists.flatMap((list) => list.split('-')));

export const WordSearch = new Pack('word_search_puzzles_enc.txt', (grid = '', answers = '', others = '') => ({
  puzzle: lettersOf(grid),
  possibleWords: wordsOf(answers, others),
}));

export const Boggle = new Pack('boggle_puzzles_enc.txt', (letters = '', words = '') => ({
  puzzle: letters.split('-'),
  possibleWords: wordsOf(words.toUpperCase()),
}));

export const Anagrams = new Pack('anagram_puzzles_enc.txt', (puzzleWord = '', words = '') => ({
  puzzle: Util.shuffled(lettersOf(puzzleWord)),
  puzzleWord,
  possibleWords: wordsOf(words.toUpperCase()),
}));

export const GuessTheClue = new Pack('guess_the_clue_enc.txt', (puzzleWord = '', clue = '') => ({
  puzzle: Util.shuffled(lettersOf(puzzleWord)),
  puzzleWord,
  clue,
}));

/** The first word is the right one. */
export const GuessRightWord = new Pack('guess_right_word_enc.txt', (...words) => ({
  puzzle: words[0] ?? '',
  choices: Util.shuffled(words),
}));
