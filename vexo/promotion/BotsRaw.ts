import { isMap } from '../../platform/record.ts';
import { FriendInfoData } from '../records/friendData.ts';
import * as VexoConstants from '../VexoConstants.ts';

/** Players who are made up, for those without friends here. */
let bots: FriendInfoData[] = [];

export function loadBotsData(list: readonly unknown[]): void {
  bots = list.filter(isMap).map((entry) => {
    const bot = FriendInfoData.read(entry);
    const fbId = `friendly_${bot.refId}`;
    return { ...bot, fbId, pic: pictureOf(fbId), bot: true };
  });
}

export function getBotList(): readonly FriendInfoData[] {
  return bots;
}

export function pictureOf(fbId: string): string {
  return `${VexoConstants.questsBaseUrl()}images/vexoSprites/${fbId}.jpg`;
}
