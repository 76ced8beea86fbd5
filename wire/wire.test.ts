import { createDecipheriv, createHmac } from 'node:crypto';
import { expect, test } from 'vitest';
import { writeCall } from './envelope.ts';
import { readForm, sealedForm } from './forms.ts';
import type { CipherKey, Keys } from './Settings.ts';
import { isSigned, sign, signingText } from './signing.ts';

const bytes = (length: number, seed: number) => Buffer.alloc(length, seed).toString('base64');
const cipherKeys = [1, 2, 3, 4].map((i): CipherKey => ({ key: bytes(32, i), iv: bytes(16, 10 * i) }));
const keys: Keys = {
  encryption: cipherKeys,
  signing: ['first', 'second', 'third', 'fourth'],
  packs: { key: bytes(32, 5), iv: bytes(16, 50) },
};

test('the signed text has every pair once, in the order of the servers', () => {
  const nested = { b: [1, 'two', null], a: { 10: true, x: undefined }, Z: 2.5, gone: undefined };
  expect(signingText({ refId: 'abc', gid: 27 })).toBe('gid-27^refId-abc^');
  expect(signingText(nested)).toBe('Z-2.5^a-{10: true}^b-[1, two, null]^');
  expect(signingText(JSON.parse(JSON.stringify(nested)))).toBe(signingText(nested));
});

test('a signature holds for what was signed and for nothing else', () => {
  const data = sign({ coins: 5 } as Record<string, unknown>, keys, 1_000_002);
  const hash = createHmac('sha256', 'third').update('coins-5^').digest('hex');
  expect(data).toEqual({ coins: 5, hInfo: hash, hTs: '1000002', hEngine: '3' });
  expect(isSigned(data, keys)).toBe(true);
  expect(isSigned({ ...data, coins: 500 }, keys)).toBe(false);
  expect(isSigned({ ...data, hTs: '1000003' }, keys)).toBe(false);
  expect(isSigned({ coins: 5 }, keys)).toBe(false);
  // A map that is sent again is signed anew.
  expect(isSigned(sign({ ...data, coins: 6 }, keys, 1_000_003), keys)).toBe(true);
});

test('a call is sealed with the key of its second', () => {
  const call = { service: 'user', action: 'login2', data: { name: 'Zoë 🦊' } };
  const form = sealedForm(writeCall(call), keys, 1_000_003);
  expect([...form.keys()]).toEqual(['msg', 'ts', 'e']);

  const { key, iv } = cipherKeys[3] as CipherKey;
  const decipher = createDecipheriv('aes-256-cbc', Buffer.from(key, 'base64'), Buffer.from(iv, 'base64'));
  const text = decipher.update(form.get('msg') ?? '', 'base64', 'utf8') + decipher.final('utf8');
  expect(text).toBe('{"c":"user","a":"login2","d":{"name":"Zoë 🦊"}}');

  const posted = new FormData();
  for (const [name, value] of form) posted.set(name, value);
  expect(readForm(posted, keys)).toEqual({ ...call, sealedAt: 1_000_003 });
  posted.set('ts', '1000002');
  expect(() => readForm(posted, keys)).toThrow();
});
