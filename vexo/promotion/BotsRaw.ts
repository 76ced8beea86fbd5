// Not built yet.

import type { FriendInfoData } from './FriendsRaw.ts';

export function loadBotsData(_bots: unknown[]): void {}
export function getBotList(): FriendInfoData[] {
  return [];
}
