import { execSync } from 'node:child_process';
import { stripVTControlCharacters } from 'node:util';
import { build } from 'vite';
import { findChromium, installChromium } from './chromium.ts';
import { checkFirstScript } from './firstDownload.ts';
import { Obstacle } from './Obstacle.ts';
import { type Failure, runPatiently } from './runPatiently.ts';

type Check = () => Promise<unknown>;

/** Each runs beside the others and rejects with what it has found. */
const checks: Record<string, Check> = {
  types: command('tsc -p . && tsc -p tsconfig.players.json'),
  lint: command('biome check --error-on-warnings'),
  // Finds what can't be loaded, and views that would be loaded too early.
  build: async () => checkFirstScript(await build({ logLevel: 'error', build: { write: false } })),
  // Each has its own process, since one can't hand out modules fast enough for all.
  logic: command('vitest run --project logic'),
  views: command('vitest run --project views'),
  // Journeys ask for few modules, so more of them can run side by side.
  play: command('vitest run --project play --maxWorkers 75%'),
};

/** Everything, or with arguments only the tests that they name: `npm test -- lib/game`. */
export async function main(args: string[]): Promise<void> {
  installChromium();
  findChromium();
  const wanted = args.length ? { tests: command(`vitest run ${args.join(' ')}`) } : checks;
  const failed = await Promise.all(Object.entries(wanted).map(([name, check]) => report(name, check)));
  if (failed.some(Boolean)) throw new Obstacle(`Not in order: ${failed.filter(Boolean).join(', ')}.`);
}

/** Says how the check went, and answers its name if it has failed. */
async function report(name: string, check: Check): Promise<string | undefined> {
  const start = performance.now();
  const seconds = () => `${((performance.now() - start) / 1000).toFixed(1)} s`;
  try {
    await check();
    console.log(`✓ ${name} (${seconds()})`);
    return undefined;
  } catch (error) {
    const { stdout = '', stderr = '', message } = error as Error & { stdout?: string; stderr?: string };
    console.log(`✗ ${name} (${seconds()})\n${stdout + stderr || message}`);
    return name;
  }
}

function command(line: string): Check {
  return () =>
    runPatiently(line).catch((failure: Failure) => {
      const { ended, stdout } = failure;
      if (ended) failure.stderr += `\n${ended}, and was ended.${unfinished(line, stdout)}\n`;
      throw failure;
    });
}

/** The test files of which a run has told nothing. */
function unfinished(line: string, output: string): string {
  if (!line.startsWith('vitest run')) return '';
  const list = execSync(line.replace('run', 'list --filesOnly'), { encoding: 'utf8' });
  const files = list.split('\n').flatMap((row) => row.match(/^\[.*?\] (.+)/)?.[1] ?? []);
  const told = stripVTControlCharacters(output);
  return ` Not finished:\n${files.filter((file) => !told.includes(`${file} (`)).join('\n')}`;
}
