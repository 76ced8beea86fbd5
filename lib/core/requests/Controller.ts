import { ask } from '../../../platform/ask.ts';
import { parseJson } from '../../../platform/record.ts';
import { type Call, mayBePlain, writeCall } from '../../../wire/envelope.ts';
import { NO_ACCOUNT } from '../../../wire/refusals.ts';
import type { Data } from '../../../wire/signing.ts';
import * as User from '../identity/User/index.ts';
import * as Log from '../Log.ts';
import * as Settings from '../Settings.ts';
import * as Util from '../Util/index.ts';
import { JsonResponse } from './JsonResponse.ts';

type Sealing = typeof import('./sealing.ts');

let sealing: Sealing | undefined;

/** Comes with the first request. From then on, each leaves at once, as it must when the player leaves the game. */
export async function loadSealing(): Promise<Sealing> {
  sealing ??= await import('./sealing.ts');
  return sealing;
}

/**
 * Speaks with one address of the game's servers. A request leads to one call of the handler or to none: nobody hears of
 * a failed one, and whoever needs it asks again by a timer of its own.
 */
export class Controller {
  constructor(
    readonly restUri: string,
    readonly respHandler?: (response: JsonResponse) => unknown,
  ) {}

  /**
   * Signs the data, which changes the given map, and encrypts the whole request. Resolves when the request is over,
   * however it went: within a minute.
   */
  async sendRequest(service: string, action: string, data: Data): Promise<void> {
    const sealed = await seal({ service, action, data });
    if (sealed) await this.send(sealed.form, sealed.read);
  }

  /**
   * The same question, for those who wait for its answer. None means lost, late or not to be understood; a refusal is an
   * answer. The handler hears nothing of it.
   */
  async ask(service: string, action: string, data: Data): Promise<JsonResponse | undefined> {
    const sealed = await seal({ service, action, data });
    const body = sealed && (await ask(this.restUri, { method: 'POST', body: sealed.form }, tellOfStatus));
    try {
      return body && readReply(sealed.read(await body.text()));
    } catch (error) {
      tellOfFailure(error);
    }
  }

  /** For the few services that take unsigned requests; to any other, nothing is sent. */
  sendInsecureRequest(service: string, action: string, data: Data): void {
    const call = { service, action, data };
    if (mayBePlain(call, Settings.get())) this.send(new URLSearchParams({ data: writeCall(call) }), (body) => body);
  }

  /** The same with a picture, for the support. */
  async sendImage(action: string, image: File, data: Data): Promise<JsonResponse | undefined> {
    try {
      const { sign } = await loadSealing();
      const signed = sign(data, Settings.get().keys, Util.getCurrentTimestamp());
      const form = new FormData();
      form.set('data', writeCall({ service: 'support', action, data: signed }));
      form.set('package', new Blob([image], { type: 'application/octet-stream' }), image.name);
      const body = await ask(this.restUri, { method: 'POST', body: form }, tellOfStatus);
      return body && readReply(await body.text());
    } catch (error) {
      tellOfFailure(error);
    }
  }

  private async send(form: URLSearchParams, read: (body: string) => string): Promise<void> {
    const body = await ask(this.restUri, { method: 'POST', body: form }, tellOfStatus);
    try {
      if (body) await this.respHandler?.(readReply(read(await body.text())));
    } catch (error) {
      tellOfFailure(error);
    }
  }
}

/** Who the player is, events with rivals, and the support. */
export const loginServer = () => new Controller(`${Settings.get().restUrl}/login/rest`);
/** What players do with each other. */
export const chatServer = () => new Controller(`${Settings.get().restUrl}/chat/rest`);

function readReply(text: string): JsonResponse {
  const reply = JsonResponse.read(parseJson(text));
  if (!reply.success && reply.data?.e === NO_ACCOUNT) User.renewAccount();
  return reply;
}

async function seal(call: Call) {
  const sealed = sealing ?? (await loadSealing().catch(tellOfFailure));
  return sealed?.seal(call, Settings.get().keys, Util.getCurrentTimestamp);
}

/** 0 when there was no answer. */
function tellOfStatus(status: number): void {
  Log.e(`Response status: ${status}`);
}

function tellOfFailure(error: unknown): void {
  Log.e(`Exception while sending request:${Log.reasonOf(error)}`);
}
