import { isMap } from '../../platform/record.ts';
import { game } from '../client/game.ts';
import { FriendInfoData } from '../records/friendData.ts';

/** The player's friends in the social network who play the maker's games. */
let friends: FriendInfoData[] = [];

export function loadFriendsData(list: readonly unknown[]): void {
  friends = list.flatMap((entry) => {
    if (!isMap(entry) || !('RefId' in entry && 'Fbid' in entry && 'Name' in entry)) return [];
    const { RefId: refId, Fbid: fbId, Name: name } = entry;
    return [FriendInfoData.read({ refId: `${refId}`, fbId: `${fbId}`, name: `${name}`, pic: pictureOf(`${fbId}`) })];
  });
}

export function pictureOf(fbId: string): string {
  return `${game.settings.socialUrl}/${encodeURIComponent(fbId)}/picture?type=normal&width=200&height=200`;
}

export function getFriendsList(): readonly FriendInfoData[] {
  return friends;
}
