import * as packs from '../../../core/downloads/packs.ts';

/** What sets a game apart from the other two. */
export interface Rules {
  /** On the content server. */
  folder: string;
  /** What it fetches besides the pictures that all of them need. */
  pictures: readonly string[];
  progressFile: string;
  pack: () => typeof packs.Anagrams | typeof packs.Boggle | typeof packs.WordSearch;
  /** Of a round and of the event, unless the app says something else. */
  seconds: number;
  title: string;
  shortestWord: number;
  /** What a hand shows new players: a word in the first puzzle, by its letters or cells. */
  shownWord: readonly (string | number)[];
  pointsOf: (letter: string) => number;
  /** How long it takes the hand from letter to letter, in ms. */
  handPace: number;
  /** How a refused word shakes its head: so often, each time for so many ms. */
  shake: readonly [swings: number, swing: number];
  /** In the results, the player's row grows to a size for its way past others, in so many ms. */
  climb: readonly [size: number, lift: number];
}

/** What letters are worth where it depends on them. Any other sign counts 20. */
const scores = { AEIOUNRTLS: 1, DG: 2, BCMP: 3, FHVWY: 4, K: 5, XJ: 8, QZ: 10 };

const scenery = ['home_bg.webp', 'shuffle_icon.png'];

/** By the names that the app knows them by: its messages to them have these routes. */
export const rules = {
  WordSearch: {
    folder: 'wordsearch',
    pictures: [],
    // The whole game's save has the same name. Names with a folder keep to it.
    progressFile: '/WordSearch/WordSearchData.json',
    pack: () => packs.WordSearch,
    seconds: 120,
    title: 'Word Search Tournament',
    shortestWord: 3,
    shownWord: [25, 34, 43, 52],
    pointsOf: () => 1,
    handPace: 250,
    shake: [5, 150],
    climb: [1.1, 400],
  },
  LetterRush: {
    folder: 'letterrush',
    pictures: scenery,
    progressFile: 'LetterRushData.json',
    pack: () => packs.Anagrams,
    seconds: 60,
    title: 'Letter Rush Tournament',
    shortestWord: 2,
    shownWord: ['B', 'E', 'S', 'T'],
    pointsOf: () => 1,
    handPace: 500,
    shake: [6, 120],
    climb: [1.05, 250],
  },
  Boggle: {
    folder: 'boggle',
    pictures: scenery,
    progressFile: 'BoggleData.json',
    pack: () => packs.Boggle,
    seconds: 120,
    title: 'Boggle Tournament',
    shortestWord: 2,
    shownWord: ['N', 'O', 'T', 'E'],
    pointsOf: (letter) => Object.entries(scores).find(([letters]) => letters.includes(letter))?.[1] ?? 20,
    handPace: 500,
    shake: [6, 120],
    climb: [1.1, 400],
  },
} satisfies Record<string, Rules>;

export type GameName = keyof typeof rules;
