import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as User from '../../../core/identity/User/index.ts';
import * as Log from '../../../core/Log.ts';
import * as QVServerTime from '../../../core/QVServerTime.ts';
import { type EventDetails, getEventEndTimestamp, getEventId } from '../../../core/schedule/EventDetails.ts';
import * as QVEventStatus from '../../../core/schedule/QVEventStatus.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import { refreshLLPScreen } from '../../journey/landing/arrival.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import type { EventOwner } from './EventOwner.ts';
import { admit, LeaderboardData, LeaderboardUser, ranked } from './LeaderboardData.ts';
import { LeagueRequests } from './LeagueRequests.ts';
import { readRows } from './rows.ts';

type Answer = Record<string, string>;

/**
 * The player's part in one kind of event: asks the servers for a room of players, tells them the player's score, and
 * keeps the others' scores and the ranks up to date.
 */
export class QVLeaderboardEvents {
  leaderboardData = LeaderboardData.empty();
  leagueTier = 0;
  private requests = new LeagueRequests(this);

  constructor(readonly owner: EventOwner) {}

  /** The schedule has the next event. It starts once its owner finds that the player can take part. */
  startNextEvent(details: EventDetails): void {
    Log.d(`eventsdb: next event ${getEventId(details)}`);
    if (!this.leaderboardData.dataExpired) return;
    this.leaderboardData.dataExpired = false;
    this.takeDetails(details);
    this.owner.nextEventCallback?.();
  }

  /** The schedule may have changed. Tells whether the event has followed it. */
  checkAndUpdateCurrentEventDetails(details: EventDetails): boolean {
    const { dataExpired, leaderboardId } = this.leaderboardData;
    const isSettled = leaderboardId !== '' && this.owner.isEndSettled;
    if (dataExpired || isSettled || getEventEndTimestamp(details) === this.getEventEndTimestamp()) return false;
    this.takeDetails(details);
    return true;
  }

  private takeDetails(details: EventDetails): void {
    this.leaderboardData.eventDetails = { ...details, useServerTime: false };
  }

  /** The player is to take part, in a room of this kind. */
  eventStartActions(groupId: string): void {
    const data = this.leaderboardData;
    data.userIdAtEventStart = User.getSyncId();
    data.groupId = groupId;
    data.season = 1;
    // Whoever has logged in since the last try is somebody else now.
    data.lbUsersMap = new Map([[data.userIdAtEventStart, newcomer(data.userIdAtEventStart)]]);
  }

  /** The schedule says that the event is over. It says so again every few seconds, until the owner has completed it. */
  endCurrentEvent(details: EventDetails): void {
    const data = this.leaderboardData;
    const hasPlayed = data.userPutInLeaderBoard && data.eventStartedOnClient;
    // A record that was lost must not hold up the events to come.
    if (data.dataExpired) QVEventStatus.markCurrentEventCompleted(this.owner.type, details);
    else if (!hasPlayed || data.finalRefreshRespReceived) this.owner.expireEventCallback();
    else if (!data.finalRefreshPending) {
      data.finalRefreshPending = true;
      this.owner.finalRefreshCallback?.();
      this.track('calculating_results', data.userRank, this.getMyScore());
      this.syncToServer(true);
    }
  }

  /** The owner is done with the event, so that the next one can come. */
  resetLeaderboardData(): void {
    Log.d('eventsdb: lb: expire event');
    QVEventStatus.markCurrentEventCompleted(this.owner.type, this.leaderboardData.eventDetails);
    this.leaderboardData = LeaderboardData.empty();
    this.requests = new LeagueRequests(this);
  }

  /** Ends the event so many seconds earlier for this player. */
  setEventEndTimeOffset(seconds: number): void {
    this.leaderboardData.leaderboardEndTimeOffset = seconds;
    this.leaderboardData.eventDetails.endTimeOffset = seconds;
    QVEventStatus.setEventEndTimeOffset(this.owner.type, seconds);
  }

  getEventEndTimestamp(options?: { withoutOffset: boolean }): number {
    return getEventEndTimestamp(this.leaderboardData.eventDetails, options);
  }

  hasEventEnded(): boolean {
    return this.getEventEndTimestamp() < QVServerTime.getServerTime();
  }

  /** Whether there is an event that has ended by the servers' clock: the device's may be days ahead. */
  isOver(): boolean {
    return !this.leaderboardData.dataExpired && QVServerTime.isServerTimeAvailable() && this.hasEventEnded();
  }

  /** In seconds, by the servers' clock: the device's may be hours ahead. */
  getTimeLeftForEventEnd(): number {
    return this.getEventEndTimestamp() - QVServerTime.getServerTime();
  }

  /** An empty row when the room has none with this id. */
  getUserData(id: string): LeaderboardUser {
    return this.leaderboardData.lbUsersMap.get(id) ?? LeaderboardUser.empty();
  }

  getMyData(): LeaderboardUser {
    return this.getUserData(this.leaderboardData.userIdAtEventStart);
  }

  getMyScore(): number {
    return this.getMyData().score;
  }

  /** The player gets what the event pays. It is the same event on their other devices, which hear of it. */
  markRewardClaimed(): void {
    this.leaderboardData.eventRewardClaimed = true;
    this.requests.send('update');
  }

  /** Pays the coins in that. Answers whether the wallet has room for them. */
  payCoins(coins: number, source: string): boolean {
    // Whoever has come as a guest, and logged in since, has won in another room.
    const quest = `${this.owner.type} ${this.leaderboardData.userIdAtEventStart}`;
    const round = this.getEventEndTimestamp({ withoutOffset: true });
    return GameEconomy.payClaim({ quest, round, length: 1, coins }, source);
  }

  /** The servers don't know yet that it is paid. Until then the event stays, so that they hear of it. */
  isClaimUnheard(): boolean {
    const { eventRewardClaimed, isClaimHeard } = this.leaderboardData;
    return eventRewardClaimed && !isClaimHeard;
  }

  /** Another device of the player's has said so. */
  isRewardClaimedElsewhere(): boolean {
    return this.getMyData().gameSpecificData.claimed === 'true';
  }

  updateMyUsername(name: string): void {
    this.getMyData().username = name;
  }

  updateMyImage(imageName: string): void {
    this.getMyData().image = imageName;
  }

  /** Adds points to the player's score, and tells the servers. */
  updateScore(points: number): void {
    const { eventStartedOnClient, lbUsersMap, leaderboardId, userIdAtEventStart } = this.leaderboardData;
    if (!eventStartedOnClient || this.hasEventEnded() || !lbUsersMap.has(userIdAtEventStart)) {
      Log.d('eventsdb: not updating the score');
      return;
    }
    const before = this.getMyScore();
    this.setScore(userIdAtEventStart, before + points, QVServerTime.getServerTime());
    if (leaderboardId && this.getMyScore() !== 0) this.requests.send('update');
    this.rank();
    if (!this.leaderboardData.userPutInLeaderBoard) this.fetchInitialLeaderboard();
    this.track('score_change', before + points, before, points);
  }

  private setScore(userId: string, score: number, updatedAt: number): void {
    Object.assign(this.getUserData(userId), { score, updatedAt });
    this.owner.scoreUpdateCallback?.(userId, score);
  }

  private rank(): void {
    const data = this.leaderboardData;
    data.lbUsersMap = ranked(data.lbUsersMap.values());
    const before = data.userRank;
    data.userRank = [...data.lbUsersMap.keys()].indexOf(data.userIdAtEventStart) + 1;
    if (data.userRank === before) return;
    this.track('rank_change', data.userRank, before, data.userRank - before);
    refreshLLPScreen();
  }

  /** Keeps the room up to date, as often as its owner wants it. */
  syncToServer(force: boolean, { skipEventStartedCheck = false } = {}): void {
    if (this.leaderboardData.leaderboardId) {
      this.leaderboardData.userPutInLeaderBoard = true;
      this.refreshScores(force, skipEventStartedCheck);
    } else this.fetchInitialLeaderboard();
  }

  /** Asks for a room. */
  fetchInitialLeaderboard({ force = false } = {}): void {
    this.requests.fetch(force);
  }

  /** Asks how the others are doing. */
  refreshScores(force: boolean, skipEventStartedCheck: boolean): void {
    this.requests.refresh(force, skipEventStartedCheck);
  }

  /** The servers have found a room. */
  enterRoom({ lbid, lbeto, lbep, mM, lb }: Answer): void {
    const users = readRows(lb);
    const data = this.leaderboardData;
    data.lastSync = Util.getCurrentTimestamp();
    if (!lbid || data.leaderboardId) return;
    data.leaderboardId = lbid;
    const minutes = Util.safeInt(lbeto);
    this.setEventEndTimeOffset(minutes * 60);
    data.leaderboardEndTimeOffset = minutes;
    data.userPutInLeaderBoard = true;
    data.leaderboardSize = Util.safeInt(mM) || data.leaderboardSize;
    admit(data, users);
    this.rank();
    this.track('enter', data.userRank);
    this.track('lb_sequence', lbep ?? -1);
    this.owner.fetchResponseCallback();
    // The owner may have set when the event ends for this player, which is never set again.
    GameController.saveData();
  }

  /** The servers have told how the others are doing. */
  updateRoom({ lbid, lb }: Answer): void {
    const users = readRows(lb);
    const data = this.leaderboardData;
    if (!data.userPutInLeaderBoard) return;
    data.lastSync = Util.getCurrentTimestamp();
    const claimed = users.find(({ refid }) => refid === data.userIdAtEventStart)?.gameSpecificData.claimed;
    // They repeat what this device has told them, too.
    if (claimed && !data.eventRewardClaimed) this.getMyData().gameSpecificData.claimed = claimed;
    if (data.finalRefreshRespReceived) return;
    if (lbid) {
      admit(data, users);
      for (const { refid, score, updatedAt } of users) {
        const isOwn = refid === data.userIdAtEventStart;
        // The device knows the player's own score best, until the results are final.
        const isKnown = isOwn && !data.finalRefreshPending;
        if (data.lbUsersMap.has(refid) && !isKnown) this.setScore(refid, score, updatedAt);
      }
      this.rank();
    }
    if (data.finalRefreshPending) {
      data.finalRefreshPending = false;
      data.finalRefreshRespReceived = true;
      this.owner.finalRefreshRespReceivedCallback();
      this.track('final_fetch', 'server');
      this.track('tournament_end', data.userRank, this.getMyScore());
    } else this.track('refresh', 'server');
    this.owner.refreshResponseCallback();
  }

  track(name: string, ...more: (string | number)[]): void {
    this.owner.trackingCallback(name, ...more.map(String));
  }
}

/** The player as the others see them. */
function newcomer(refid: string): LeaderboardUser {
  return {
    ...LeaderboardUser.empty(),
    refid,
    username: GameController.getUserName(),
    image: GameController.getProfilePictureName(),
    gameSpecificData: { f: FramesLogic.getBestFrameCollectedImageNameForSeasonId(RiverRace.getLastSeasonIdPlayed()) },
  };
}
