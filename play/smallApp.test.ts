import { expect, inject, onTestFinished, test } from 'vitest';
import { Phone } from './Phone.ts';
import { Player } from './Player.ts';
import { smallApp } from './smallApp.ts';

test.each(['android', 'ios'] as const)(
  'the smallest app on %s starts at once, asks, sells and goes back',
  async (platform) => {
    const phone = await Phone.open({ built: inject('built'), isStill: true, platform, script: smallApp });
    onTestFinished(() => phone.close());
    const player = new Player(phone);
    await player.begin();
    expect(await phone.page.evaluate(() => shown)).toEqual(['May the game notify you?']);

    await player.findWords();
    await player.goOn();
    await phone.tap('storeButton');
    await phone.see('treasure_700');
    await phone.tap('treasure_700');
    await phone.see('continueButton');
    expect((await player.saved()).coins).toBe(200 + 700);
    expect(await phone.page.evaluate(() => orders)).toEqual([]);

    await phone.tap('continueButton');
    const pages: string[] = [];
    for (let presses = 0; presses < 5; presses++) {
      await phone.page.evaluate(() => say('', 'back'));
      await phone.wait(1000);
      pages.push(await phone.read());
    }
    // Nobody is offered a login, since the app knows no network.
    expect(pages.join()).toContain("Let's Play!");
    expect(await phone.page.evaluate(() => shown)).toEqual([
      'May the game notify you?',
      'game.wordsearch.treasure_700',
      'the home screen',
    ]);
    expect(phone.errors).toEqual([]);
  },
);

test('an iPhone’s app, whose files come without a type, starts too', async () => {
  const phone = await Phone.open({ built: inject('built'), isStill: true, platform: 'ios', script: smallApp });
  onTestFinished(() => phone.close());
  await phone.page.context().addInitScript(() => {
    const { fetch } = window;
    window.fetch = async (...request) => {
      const { body, status } = await fetch(...request);
      return new Response(body, { status });
    };
  });
  await phone.restart();
  await new Player(phone).begin();
  await phone.see('grid_letter_');
  expect(phone.errors).toEqual([]);
});
