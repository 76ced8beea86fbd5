import type { Phone } from './Phone.ts';

interface Letter {
  letter: string;
  x: number;
  y: number;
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
    const { cp, ws, ge, cgd, fw } = JSON.parse((await this.phone.readText('/flutter-WordSearchData.json')) ?? '{}');
    const [puzzle] = Object.values<{ aw: string[] }>(cgd);
    const toFind = puzzle?.aw.filter((word) => !(word in fw)) ?? [];
    return { level: cp as number, wisdom: ws as number, coins: ge.cash as number, toFind };
  }

  /** Finds what is left to find, or so many words of it, and answers how many these were. */
  async findWords(most?: number): Promise<number> {
    const ways = await this.waysToFind(most);
    for (const way of ways) {
      await this.phone.drag(way);
      await this.phone.wait(50);
    }
    return ways.length;
  }

  /** The same from letter to letter, before anything is swiped. */
  async waysToFind(most = Number.POSITIVE_INFINITY): Promise<Letter[][]> {
    const letters = await this.letters();
    return (await this.saved()).toFind.slice(0, most).map((word) => wayOf(word, letters));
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
        return { letter: element.dataset.key?.at(-1) ?? '', x: x + width / 2, y: y + height / 2 };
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
