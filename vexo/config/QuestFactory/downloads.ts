import { fetchFile } from '../../../platform/downloads.ts';
import { reasonOf } from '../../../platform/reasonOf.ts';
import * as VexoConstants from '../../VexoConstants.ts';
import { sendTracking } from '../../VexoUtils/index.ts';

/** Gives a text from the servers to whoever can read it. Where there is none, or an error page, nothing happens. */
export async function downloadJSONTextFile(
  url: string,
  handle: (text: string) => unknown,
  name: string,
): Promise<void> {
  const text = await (await fetchFile(url))?.text();
  if (text === undefined) return;
  try {
    if (text) await handle(text);
    else trackFault(name, '');
  } catch (error) {
    trackFault(name, reasonOf(error));
  }
}

function trackFault(name: string, reason: string): void {
  const family = `${VexoConstants.ENV}${name}ResponseHandler`;
  sendTracking('debug', 'jsonParse', reason, 'quest_center', family, 'view_flutter');
}
