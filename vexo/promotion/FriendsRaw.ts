// Not built yet.

export interface FriendInfoData {
  refId: string;
  fbId: string;
  name: string;
}

export function loadFriendsData(_friends: unknown[]): void {}
export function getFriendsList(): FriendInfoData[] {
  return [];
}
