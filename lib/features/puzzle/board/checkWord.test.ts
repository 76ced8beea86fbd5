import { expect, test } from 'vitest';
import { checkWord } from './checkWord.ts';

const answers = ['TEN', 'NET', 'CAR', 'CARS', 'STONE'];

/** What a swipe means to a player who has found some answers, and the bonus word "TONE". */
function read(word: string, { speed = 1, found = [] as string[] } = {}) {
  const foundWords = Object.fromEntries(found.map((answer) => [answer, '1']));
  const record = { foundWords, bonusWordsFound: ['TONE'] };
  return checkWord(word, speed, { answers, record, isBonusWord: (word) => ['TONE', 'ONE'].includes(word) });
}

test.each([
  { word: 'STONE', means: 'answer STONE' },
  { word: 'ENOTS', means: 'answer STONE backwards' },
  { word: 'STONER', speed: 7, means: 'answer STONE shortened' },
  { word: 'STONER', speed: 5, means: 'wrong STONER' },
  { word: 'STONER', speed: Number.NaN, means: 'wrong STONER' },
  { word: 'NET', found: ['TEN'], means: 'answer NET' },
  { word: 'CARS', found: ['CAR'], speed: 9, means: 'answer CARS' },
  { word: 'CARS', found: ['CAR', 'CARS'], speed: 9, means: 'repeat CAR shortened' },
  { word: 'RAC', found: ['CAR'], means: 'repeat RAC' },
  { word: 'TONE', means: 'repeat TONE bonus' },
  { word: 'ONE', means: 'bonus ONE' },
  { word: 'ENO', means: 'wrong ENO' },
  { word: 'TE', means: 'short TE' },
  { word: '', means: 'short ' },
])('"$word" at speed $speed with $found found: $means', ({ word, speed, found, means }) => {
  const meaning = read(word, { speed, found });
  const more = [
    'isReversed' in meaning && meaning.isReversed && 'backwards',
    'isShortened' in meaning && meaning.isShortened && 'shortened',
    'isBonus' in meaning && meaning.isBonus && 'bonus',
  ];
  expect([meaning.is, meaning.word, ...more.filter(Boolean)].join(' ')).toBe(means);
});
