import { expect, test } from 'vitest';
import type { Phone } from './Phone.ts';
import { startPlaying } from './startPlaying.ts';

/** Touches what is called so, once it is there. */
async function follow(phone: Phone, ...keys: string[]): Promise<void> {
  for (const key of keys) {
    await phone.see(key);
    await phone.tap(key);
  }
}

test('who has lost a purchase finds help, writes two sentences, adds a picture, and reads the answer there', async () => {
  const { phone } = await startPlaying({ level: 30, height: 640 });
  await phone.hurry(12_000);
  await follow(phone, 'backButton', 'settingsButton', 'Help Center', 'My purchases');
  await follow(phone, 'My coins or hints are missing after a purchase', 'Write to us', 'email');
  await phone.page.keyboard.insertText('rosa@example.com');
  await phone.write('name', 'Rosa');
  await phone.write('message', 'I bought coins this morning. They are not there.');
  await follow(phone, 'send', 'no');
  await phone.see('attach');
  const choosing = phone.page.waitForEvent('filechooser');
  await phone.tap('attach');
  await (await choosing).setFiles('art/screenshot.webp');
  await phone.see('preview');
  await phone.write('messageField', 'This is the receipt.');
  await phone.tap('send');
  await phone.hurry(5000);
  expect(await phone.read()).toContain('We have received your message.');

  const { papers } = phone.server;
  expect(papers.read('tickets/1001.txt')).toContain('> This is the receipt.\n> (with the picture 1001-0.jpg)');
  expect(papers.read('tickets/1001-0.jpg')?.length).toBeGreaterThan(10_000);
  papers.append('tickets/1001.txt', 'Hello Rosa,\n\nyour coins are there now.\n');
  await phone.restart({ hoursLater: 2 });
  await phone.hurry(12_000);
  await follow(phone, 'backButton', 'settingsButton', 'contactUs');
  await phone.see('message');
  const said = await phone.read();
  for (const text of ['They are not there.', 'This is the receipt.', 'your coins are there now.']) {
    expect(said.split(text)).toHaveLength(2);
  }
  expect(await phone.page.locator('li img').evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(
    0,
  );
  expect(phone.errors).toEqual([]);
});
