import type { Locator } from 'playwright-core';
import type { Phone } from './Phone.ts';

/** The game as it is saved on the phone. */
export const SAVE = '/flutter-WordSearchData.json';

/**
 * What is on a phone whose player has come to this level. Nobody does so in a day, and events ask for more of those who
 * do: they have had the game for a month.
 */
export function savedOn(level: number, now: number): Record<string, string> {
  const installTime = Math.floor(now / 1000) - 30 * 86_400;
  return { [SAVE]: JSON.stringify({ cp: level, sn: 1, ppa: true, it: installTime }) };
}

interface Letter {
  letter: string;
  x: number;
  y: number;
  /** A tutorial keeps the finger from it. */
  isDark: boolean;
}

/** How the store's sheet calls what can come of it. */
const purchases = { bought: 'Buy for', pending: 'Pay in cash', failed: 'Use an old card', canceled: 'Close' };

/**
 * Somebody who plays: looks for words among the letters, swipes them, and goes on from puzzle to puzzle. A journey is
 * told in their words; `playUntil` does whatever the game asks for between two of them.
 */
export class Player {
  /** What popups and adverts have said, from the first one that the player has closed. */
  readonly popups: string[] = [];
  /**
   * What the player touches wherever it is in reach, the first one first. Whoever follows the calls to events has
   * "eventButton" before all others.
   */
  readonly habits = [
    'giftBox_left',
    'claimButton',
    'newsButton',
    'claimFrame',
    'closeFrame',
    'setContinue',
    'stampBack',
    'closeButton',
    'continueButton',
    'letsGoButton',
    'backToGame',
    'ctaButton',
  ];

  constructor(private readonly phone: Phone) {}

  /** Opens the game for the first time, and comes to its first puzzle. */
  async begin(): Promise<void> {
    await this.phone.see('privacyButton');
    await this.phone.tap('privacyButton');
    await this.phone.wait(300);
  }

  /** What the next start will find of the game. */
  async saved() {
    const { cp, ws, ge, cgd, fw, dc, dcs, ld, rr } = JSON.parse((await this.phone.readText(SAVE)) ?? '{}');
    const [puzzle] = Object.values<{ aw: string[] }>(cgd);
    const isDaily = await this.isThere('answer_block');
    const words: string[] = isDaily ? dc.cpd.aw_pos.map((answer: string) => answer.split(':')[0]) : (puzzle?.aw ?? []);
    const toFind = words.filter((word) => !(word in (isDaily ? dc.fw : fw)));
    return {
      level: cp as number,
      wisdom: ws as number,
      coins: ge.cash as number,
      /** Normal ones, which cost nothing. */
      hints: ge.specialHints?.[0] as number,
      toFind,
      /** The day of the last daily challenge that was solved: "20270108". */
      lastChallenge: dc?.ldcid as string,
      /** Daily challenges solved in a row. */
      streak: (dcs?.s ?? 0) as number,
      tournament: standingIn(ld?.wtld),
      race: standingIn(rr?.rld),
    };
  }

  /**
   * What the servers have of the game that was played last. They hear of a guest once a day, and of whoever has logged in
   * every minute.
   */
  synced() {
    const games = this.phone.server.table<{ stamp: number; wallet: { ca: number }; progress: { pc: string } }>('games');
    const [game] = games.all().sort((a, b) => b.stamp - a.stamp);
    return { level: Number(game?.progress.pc), coins: game?.wallet.ca };
  }

  /** Does whatever the screen asks for, until the game is saved as far as the player wants to come. */
  playUntil(isReached: (saved: Awaited<ReturnType<Player['saved']>>) => boolean): Promise<void> {
    return this.comeTo(async () => isReached(await this.saved()));
  }

  /** From a solved puzzle to the next one, past all that comes between them. */
  goOn(): Promise<void> {
    return this.comeTo(async () => (await this.isAtLetters()) && (await this.saved()).toFind.length > 0);
  }

  private async comeTo(isThere: () => Promise<boolean>): Promise<void> {
    let last = '';
    for (let steps = 0; steps < 40; steps++) {
      // Everything that comes by itself has come by then.
      await this.phone.hurry(2500);
      if (await isThere()) return;
      await this.doNext();
      const saved = JSON.stringify(await this.saved());
      if (saved !== last) steps = 0;
      last = saved;
    }
    throw new Error(`The game leads nowhere from here: ${await this.phone.read()}`);
  }

  /** Closes what has come by itself, or finds the words of the puzzle. */
  async doNext(): Promise<void> {
    const { page } = this.phone;
    const advert = page.locator('section', { hasText: 'Cold, sour and made up.' });
    if (await advert.isVisible()) {
      const cross = advert.getByLabel('Close');
      if (!(await cross.isVisible())) return;
      this.popups.push(await textOf(advert));
      return cross.tap();
    }
    const keys = await this.reachable();
    // One that shows how to swipe goes when the word is found.
    if (keys.includes('ftueCard') && !(await this.isThere('shownSwipe'))) return this.followTutorial();
    const key = this.habits.find((habit) => keys.includes(habit));
    if (key) {
      const popup = page.locator('[data-key="popup"]', { has: page.locator(`[data-key="${key}"]`) });
      if ((await popup.count()) > 0) this.popups.push(await textOf(popup.last()));
      await this.phone.tap(key);
    } else if (await this.isAtLetters()) await this.findWords();
  }

  /** Touches a pack of the store, and says on the sheet that comes up how it is paid. */
  async buy(pack: string, outcome: keyof typeof purchases = 'bought'): Promise<void> {
    await this.phone.tap(pack);
    await this.answerApp(purchases[outcome]);
  }

  /**
   * On the landing page. From then on, the servers hear of the player every minute. Answers the code that other devices
   * log in with.
   */
  async logIn(code?: string): Promise<string> {
    await this.phone.see('settingsButton');
    await this.phone.tap('settingsButton');
    await this.phone.see('login');
    await this.phone.tap('login');
    await this.phone.see('memberCode');
    const own = await this.phone.page.locator('[data-key="memberCode"]').innerText();
    if (code) {
      await this.answerApp('I Have a Code');
      await this.phone.write('codeField', code);
      await this.answerApp('Log In');
    } else await this.answerApp('Continue');
    return code ?? own;
  }

  /** Touches a button of what the app asks above the game. */
  private async answerApp(button: string): Promise<void> {
    await this.phone.wait(100);
    await this.phone.page.getByRole('button', { name: button }).last().tap();
    await this.phone.wait(100);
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

  /** Touches the button that a tutorial has lit, or the one on its card. */
  async followTutorial(): Promise<void> {
    // They come when the puzzle has stood for a moment.
    await this.phone.wait(500);
    if (!(await this.isThere('ftueCard')) || (await this.isThere('shownSwipe'))) return;
    const end = (await this.reachable()).find((key) => key === 'gotItButton' || key === 'closeButton');
    await this.phone.tap(end ?? 'ftuePane');
    // A hint shows what it has to show, or another puzzle opens.
    await this.phone.wait(3000);
    await this.followTutorial();
  }

  /** What a finger can touch: nothing else lies over it. */
  reachable(): Promise<string[]> {
    return this.phone.page.locator('[data-key]').evaluateAll((elements) =>
      elements.flatMap((element) => {
        const { x, y, width, height } = element.getBoundingClientRect();
        const isOnTop = element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
        return isOnTop ? [element.getAttribute('data-key') ?? ''] : [];
      }),
    );
  }

  private async isThere(key: string): Promise<boolean> {
    return (await this.phone.page.locator(`[data-key="${key}"]`).count()) > 0;
  }

  /** A puzzle stands before the player. */
  async isAtLetters(): Promise<boolean> {
    return (await this.reachable()).some((key) => key.startsWith('grid_letter_'));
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

async function textOf(place: Locator): Promise<string> {
  return (await place.innerText()).replaceAll(/\s+/g, ' ');
}

/** How the player does in an event, and whether it has paid already. */
function standingIn({ es = false, uies = '', lbum = {}, r = 0, erc = false } = {}) {
  const { [uies]: row }: Record<string, { s: number }> = lbum;
  return { takesPart: es, score: row?.s ?? 0, rank: r, isPaid: erc };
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
