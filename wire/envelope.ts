import { decrypt, encrypt } from './encryption.ts';
import { type Keys, keyOf, type Settings } from './Settings.ts';
import type { Data } from './signing.ts';

/** What a request asks for: an action of one of the servers' services. */
export interface Call {
  service: string;
  action: string;
  data: Data;
}

/** What a server answers. Structured data travels as JSON text inside a value. */
interface Reply {
  success: boolean;
  service: string;
  action: string;
  data?: Record<string, string>;
  /** The server's clock. */
  second: number;
}

/** The few calls that may travel unsigned and in the clear. */
export function mayBePlain({ service, action }: Call, settings: Settings): boolean {
  return service === 'track' || service === settings.ipLocation.service || (service === 'user' && action === 'ping');
}

export function writeCall({ service, action, data }: Call): string {
  return JSON.stringify({ c: service, a: action, d: data });
}

/** The form of a call that only the servers can read. They answer under the same key. */
export function sealedForm(call: string, keys: Keys, second: number): URLSearchParams {
  return new URLSearchParams({ msg: encrypt(call, keyOf(keys.encryption, second)), ts: `${second}`, e: '3' });
}

/** Reads a posted form; `sealedAt` tells the second of its key, unless it came in the clear. Throws when it makes no sense. */
export function readForm(form: FormData, keys: Keys): Call & { sealedAt?: number } {
  const message = form.get('msg');
  if (message === null) return readCall(`${form.get('data')}`);
  const sealedAt = Number(form.get('ts'));
  return { ...readCall(decrypt(`${message}`, keyOf(keys.encryption, sealedAt))), sealedAt };
}

function readCall(text: string): Call {
  const { c, a, d } = JSON.parse(text);
  return { service: `${c}`, action: `${a}`, data: { ...d } };
}

export function writeReply({ success, service, action, data, second }: Reply): string {
  return JSON.stringify({ s: success, c: service, a: action, d: data, ts: second });
}
