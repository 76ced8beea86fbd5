import { decrypt, encrypt } from './encryption.ts';
import { type Call, writeCall } from './envelope.ts';
import { type Keys, keyOf } from './Settings.ts';
import { sign } from './signing.ts';

/* Apart from the envelope, since the game loads its encryption only when it first has something to send. */

/**
 * Signs a call, which changes its data, and seals it. `read` opens the answer. The servers decrypt by a second of its own,
 * which may be a later one than that of the signature.
 */
export function seal({ service, action, data }: Call, keys: Keys, clock: () => number) {
  const call = writeCall({ service, action, data: sign(data, keys, clock()) });
  const second = clock();
  return {
    form: sealedForm(call, keys, second),
    read: (body: string) => decrypt(body, keyOf(keys.encryption, second)),
  };
}

/** The form of a call that only the servers can read. They answer under the same key. */
export function sealedForm(call: string, keys: Keys, second: number): URLSearchParams {
  return new URLSearchParams({ msg: encrypt(call, keyOf(keys.encryption, second)), ts: `${second}`, e: '3' });
}

/** Reads a posted form; `sealedAt` tells the second of its key, unless it came in the clear. Throws when it makes no sense. */
export function readForm(form: FormData | URLSearchParams, keys: Keys): Call & { sealedAt?: number } {
  const message = form.get('msg');
  if (message === null) return readCall(`${form.get('data')}`);
  const sealedAt = Number(form.get('ts'));
  return { ...readCall(decrypt(`${message}`, keyOf(keys.encryption, sealedAt))), sealedAt };
}

/** Lists and maps in one call, also those in its texts. Who knows thousands of friends tells of as many. */
const MOST_INNER = 10_000;

function readCall(text: string): Call {
  // `JSON.parse` takes half a second for a million, in which the servers answer nobody else.
  if (text.split(/[[{]/, MOST_INNER + 1).length > MOST_INNER) throw new RangeError('The call is too large');
  const { c, a, d } = JSON.parse(text);
  return { service: `${c}`, action: `${a}`, data: { ...d } };
}
