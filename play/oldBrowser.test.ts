import { expect, inject, onTestFinished, test } from 'vitest';
import { Phone } from './Phone.ts';

const tooOld = {
  'an Android': () => {
    CSS.supports = () => false;
  },
  'an iPhone': () => {
    Reflect.deleteProperty(Object, 'hasOwn');
  },
};

test.each(Object.entries(tooOld))(
  'where the browser of %s is too old, it says that it has to be updated, and loads no game',
  async (_, script) => {
    const phone = await Phone.open({ built: inject('built'), script });
    onTestFinished(() => phone.close());
    await phone.wait(1000);
    expect(await phone.read()).toBe('To play, please update your browser.');
    expect(phone.errors).toEqual([]);
  },
);
