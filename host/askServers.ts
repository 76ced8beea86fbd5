import { ask } from '../platform/ask.ts';
import { readSettings } from '../platform/assets.ts';
import { epoch } from '../platform/clock.ts';
import { seal } from '../wire/forms.ts';
import type { Settings } from '../wire/Settings.ts';
import { savedPlayer } from './savedGame.ts';

interface Reply {
  success: boolean;
  data: Record<string, string>;
  /** The servers' time, in unix seconds. */
  second: number;
}

/**
 * Asks the game's servers something of the app's own, signed and sealed, with what proves who the player is. Nothing means
 * that no answer has come, and the servers may have done it or not.
 */
export async function askServers(service: string, action: string, data: object = {}): Promise<Reply | undefined> {
  try {
    const { restUrl, keys }: Settings = await readSettings();
    const { qvId: pi, gameUserInfoHash: gi } = savedPlayer();
    const { form, read } = seal({ service, action, data: { pi, gi, ...data } }, keys, () => Math.floor(epoch() / 1000));
    const answer = await ask(`${restUrl}/login/rest`, { method: 'POST', body: form });
    if (!answer) return undefined;
    const { s, d, ts } = JSON.parse(read(await answer.text()));
    return { success: s === true, data: d ?? {}, second: ts };
  } catch {
    // The answer makes no sense, or there is no player yet.
    return undefined;
  }
}
