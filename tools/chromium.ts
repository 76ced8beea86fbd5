import { execSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium } from 'playwright-core';
import { Obstacle } from './Obstacle.ts';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The browser that the game is tested in: the one that CHROMIUM names, the first on the PATH, or one installed for it. */
export function findChromium(): string {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const places = folders.flatMap((folder) => names.map((name) => join(folder, name)));
  const found = [process.env.CHROMIUM ?? '', ...places, chromium.executablePath()].find(isProgram);
  if (found) return found;
  throw new Obstacle('The tests need Chromium: install it, or name its program in the setting CHROMIUM.');
}

/** Gets the browser where there is none, as the system's package if that may be installed. */
export function installChromium(): void {
  const isRoot = process.getuid?.() === 0;
  const ways = [
    ...(isRoot ? ['apt-get update && apt-get install -y chromium'] : []),
    'npx playwright-core install chromium --no-shell',
  ];
  for (const way of ways) {
    if (hasChromium()) return;
    console.log('Installing Chromium …');
    try {
      execSync(way, { stdio: 'ignore' });
    } catch {
      // The next way may do; in the end the tests say what is missing.
    }
  }
}

function hasChromium(): boolean {
  try {
    return findChromium() !== '';
  } catch {
    return false;
  }
}

function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return path !== '';
  } catch {
    return false;
  }
}
