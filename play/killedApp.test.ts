import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { chromium } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { listen } from '../server/http.ts';
import { GameServer } from '../server/index.ts';
import { makeKeys } from '../server/settings.ts';
import { findChromium } from '../tools/chromium.ts';
import { serveSources } from '../tools/sources.ts';

/** Runs code on a page that has the game's files, in a browser that then gets no chance to tidy up. */
async function runAndKill(profile: string, origin: string, code: string): Promise<unknown> {
  const context = await chromium.launchPersistentContext(profile, { executablePath: findChromium() });
  const page = await context.newPage();
  await page.route('**/empty', (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.goto(`${origin}/empty`);
  const answer = await page.evaluate(`(async () => {
    const files = await import('/platform/files.ts');
    await files.open();
    ${code}
  })()`);
  const browser = await context.browser()?.newBrowserCDPSession();
  await wait(100);
  const end = context.waitForEvent('close');
  // A browser that dies answers nothing.
  browser?.send('Browser.crash').catch(() => {});
  await end;
  return answer;
}

test('a file is there after the app was killed 100 ms after it was written', async () => {
  const profile = await mkdtemp(join(tmpdir(), 'killed-app-'));
  const http = await serveSources(new GameServer({ keys: makeKeys() }), { watch: null });
  const origin = await listen(http, 0);
  onTestFinished(async () => {
    http.close();
    await rm(profile, { recursive: true, force: true, maxRetries: 5 });
  });

  await runAndKill(profile, origin, `files.write('/save', 'old'); files.write('/gone', 'old');`);
  await runAndKill(profile, origin, `files.write('/save', 'new'); files.remove('/gone');`);
  expect(await runAndKill(profile, origin, `return [files.readText('/save'), files.exists('/gone')];`)).toEqual([
    'new',
    false,
  ]);
});
