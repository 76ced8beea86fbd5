import { expect, test } from 'vitest';
import { catalogue } from './catalogue.ts';

test('every picture has a drawing, also those that are only downloaded', async () => {
  for (const [name, picture] of catalogue) {
    expect(await picture.svg(), name).toMatch(/^<svg[^>]* viewBox=/);
  }
});
