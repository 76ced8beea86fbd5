import { epoch } from '../../../../../platform/clock.ts';
import { isMap, later, parseJson } from '../../../../../platform/record.ts';
import { StoredRecord } from '../../../../../platform/StoredRecord.ts';
import * as User from '../../../../core/identity/User/index.ts';
import { pathOf } from '../../../../core/storage/FileManager.ts';
import { StringStorage } from '../../../../core/storage/StringStorage.ts';
import * as Util from '../../../../core/Util/index.ts';
import type { Screen } from '../../../../game/screens.ts';
import * as MyDataApp from '../../MyDataApp.ts';
import { BOT, GAME, HBData, type HelpMessage, PLAYER, Ticket } from '../records.ts';
import { getAge, helpMessages } from './conversation.ts';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** So many messages make a ticket hard to read: the next one opens another. */
const LONG = 16;

export let freshdeskTicketInfo: Ticket | undefined;
const hbData = new StoredRecord(
  () => pathOf('HBData.json'),
  later(() => HBData),
);

const file = () => new StringStorage('HBfreshdeskTicketInfo.json');

export function load(): void {
  hbData.load();
  const json = file().readFile();
  if (isMap(parseJson(json))) freshdeskTicketInfo = Ticket.read(parseJson(json));
}

/** The servers have opened a ticket. What they say of it is kept as it came. */
export function keepTicket(json: string): void {
  const ticket = parseJson(json);
  freshdeskTicketInfo = Ticket.read(isMap(ticket) ? ticket : {});
  file().writeFile(json);
  noteLength(0);
}

/** So many messages the servers have of it. */
export function noteLength(count: number): void {
  hbData.data.lastConversationCount = count;
  hbData.save();
}

/** Whether there is a ticket that what the player writes can be added to. */
export function isFreshdeskDataLoaded(): boolean {
  return freshdeskTicketInfo !== undefined && helpMessages.value.length > 0;
}

export function shouldCreateNewTicket(): boolean {
  if (!isFreshdeskDataLoaded() || getAge() >= 101 * DAY) return true;
  return hbData.data.lastConversationCount >= LONG && !MyDataApp.checkIfPrivacyRequestPending();
}

/** The player has looked in within a week, and there may be an answer by now. */
export function isAnswerDue(): boolean {
  const visit = Date.parse(hbData.data.lastHelpBotOpen ?? '') || 0;
  return epoch() - visit < 8 * DAY && getAge() >= HOUR;
}

export function markHelpBotVisited(): void {
  hbData.data.lastHelpBotOpen = Util.getCurrentTime().toISOString();
  hbData.save();
}

/** Those whom we know go on with the conversation. */
export function getInitialRoute(): Screen {
  return isFreshdeskDataLoaded() || User.getChosenEmail() ? '/helpChatScreen' : '/helpBotPage';
}

/** Also what was written at the support desk, when it was the player. */
export function isPlayers({ userId }: Pick<HelpMessage, 'userId'>): boolean {
  return userId === PLAYER || (userId !== BOT && userId !== GAME && userId === freshdeskTicketInfo?.requesterId);
}
