import type { Heard } from '../../../../platform/contractTypes.ts';
import { isMap, parseJson } from '../../../../platform/record.ts';
import type { Data } from '../../../../wire/signing.ts';
import { loginServer } from '../../../core/requests/Controller.ts';
import { JsonResponse } from '../../../core/requests/JsonResponse.ts';
import * as Util from '../../../core/Util/index.ts';
import type { GameName } from './rules.ts';

/*
 * The app asks for an event's leaderboard through the game, whose requests are signed and encrypted. What both say to
 * each other is nothing to the game.
 */

const ROUTE = 'LetterRush';

/** The app leaves out what is as it was the last time. */
let request: Data | undefined;
let refreshEndPoint = 'refresh';

export function relay({ action, data, refreshEndPoint: endPoint }: Heard<GameName>): void {
  if (action !== 'fetchRequest' && action !== 'refreshRequest') return;
  const news = parseJson(`${data}`);
  if (isMap(news)) request = news as Data;
  if (action === 'refreshRequest' && typeof endPoint === 'string') refreshEndPoint = endPoint;
  ask(action === 'fetchRequest' ? 'fetch' : refreshEndPoint);
}

async function ask(action: string): Promise<void> {
  if (!request) return;
  const reply = await loginServer().ask('leagues', action, request);
  if (!reply?.success) return;
  const resp = JSON.stringify(JsonResponse.write(reply));
  Util.makeNativeCall(ROUTE, { a: 'respHandler', eventType: ROUTE, resp });
}
