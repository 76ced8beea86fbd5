import { wait } from '../../../platform/clock.ts';
import { parseJson } from '../../../platform/record.ts';
import * as GameEconomy from '../GameEconomy/index.ts';
import * as User from '../identity/User/index.ts';
import { Controller } from '../requests/Controller.ts';
import * as Track from '../tracking/Track/index.ts';
import * as Util from '../Util/index.ts';
import * as GameSync from './index.ts';

/** Without an answer by then, the question is asked again. */
const PATIENCE = 50_000;

let isAsking = false;

/** When the reply to a request is lost, asks what has become of the coins and hints in it. */
export async function syncToServer(): Promise<void> {
  const { config, request } = GameSync;
  if (isAsking || !config || !request?.hasEconomyChanges) return;
  if (!User.isUserDataValid() || !Util.passesBasicSyncChecks(request.leftAt, config.syncInterval)) return;
  isAsking = true;
  trackSettling('request', `${Util.getCurrentTimestamp()}`, `${request.start}`);
  const worker = new Controller(config.workerURL, ({ success, data }) => {
    if (!success || !data || GameSync.request !== request) return;
    trackSettling('success', `${GameEconomy.cash.peek()}`);
    config.handleSyncReqResponse(parseJson(data.e));
    GameSync.endRequest();
    config.saveDataCall();
  });
  const data = { sid: User.getSyncId(), tr: User.getTrackingId(), lrts: `${request.start}` };
  const answer = worker.sendRequest('game', 'srf', User.getGameUserInfoHashParams(data));
  const isLate = await Promise.race([answer, wait(PATIENCE).then(() => true)]);
  if (isLate) trackSettling('fail', 'resetTimer');
  isAsking = false;
}

/** For finding out where coins have gone. */
export function trackSettling(step: string, genus: string, species = ''): void {
  const coins = [GameEconomy.getCashIncrementInfo(), GameEconomy.getCashDecrementInfo()];
  Track.trackCounter('debug', 'game_sync_req_resp', step, ...coins, genus, species, '1');
}
