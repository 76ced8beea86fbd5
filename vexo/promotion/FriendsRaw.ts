// Not built yet.
export function loadFriendsData(_friends: unknown[]): void {}
