import { expect, test } from 'vitest';
import { getColorForHexCode } from './style.ts';
import { isValidEmail } from './texts.ts';
import { safeDouble, safeInt } from './values.ts';

test('numbers are read from whatever holds them', () => {
  const values = [3.9, -3.9, '42', '4.2', '', true, null, Number.NaN];
  expect(values.map(safeInt)).toEqual([3, -3, 42, 0, 0, 0, 0, 0]);
  expect(values.map(safeDouble)).toEqual([3.9, -3.9, 42, 4.2, 0, 0, 0, 0]);
});

test('e-mail addresses', () => {
  const good = ['ann.lee@example.org', 'a+b@mail.example-host.com', '"ann lee"@example.org', 'ann@[127.0.0.1]'];
  const bad = [
    'ann',
    'ann@example',
    'ann..lee@example.org',
    'ann lee@example.org',
    'ann@example.org\nx',
    '@example.org',
  ];
  expect(good.filter((address) => !isValidEmail(address))).toEqual([]);
  expect(bad.filter(isValidEmail)).toEqual([]);
});

test('colours of servers become colours of stylesheets', () => {
  const codes = ['#4CAF50', '80ff0000', '#12345', ''];
  expect(codes.map(getColorForHexCode)).toEqual(['#4caf50', '#ff000080', '#000000', '#000000']);
});
