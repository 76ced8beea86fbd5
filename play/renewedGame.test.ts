import type { Request, Route } from 'playwright-core';
import { expect, inject, onTestFinished, test, vi } from 'vitest';
import { Phone } from './Phone.ts';
import { savedOn } from './Player.ts';
import { startPlaying } from './startPlaying.ts';

const storeScreen = /\/between.*\.js$/;

test('a screen that can’t be loaded says so, and comes once the network is back', async () => {
  const { phone, player } = await startPlaying();
  await player.findWords(1);
  const context = phone.page.context();
  const ways = new Set<string>();
  await context.route(storeScreen, (route, request) => {
    ways.add(request.resourceType());
    // Behind a web server, that is what comes while the game's own begin anew.
    return route.fulfill({ status: 503 });
  });
  await phone.restart();
  await context.route(/\/$/, (route) => route.abort('connectionrefused'));
  await phone.see('grid_letter_');
  await phone.tap('storeButton');
  await phone.see('toast');
  expect(await phone.read()).toContain('Check your internet connection!');
  // Older browsers would keep to it that there is no such script.
  expect([...ways]).toEqual(['fetch']);

  await context.unrouteAll();
  await phone.tap('storeButton');
  await phone.see('treasure_700');
});

test('where the outro can’t be loaded, the next puzzle comes in its place, and its tutorial lights the hint', async () => {
  const { phone, player } = await startPlaying({ level: 3 });
  await phone.page.context().route(/\/soon.*\.js$/, (route) => route.abort('connectionrefused'));
  await phone.restart();
  await phone.see('grid_letter_');
  await player.findWords();
  // With all frames: the solved puzzle is still there while the next one comes in.
  await phone.wait(4000);
  expect(await phone.read()).toContain('Use the HINT');
  await phone.tap('ftuePane');
  await phone.wait(500);
  expect(await phone.read()).not.toContain('Use the HINT');
});

test('in a game that was renewed meanwhile, a screen that is gone brings the new game', async () => {
  const { phone, player } = await startPlaying();
  await player.findWords(1);
  const context = phone.page.context();
  await context.route(storeScreen, (route) => route.fulfill({ status: 410 }));
  await phone.restart();
  await phone.see('grid_letter_');
  // The page names other files now.
  await context.route(/\/$/, async (route, request) => {
    const response = await route.fetch();
    const page = await response.text();
    const isAsking = request.resourceType() === 'fetch';
    await route.fulfill({ response, body: isAsking ? page.replaceAll('code/', 'code/newer-') : page });
  });
  const begins = phone.page.waitForEvent('domcontentloaded');
  await phone.tap('storeButton');
  await begins;
  await phone.see('grid_letter_');
  expect((await player.saved()).toFind).toHaveLength(2);
});

test('what a filter keeps away doesn’t have the game begin anew', async () => {
  const { phone } = await startPlaying({ level: 25 });
  await phone.page.context().route(/MediationController.*\.js$/, (route) => route.abort('blockedbyclient'));
  await phone.restart();
  const begin = vi.fn();
  phone.page.on('domcontentloaded', begin);
  await phone.see('grid_letter_');
  await phone.hurry(20_000);
  expect(begin).not.toHaveBeenCalled();
});

test('where the browser waits in vain for a screen, the game begins anew', async () => {
  // Files that come tell the game that there is a network, and the browser dates them by real time.
  const phone = await Phone.open({ built: inject('built'), files: savedOn(30, Date.now()) });
  onTestFinished(() => phone.close());
  for (const key of ['backButton', 'settingsButton']) {
    await phone.see(key);
    await phone.tap(key);
  }
  await phone.see('Help Center');
  await phone.page.context().route(/HelpCenterHome.*\.js$/, () => {});
  await phone.tap('Help Center');
  await phone.page.waitForEvent('domcontentloaded', { timeout: 60_000 });
});

test('where the list of all screens is refused to an import, the game begins anew', async () => {
  const { phone } = await startPlaying({ level: 25 });
  const refuse = (route: Route, request: Request) => {
    return request.resourceType() === 'script' ? route.abort('connectionreset') : route.continue();
  };
  await phone.page.context().route(/\/views-.*\.js$/, refuse);
  await phone.restart();
  await phone.see('grid_letter_');
  const begin = vi.fn();
  phone.page.on('domcontentloaded', begin);
  const goBack = async () => {
    await phone.tap('backButton');
    await phone.hurry(1000);
  };
  await phone.waitUntil('the game begins anew', async () => begin.mock.calls.length > 0, goBack);
});

test('a script that the network never answers for is asked for again', async () => {
  const { phone } = await startPlaying({ level: 25 });
  const context = phone.page.context();
  const ask = vi.fn();
  await context.route(/\/views-.*\.js$/, ask, { times: 1 });
  await phone.restart();
  while (ask.mock.calls.length === 0) await context.clock.fastForward(500);
  await context.clock.fastForward(120_000);
  await phone.see('grid_letter_');
  await phone.tap('backButton');
  await phone.see('settingsButton');
});

test('in a café whose login page answers for all files, the game stays', async () => {
  const { phone } = await startPlaying({ level: 25 });
  const begin = vi.fn();
  phone.page.on('domcontentloaded', begin);
  await phone.see('settingsButton');
  await phone.page.context().route('**', (route) => route.fulfill({ contentType: 'text/html', body: 'Welcome!' }));
  await phone.hurry(10_000);
  expect(begin).not.toHaveBeenCalled();
});

test('a round that was paid for goes on where the question before its end can’t be loaded', async () => {
  const { phone } = await startPlaying({ level: 12, height: 640 });
  await phone.page.context().route(/ExitConfirmPopUp.*\.js$/, (route) => route.abort('connectionrefused'));
  await phone.openTab(`${phone.page.url()}#minigames`);
  await phone.see('game_Letter');
  await phone.tap('game_Letter Rush');
  await phone.see('roundIntro');
  await phone.tap('roundIntro');
  await phone.tap('backButton');
  await phone.hurry(10_000);
  expect(await phone.read()).toMatch(/Time\s+00:[45]/);
});

test('whoever comes back to a game that wasn’t renewed asks for none of its files again, but for the page', async () => {
  const { phone } = await startPlaying({ level: 25 });
  const fetch = vi.spyOn(phone.server, 'fetch');
  const start = async () => {
    fetch.mockClear();
    await phone.restart();
    await phone.see('grid_letter_');
    // What the first puzzle does without comes by then.
    await phone.hurry(20_000);
    // Music comes in parts, as much as is soon played.
    const files = fetch.mock.calls.flatMap(([{ headers, url }]) => (headers.has('range') ? [] : new URL(url).pathname));
    // What players and events are up to may always have changed.
    return files.filter((path) => !/^\/content\/|\/(rest|pipeline)$/.test(path));
  };
  const first = await start();
  expect((await start()).filter((path) => first.includes(path))).toEqual(['/']);
});
