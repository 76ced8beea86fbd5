import type { Phone } from './Phone.ts';

/** The game as it is saved on the phone. */
export const SAVE = '/flutter-WordSearchData.json';

interface Letter {
  letter: string;
  x: number;
  y: number;
  /** A tutorial keeps the finger from it. */
  isDark: boolean;
}

/** Somebody who plays: looks for words among the letters, swipes them, and goes on from puzzle to puzzle. */
export class Player {
  constructor(private readonly phone: Phone) {}

  /** Opens the game for the first time, and comes to its first puzzle. */
  async begin(): Promise<void> {
    await this.phone.see('privacyButton');
    await this.phone.tap('privacyButton');
    await this.phone.wait(300);
  }

  /** What the next start will find of the game. */
  async saved() {
    const { cp, ws, ge, cgd, fw, dc } = JSON.parse((await this.phone.readText(SAVE)) ?? '{}');
    const [puzzle] = Object.values<{ aw: string[] }>(cgd);
    const isDaily = await this.isThere('answer_block');
    const words: string[] = isDaily ? dc.cpd.aw_pos.map((answer: string) => answer.split(':')[0]) : (puzzle?.aw ?? []);
    const toFind = words.filter((word) => !(word in (isDaily ? dc.fw : fw)));
    return { level: cp as number, wisdom: ws as number, coins: ge.cash as number, toFind };
  }

  /** Finds what is left to find, or so many words of it, and answers how many these were. */
  async findWords(most?: number): Promise<number> {
    await this.followTutorial();
    const ways = await this.waysToFind(most);
    for (const way of ways) {
      await this.phone.drag(way);
      await this.phone.wait(50);
    }
    return ways.length;
  }

  /** The same from letter to letter, before anything is swiped. A word that a tutorial has lit comes first. */
  async waysToFind(most = Number.POSITIVE_INFINITY): Promise<Letter[][]> {
    const letters = await this.letters();
    const ways = (await this.saved()).toFind.map((word) => wayOf(word, letters));
    const isDark = (way: Letter[]) => way.some((letter) => letter.isDark);
    return [...ways.filter((way) => !isDark(way)), ...ways.filter(isDark)].slice(0, most);
  }

  /** Touches the button that a tutorial has lit, or the one that says that its card is read. */
  async followTutorial(): Promise<void> {
    // They come when the puzzle has stood for a moment.
    await this.phone.wait(500);
    if (!(await this.isThere('ftueCard')) || (await this.isThere('shownSwipe'))) return;
    await this.phone.tap((await this.isThere('gotItButton')) ? 'gotItButton' : 'ftuePane');
    // A hint shows what it has to show, or another puzzle opens.
    await this.phone.wait(3000);
    await this.followTutorial();
  }

  private async isThere(key: string): Promise<boolean> {
    return (await this.phone.page.locator(`[data-key="${key}"]`).count()) > 0;
  }

  /** From a solved puzzle to the next one. */
  async goOn(): Promise<void> {
    await this.phone.see('continueButton');
    await this.phone.tap('continueButton');
    await this.phone.see('grid_letter_');
  }

  private letters(): Promise<Letter[]> {
    return this.phone.page.locator('[data-key^="grid_letter_"]').evaluateAll((elements) =>
      elements.map((element) => {
        const { x, y, width, height } = element.getBoundingClientRect();
        const middle = { x: x + width / 2, y: y + height / 2 };
        const isDark = !element.contains(document.elementFromPoint(middle.x, middle.y));
        return { ...middle, letter: element.dataset.key?.at(-1) ?? '', isDark };
      }),
    );
  }
}

/** From letter to letter, in the first of the eight directions in which the word stands there. */
function wayOf(word: string, letters: Letter[]): Letter[] {
  const [first, second] = letters;
  const side = Math.abs((second?.x ?? 0) - (first?.x ?? 0));
  for (const start of letters) {
    for (const [dx, dy] of directions) {
      const way = Array.from(word, (letter, i) =>
        letters.find(
          ({ x, y, ...other }) =>
            other.letter === letter && Math.hypot(x - start.x - i * dx * side, y - start.y - i * dy * side) < side / 4,
        ),
      );
      if (way.every((letter) => letter !== undefined)) return way;
    }
  }
  throw new Error(`${word} isn't among the letters ${letters.map(({ letter }) => letter).join('')}`);
}

const steps = [-1, 0, 1];
const directions = steps.flatMap((dx) => steps.map((dy) => [dx, dy] as const)).filter(([dx, dy]) => dx || dy);
