import { readFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { brotliCompressSync } from 'node:zlib';
import type { build, Rolldown } from 'vite';

export type Built = Awaited<ReturnType<typeof build>>;

/** The most script that anybody waits for, in kB. */
export const MOST_SCRIPT = 120;

const ROOT = join(import.meta.dirname, '..');
const inRoot = (file: string) => join(ROOT, file);
/** What a browser asks for, one after the other, until the first puzzle stands. */
const steps = [
  'index.ts',
  'host/inBrowser.ts',
  'lib/features/journey/title/LoadingScreen.tsx',
  'lib/features/puzzle/gameScreen/GameScreen.tsx',
].map(inRoot);
/** For players who come back, deals and events may have begun: the start waits for their rules, too. */
const stepsBack = [
  'lib/features/store/catalogue.ts',
  'lib/features/collection/FramesLogic/index.ts',
  'lib/features/collection/SeasonsLogic.ts',
  'lib/features/leaderboard/tournament/index.ts',
  'lib/features/riverRace/race/index.ts',
].map(inRoot);
/** What is loaded as soon as the puzzle stands. */
const stepsAfter = [
  'lib/features/puzzle/gameScreen/AbovePuzzle.tsx',
  'lib/late.ts',
  'lib/features/store/Payments.ts',
].map(inRoot);
const firstPopups = ['lib/features/settings/PrivacyPopups.tsx'].map(inRoot);
/** The first screen of a player's second session, with what the hasty open first: nobody waits for all other screens. */
const stepsBetween = [
  'lib/features/journey/landing/LandingPageRevamp.tsx',
  'lib/features/settings/SettingsPopup.tsx',
  'lib/features/store/storeScreen/StoreScreen.tsx',
].map(inRoot);
const stepsSoon = filesOf('soon');
const stepsLater = filesOf('later');

/** The files of the views in a list of `lib/late.ts`, as `lib/views.ts` imports them. */
function filesOf(list: string): string[] {
  // A comment's words are no views.
  const late = readFileSync(inRoot('lib/late.ts'), 'utf8').replace(/\/\/[^\n]*|\/\*.*?\*\//gs, '');
  const views = readFileSync(inRoot('lib/views.ts'), 'utf8');
  const names = late.split(`const ${list}: ViewName[] = [`)[1]?.split(']')[0]?.match(/\w+/g);
  if (!names) throw new Error(`lib/late.ts has no list "${list}" of views`);
  return names.map((name) => {
    // Popups of one file share their import.
    const [, shared = name] = views.match(`\\b${name}: (\\w+),`) ?? [];
    const [, file] = views.match(`\\b${shared}(?:: | = )\\(\\) => import\\('\\./(.+?)'\\)`) ?? [];
    if (!file) throw new Error(`lib/views.ts has no import for ${name}`);
    return inRoot(`lib/${file}`);
  });
}

/** Whether the file is loaded at once. All that it imports comes with it. */
export const isFirst = (file: string) => steps.includes(file);
/** Whether those who come back load it, too. */
export const isForRegulars = (file: string) => stepsBack.includes(file);
/** Whether the first puzzle does without it, and nothing later. */
export const isNext = (file: string) => stepsAfter.includes(file);
/** Whether it may open over the first puzzle at once. */
export const isFirstPopup = (file: string) => firstPopups.includes(file);
export const isBetween = (file: string) => stepsBetween.includes(file);
/** Whether it comes in the puzzle's first quiet moments, or after them. */
export const isSoon = (file: string) => stepsSoon.includes(file);
export const isLater = (file: string) => stepsLater.includes(file);

/** How much script a build has a new player wait for, or one who comes back, compressed as by https, in kB. */
export function sizeOfFirstScript(built: Built, { isBack = false } = {}): number {
  return firstChunks(built, isBack).reduce((sum, { code }) => sum + brotliCompressSync(code).length, 0) / 1000;
}

/** Throws when that is too much, and says what takes the most room in it. */
export function checkFirstScript(built: Built): void {
  for (const isBack of [false, true]) {
    const size = sizeOfFirstScript(built, { isBack });
    if (size <= MOST_SCRIPT) continue;
    const who = isBack ? 'A player who comes back' : 'A new player';
    const modules = firstChunks(built, isBack).flatMap((chunk) => Object.entries(chunk.modules));
    const largest = modules.sort(([, a], [, b]) => b.renderedLength - a.renderedLength).slice(0, 20);
    const lines = largest.map(
      ([path, { renderedLength }]) => `${(renderedLength / 1000).toFixed(1).padStart(6)} kB  ${relative(ROOT, path)}`,
    );
    throw new Error(
      `${who} waits for ${size} kB of script, more than ${MOST_SCRIPT}. The largest modules in it, as they are written:\n${lines.join('\n')}`,
    );
  }
}

function firstChunks(built: Built, isBack: boolean): Rolldown.OutputChunk[] {
  const { output } = built as Rolldown.RolldownOutput;
  const chunks = output.filter((file) => file.type === 'chunk');
  const isWaitedFor = (file: string) => isFirst(file) || (isBack && isForRegulars(file));
  const first = new Set(chunks.filter(({ isEntry, moduleIds }) => isEntry || moduleIds.some(isWaitedFor)));
  // The set grows while it is walked through.
  for (const { imports } of first) {
    for (const chunk of chunks) if (imports.includes(chunk.fileName)) first.add(chunk);
  }
  return [...first];
}
