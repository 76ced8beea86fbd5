import type { Settings } from './Settings.ts';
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

export function writeReply({ success, service, action, data, second }: Reply): string {
  return JSON.stringify({ s: success, c: service, a: action, d: data, ts: second });
}
