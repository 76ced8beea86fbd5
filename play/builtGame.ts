import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    /** The folder of the built game. */
    built: string;
  }
}

/** Builds the game once for all journeys. */
export async function setup(project: TestProject): Promise<() => Promise<void>> {
  const built = await mkdtemp(join(tmpdir(), 'built-game-'));
  const { env } = process;
  const ours = env.NODE_ENV;
  // As players get it, not as tests do.
  env.NODE_ENV = 'production';
  await build({ logLevel: 'error', build: { outDir: built } });
  env.NODE_ENV = ours;
  project.provide('built', built);
  return () => rm(built, { recursive: true });
}
