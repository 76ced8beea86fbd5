import { ask, isReachable } from '../../platform/ask.ts';
import { reasonOf } from '../../platform/reasonOf.ts';
import { bool, layout, mapOf, may, type Of, parseJson, type Section, section, text } from '../../platform/record.ts';
import { writeCall } from '../../wire/envelope.ts';
import { seal } from '../../wire/forms.ts';
import { game } from '../client/game.ts';
import * as VexoConstants from '../VexoConstants.ts';
import { customDebugPrint } from './log.ts';
import { getCurrentTimestamp } from './time.ts';

/** What a server answers. Structured data travels as JSON text inside a value. */
const Reply = layout({
  success: may('s', bool),
  data: may('d', mapOf(text)),
});
type Reply = Of<typeof Reply>;

/** Proves to the servers who the player is. */
let identity: Section = {};

export function initializeSecurityParams(init: unknown): void {
  const params = section.read(init).gameUserHashInfoParams;
  if (!params) return;
  for (const [name, value] of Object.entries(section.read(params))) identity[name] = `${value}`;
}

/** The player is another one from now on. Until the game says who, requests are neither signed nor sealed. */
export function resetSecurityParams(): void {
  identity = {};
}

interface Way {
  url?: string;
  /** Hears the status of an error page, or 0 when nothing has come. */
  onFailure?: ((status: number) => void) | undefined;
}

/** Asks one of the maker's services. No answer means lost, late or not to be understood; a refusal is an answer. */
export async function callServer(
  service: string,
  action: string,
  data: Record<string, string>,
  { url = VexoConstants.loginServerRest(), onFailure }: Way = {},
): Promise<Reply | undefined> {
  const call = { service, action, data: { ...data, env: VexoConstants.ENV, ...identity } };
  const isKnown = Object.keys(identity).length > 0;
  const { form, read } = isKnown ? seal(call, game.settings.keys, getCurrentTimestamp) : inTheClear(writeCall(call));
  const answer = await ask(url, { method: 'POST', body: form }, onFailure);
  try {
    return answer && Reply.read(parseJson(read(await answer.text())));
  } catch (error) {
    customDebugPrint(`${service}/${action} can't be understood: ${reasonOf(error)}`);
  }
}

function inTheClear(data: string) {
  return { form: new URLSearchParams({ data }), read: (body: string) => body };
}

let isOnline = true;
let lastCheck = 0;

/** Whether there is a network, as far as was last known. */
export function wasOnline(): boolean {
  return isOnline;
}

/** Whoever asks again within ten seconds gets the last answer. */
export async function refershOnlineStatus(): Promise<void> {
  if (Math.abs(getCurrentTimestamp() - lastCheck) < 10) return;
  lastCheck = getCurrentTimestamp();
  isOnline = await isReachable(`${game.settings.contentUrl}/qv_core_web/ping`);
}
