import { effect, signal } from '@preact/signals';
import { after } from '../../../platform/clock.ts';
import type { Said } from '../../../platform/contractTypes.ts';
import * as downloads from '../../../platform/downloads.ts';
import * as files from '../../../platform/files.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import * as pictures from '../../../platform/pictures.ts';
import type { Host } from '../../index.ts';
import { changeInventory } from '../../inventory.ts';
import { savedGame } from '../../savedGame.ts';
import { waitForFirst } from '../firstOpening.ts';
import { isAtCalmPage, isAtPuzzle, isAtTitle, isPageFree, knowsGame } from '../gamePages.ts';
import type { Application, Door } from '../index.ts';
import * as hunt from './hunt.ts';

/** What a whole scene brings. */
const rewards = { coins: 150, normalHints: 2, burstHints: 2 };
/** The same as the hunt shows it. */
const shownRewards = {
  c: `${rewards.coins}`,
  nhi: `${rewards.normalHints}`,
  bhi: `${rewards.burstHints}`,
};

const CONTENT = 'content/qv_core_web/letterhunt/staging/';
const FOLDER = 'LetterHuntScene';
/** The scene, and what falls over it when it is whole. The app puts these on the device itself. */
const ownFiles = ['animations/picnic.flr', 'images/candy.png'];
const pathOf = (file: string) => `/${FOLDER}/${file}`;

/** Letters that the player hasn't seen in the hunt yet. */
const waiting = signal(0);

/** What the door says to new players. */
const news = signal('');

/** There is no hunt. */
const isClosed = signal(false);

/** What the game has told of the hunt. */
let isLoaded = false;
let hasAssets = false;
/** Somebody stands at the door and waits for that, or to hear that it can't be had. */
let tellOfHunt = () => {};

const isMissing = (file: string) => !files.large.get(pathOf(file));
const isReady = () => isLoaded && hasAssets && !ownFiles.some(isMissing);

const tell = (host: Host, news: Said<'LetterHunt'>) => host.send({ route: 'LetterHunt', ...news });

function serve(host: Host): void {
  host.answer('LetterHunt', {
    initComplete() {
      isLoaded = true;
      hunt.markBegun();
      if (isReady()) tellOfHunt();
    },
    assetsDownloaded() {
      hasAssets = true;
      if (isReady()) tellOfHunt();
    },
    objectRevealed: ({ objectsRevealedInSceneCount }) => notePainted(host, objectsRevealedInSceneCount),
  });
}

function notePainted(host: Host, count: number): void {
  const stage = hunt.stageEndingAt(count);
  if (stage < 0) return;
  if (hunt.isLast(stage)) changeInventory(host, { id: `letter hunt ${hunt.id()}`, ...rewards });
  else {
    hunt.giveTo(stage + 1);
    tell(host, { action: 'update_data', autoRevealData: hunt.state().gifts });
  }
}

/** Deals out what the player has won since, in a new hunt if the last one is over. Answers those letters. */
function look(): string[] {
  const { puzzle, isContentOver } = savedGame();
  if (hunt.renew(puzzle, isContentOver)) isLoaded = false;
  const found = hunt.isOn() ? hunt.collect(puzzle) : [];
  tellDoor();
  return found;
}

function tellDoor(): void {
  isClosed.value = !hunt.isOn();
  waiting.value = hunt.countNew();
  news.value = hunt.isPlayerNew() ? 'Solve puzzles to win letters!' : '';
}

/** After a puzzle, when the game has said what it has to say, and nothing lies over that any more. */
function tellOfLetter(host: Host): void {
  if (!navigation.isPausing.value || navigation.isCovered.value || !knowsGame()) return;
  const letter = look().at(-1);
  if (letter) host.face?.notify({ letter, door }, () => open(host));
}

/** The player has been to the hunt, and on no puzzle since. */
let isBack = false;

/** Says on the puzzle to which the hunt's "Play" leads what it has to do with that. */
function teach(host: Host): void {
  if (!isBack || !isAtPuzzle() || !isPageFree()) return;
  isBack = false;
  if (!hunt.isPlayerNew()) return;
  const picture = `${CONTENT}images/htp_01.png`;
  host.face?.notify({ name: door.name, picture, text: 'Solve this puzzle to win a golden letter!' }, () => open(host));
}

/** Brings the hunt onto the device, and the game to know it. What is there already isn't brought again. */
async function prepare(host: Host): Promise<void> {
  if (isReady() || !hunt.isOn()) return;
  await Promise.allSettled(ownFiles.filter(isMissing).map(fetchOwn));
  if (ownFiles.some(isMissing)) {
    tellOfHunt();
    return;
  }
  if (!isLoaded) {
    // The game still has the last one, also when it was closed while that ended.
    if (hunt.state().isNew) tell(host, { action: 'expire' });
    const { end, cut } = hunt.state();
    const config = {
      ...hunt.scene,
      filePathForMainScene: pathOf(ownFiles[0]),
      filePathForSceneComplete: pathOf(ownFiles[1]),
      // One that was brought forward would end the hunt for good in the game once the phone's clock is right again.
      eventEndTimestamp: cut > 0 ? -1 : Math.floor(end / 1000),
      rewards: shownRewards,
    };
    tell(host, { action: 'init', config: JSON.stringify(config) });
  }
  if (!hasAssets) tell(host, { action: 'download_assets' });
}

async function fetchOwn(file: string): Promise<void> {
  const found = await downloads.fetchFile(CONTENT + file);
  if (found) await downloads.keepFile(FOLDER, file, found);
}

async function open(host: Host): Promise<void> {
  look();
  // It has ended while the player stood at its door.
  if (!hunt.isOn()) host.face?.toast('The next letter hunt comes with new puzzles!');
  else if (isReady() || (await waitForFirst(host, load(host), navigation.current))) enter(host);
}

async function load(host: Host): Promise<boolean> {
  const told = new Promise<void>((resolve) => {
    tellOfHunt = resolve;
  });
  prepare(host);
  await told;
  return isReady();
}

function enter(host: Host): void {
  const { won, gifts, number } = hunt.state();
  const info = {
    trackingPhylum: `${number}`,
    trackingClass: 'picnic',
    autoRevealData: gifts,
    // The game passes over those that it has.
    lettersCollected: won,
    shouldPlaySounds: savedGame().isSoundOn,
  };
  tell(host, { action: 'open', info: JSON.stringify(info) });
  hunt.markSeen();
  tellDoor();
  isBack = true;
}

/** In ms. Whatever the game has to say on a page that the player comes to is there by then. */
const SETTLING = 2000;

/** The player has come to another page. Before they have seen the door, nothing is loaded for the hunt. */
function follow(host: Host): void {
  if (isAtPuzzle()) after(SETTLING, () => teach(host));
  if (!isAtCalmPage()) return;
  look();
  if (isAtTitle() || knowsGame()) prepare(host);
}

const door: Door = {
  name: 'Letter Hunt',
  picture: 'apps/letter_hunt.png',
  width: 150,
  background: `url(${pictures.url('apps/meadow.png')}) 50% 54% / 142%`,
  waiting,
  news,
  isClosed,
};

export const letterHunt: Application = {
  routes: ['letterhunt'],
  open,
  begin(host) {
    serve(host);
    look();
    follow(host);
    navigation.onPage(() => follow(host));
    effect(() => tellOfLetter(host));
  },
  door,
};
