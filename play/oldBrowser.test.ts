import { expect, inject, onTestFinished, test } from 'vitest';
import { Phone } from './Phone.ts';

test('a browser that is too old for the game says that it has to be updated, and loads no game', async () => {
  const phone = await Phone.open({
    built: inject('built'),
    script: () => {
      CSS.supports = () => false;
    },
  });
  onTestFinished(() => phone.close());
  await phone.wait(1000);
  expect(await phone.read()).toBe('To play, please update your browser.');
  expect(phone.errors).toEqual([]);
});
