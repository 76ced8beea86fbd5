import { after } from '../../../../platform/clock.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { preload } from '../../../../platform/vector/Player.ts';
import type { SystemMessage } from '../../../../wire/chat.ts';
import type { GiftRequest } from '../../../../wire/records/ActiveGiftRequests.ts';
import type { ChatMessage } from '../../../../wire/records/ChatArchive.ts';
import * as Config from '../../../core/Config.ts';
import * as Util from '../../../core/Util/index.ts';
import * as ChatController from '../ChatController.ts';
import * as TeamController from '../TeamController/index.ts';
import * as TeamGifting from '../TeamGifting.ts';

/* What players do in their club's chat. */

/** Tells them why they can't write, ask or help yet. */
export function canChat(): boolean {
  if (TeamController.canChat()) return true;
  Util.showToastMiddle('Updating chat, please wait!');
  return false;
}

/** Sends a text to the club. It stands in the chat once the chat server has delivered it. */
export function say(text: string): boolean {
  if (!canChat()) return false;
  ChatController.sendMessageToGroup(TeamController.getChatSanitizedString(text));
  TeamController.incWeeklyChatsDone();
  return true;
}

/** What a message tells the game. One with more parts than such messages have is shown as it stands. */
export function getNews({ messageText }: ChatMessage): SystemMessage | undefined {
  return messageText.split(':').length === 4 ? ChatController.readSystemMessage(messageText) : undefined;
}

export function askForHelp(): void {
  if (canChat()) TeamGifting.canAskForGift();
}

/** The player gives a hint, or takes those that they got. */
export function giveOrClaim({ expiryAt, from, giftType }: GiftRequest): void {
  if (!canChat()) return;
  if (from !== Config.refId) {
    if (TeamGifting.canSendGift(giftType, from, expiryAt)) TeamController.incWeeklyHelpsDone();
  } else if (TeamGifting.claimGiftReceived(giftType, from, expiryAt)) playGiftClaimAnimation();
}

/** It is short: players would see little of it if it had to be waited for. */
export function loadCelebration(): void {
  for (const loading of [navigation.preload('RewardClaimed'), preload('gift_claimed')]) loading.catch(() => {});
}

/** In milliseconds. */
const CELEBRATION = 1000;

function playGiftClaimAnimation(): void {
  const celebration = navigation.showDialog({ view: 'RewardClaimed' });
  after(CELEBRATION, () => celebration.close());
}
