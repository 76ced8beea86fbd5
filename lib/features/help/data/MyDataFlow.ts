import packaged from '../../../../assets/configs/ccpa_support.json';
import { type Kind, layout, may, text } from '../../../../platform/record.ts';
import { ServedRecord } from '../../../../platform/ServedRecord.ts';
import * as Config from '../../../core/Config.ts';
import * as Settings from '../../../core/Settings.ts';
import { pathOf } from '../../../core/storage/FileManager.ts';
import * as Util from '../../../core/Util/index.ts';
import type { Screen } from '../../../game/screens.ts';
import * as HelpBot from '../bot/HelpBot/index.ts';
import { myData, YEAR } from '../MyDataApp.ts';

/* What the pages about the player's data say, and where they lead. The texts are edited on the servers. */

type Texts = typeof packaged;

const texts = new ServedRecord<Texts>(
  () => ({
    path: pathOf(`${Config.gid}-ccpa_support.json`),
    url: `${Settings.get().contentUrl}/qv_core_web/ccpa_support/ccpa_support.json`,
  }),
  layout(
    Object.fromEntries(Object.entries(packaged).map(([name, own]) => [name, may(name, text, own)])),
  ) as Kind<object> as Kind<Texts>,
  () => packaged,
);

export function loadData(): void {
  texts.load();
}

export const GAME = 'Word Search';

/** One of the texts as it is to be read. */
export function say(name: keyof Texts): string {
  const { policyUrl } = Settings.get();
  return texts.value[name].replaceAll('<br>', '\n').replaceAll('%game%', GAME).replaceAll('%policy%', policyUrl);
}

/** Tells players without a network why nothing happens. */
export function isOnline(): boolean {
  const isThere = Util.isNetwrokConnectivityAvailable();
  if (!isThere) {
    Util.showToastMiddle('Looks like you’re not connected to the internet. Please try again when you’re online.');
  }
  return isThere;
}

/** How many copies players may ask for in a year. */
const COPIES = 2;

/** Likewise, those who have had their copies. */
export function mayRequestCopy(): boolean {
  const mayRequest = myData.retrievalRequestSuccessCount < COPIES;
  if (!mayRequest) Util.showToastMiddle(getRequestCapReachedText());
  return mayRequest;
}

function getRequestCapReachedText(): string {
  const first = Number(myData.firstRetrievalRequestAcceptTime);
  const date = dateOf(first && (first + YEAR) * 1000);
  return `You have already reached maximum number of request permitted. You can make new request after ${date}.`;
}

/** "03/07/2025", for milliseconds since 1970. */
export function dateOf(time: number): string {
  if (!time) return 'MM/DD/YYYY';
  const date = new Date(time);
  const two = (value: number) => `${value}`.padStart(2, '0');
  return [two(date.getMonth() + 1), two(date.getDate()), date.getFullYear()].join('/');
}

/** Requests belong to a ticket: players without one write to the support first. */
export function getInitialHelpRouteForDataRequests(): Screen {
  return HelpBot.freshdeskTicketInfo ? '/helpChatScreen' : '/helpBotPage';
}

export function getRequestDataInitialRoute(): Screen {
  return myData.retrievalRequestStatus === 'success' ? '/myDataRequestDownload' : '/myDataRequestHome';
}
