import { bool, int, type Kind, later, layout, mapOf, may, must, type Of, text } from '../../../../platform/record.ts';
import { EventDetails } from '../../../core/schedule/EventDetails.ts';

/** A player in the room of an event. */
export const LeaderboardUser = layout({
  refid: may('r', text),
  username: may('un', text),
  score: may('s', int),
  image: may('i', text),
  fbid: may('fbid', text),
  /** When the score changed last, in unix seconds. */
  updatedAt: may('ua', int),
  /** "f" is the picture of the best season frame that the player has won, "claimed" says that the event has paid them. */
  gameSpecificData: may('gsd', mapOf(text)),
});
export type LeaderboardUser = Of<typeof LeaderboardUser>;

/** By their ids, best first. */
type Room = Map<string, LeaderboardUser>;

/** Of equal scores, the one that was reached first is the better one. */
export function ranked(users: Iterable<LeaderboardUser>): Room {
  const isBefore = (a: string, b: string) => (a < b ? -1 : 1);
  const order = [...users].sort((a, b) => b.score - a.score || a.updatedAt - b.updatedAt || isBefore(a.refid, b.refid));
  return new Map(order.map((user) => [user.refid, user]));
}

const users = mapOf(LeaderboardUser);
/** Objects, and so files, list ids that read as numbers before all others: the order is made anew. */
const room: Kind<Room> = {
  empty: () => new Map(),
  read: (value) => ranked(Object.values(users.read(value))),
  write: (value) => users.write(Object.fromEntries(value)),
};

/** An event as this player sees it. */
export const LeaderboardData = layout({
  /** No event is held. */
  dataExpired: may('de', bool, true),
  eventDetails: must(
    'ed',
    later(() => EventDetails),
  ),
  /** When the room was last heard of. By the device's clock, in seconds. */
  lastSync: may('ls', int),
  eventEndTimeStamp: may('et', int),
  /** Who the player was when the event started: an account may be exchanged for an older one later. */
  userIdAtEventStart: may('uies', text),
  userLevelAtEventStart: may('ules', int),
  userPutInLeaderBoard: may('uplb', bool),
  /** From 1; 0 before there is any. */
  userRank: may('r', int),
  lastScoreUpdate: may('lsu', int),
  /** Won in the puzzle that is played, and not yet part of the score. */
  puzScore: may('ps', int),
  /** The kind of room that the player was to get. */
  groupId: may('groudId', text),
  season: may('s', int, 1),
  /** Of the room; empty until the player has one. */
  leaderboardId: may('lbid', text),
  /** -1 is without a limit. */
  leaderboardSize: may('lbs', int, 25),
  lbUsersMap: may('lbum', room),
  /** In minutes as the servers have set it, in seconds once the event's owner has. */
  leaderboardEndTimeOffset: may('lbeo', int),
  calculatingResults: may('cr', bool),
  /** The event is over, and its results are on their way. */
  finalRefreshPending: may('frp', bool),
  finalRefreshRespReceived: may('frrr', bool),
  eventRewardClaimed: may('erc', bool),
  /** … and the servers have heard of it. */
  isClaimHeard: may('ch', bool),
  /** The player takes part. */
  eventStartedOnClient: may('es', bool),
});
export type LeaderboardData = Of<typeof LeaderboardData>;

/** Takes players into the room as long as it has places. The player has one already. */
export function admit(
  { lbUsersMap, leaderboardSize, userIdAtEventStart }: LeaderboardData,
  users: LeaderboardUser[],
): void {
  for (const user of users) {
    const isFull = leaderboardSize !== -1 && lbUsersMap.size >= leaderboardSize;
    if (!isFull && user.refid !== userIdAtEventStart && !lbUsersMap.has(user.refid)) lbUsersMap.set(user.refid, user);
  }
}
