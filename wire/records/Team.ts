import { int, listOf, message, type Of, text } from '../protobuf.ts';

/** A player in a club. Times are unix seconds. */
export const TeamMember = message({
  id: [1, text],
  name: [2, text],
  /** With network 1 a member of the social network, otherwise the name of an avatar. */
  picId: [3, text],
  network: [4, int],
  /** 1 leads the club, 2 has led it, 10 is everybody else. */
  rank: [5, int],
  joinedAt: [6, int],
  lastUpdatedAt: [7, int],
  /** The club's week in which they got `weeklyScore` and `weeklyHelps`. */
  weekNumber: [8, int],
  totalScore: [9, int],
  weeklyScore: [10, int],
  weeklyHelps: [11, int],
  /** Of the week before `weekNumber`. */
  prevWeekScore: [12, int],
  prevWeekHelps: [13, int],
});
export type TeamMember = Of<typeof TeamMember>;

/** A club, as kept on the device of each member. Without an id it is none. */
export const Team = message({
  id: [1, text],
  name: [2, text],
  /** In lower case and without blanks. */
  searchName: [3, text],
  description: [4, text],
  /** The emblem's id. */
  badgeUrl: [5, text],
  /** What a player must have scored in all to join. */
  minScoreReq: [6, int],
  /** 1 is open to everybody. */
  joinType: [7, int],
  leaderId: [8, text],
  creatorId: [9, text],
  createdAt: [10, int],
  lastUpdatedAt: [11, int],
  /** The servers count the weeks; 0 as long as they haven't told. */
  weekNumber: [12, int],
  country: [13, text],
  /** Only for a club found by a search, which comes without its members. */
  memberCount: [14, int],
  bestWeekScore: [15, int],
  /** Of all members in this week, as far as the servers know. */
  weeklyScore: [16, int],
  weeklyHelps: [17, int],
  weeklyChats: [18, int],
  /** What the player has added since. */
  weeklyScoreInc: [19, int],
  weeklyHelpsInc: [20, int],
  weeklyChatsInc: [21, int],
  prevWeekScore: [22, int],
  prevWeekHelps: [23, int],
  prevWeekChats: [24, int],
  prevWeekMemberCount: [25, int],
  members: [26, listOf(TeamMember)],
  /** Of `weeklyChatsInc`, those that are on their way to the servers, and the number of that report. */
  reportedChats: [27, int],
  chatReport: [28, int],
});
export type Team = Of<typeof Team>;
