import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { build, Rolldown } from 'vite';

export type Built = Awaited<ReturnType<typeof build>>;

/** The most script that a new player waits for, in kB. */
export const MOST_SCRIPT = 130;

const ROOT = join(import.meta.dirname, '..');
/** What a browser asks for, one after the other, until the first puzzle stands. */
const steps = [
  'index.ts',
  'host/inBrowser.ts',
  'lib/features/journey/title/LoadingScreen.tsx',
  'lib/features/puzzle/gameScreen/GameScreen.tsx',
].map((file) => join(ROOT, file));

/** Whether the file is loaded at once. All that it imports comes with it. */
export const isFirst = (file: string) => steps.includes(file);

/** How much script a build has a new player wait for, gzipped, in kB. */
export function sizeOfFirstScript(built: Built): number {
  const { output } = built as Rolldown.RolldownOutput;
  const chunks = output.filter((file) => file.type === 'chunk');
  const first = new Set(chunks.filter(({ isEntry, moduleIds }) => isEntry || moduleIds.some(isFirst)));
  // The set grows while it is walked through.
  for (const { imports } of first) {
    for (const chunk of chunks) if (imports.includes(chunk.fileName)) first.add(chunk);
  }
  return [...first].reduce((sum, { code }) => sum + gzipSync(code).length, 0) / 1000;
}
