import * as User from '../../../core/identity/User/index.ts';
import * as Log from '../../../core/Log.ts';
import * as QVServerTime from '../../../core/QVServerTime.ts';
import { Controller } from '../../../core/requests/Controller.ts';
import type { JsonResponse } from '../../../core/requests/JsonResponse.ts';
import * as Settings from '../../../core/Settings.ts';
import { type EventDetails, getEventEndTimestamp, getEventId } from '../../../core/schedule/EventDetails.ts';
import * as QVEventStatus from '../../../core/schedule/QVEventStatus.ts';
import * as Track from '../../../core/tracking/Track/index.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import type { EventOwner } from './EventOwner.ts';
import { admit, LeaderboardData, LeaderboardUser, ranked } from './LeaderboardData.ts';
import { dataOf, readRows } from './requests.ts';

type Texts = Record<string, string>;

/** How long to wait before a room is asked for again, in seconds. */
const FETCH_INTERVAL = 60;
/** A refresh that has no answer by then is lost, in seconds. */
const PATIENCE = 180;

/**
 * The player's part in one kind of event: asks the servers for a room of players, tells them the player's score, and
 * keeps the others' scores and the ranks up to date.
 */
export class QVLeaderboardEvents {
  leaderboardData = LeaderboardData.empty();
  leagueTier = 0;
  /** By the device's clock, in seconds; 0 when the next one may leave at once. */
  private fetchSentAt = 0;
  private refreshSentAt = 0;

  constructor(private readonly owner: EventOwner) {}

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
    const { lbUsersMap, userIdAtEventStart } = data;
    if (!lbUsersMap.has(userIdAtEventStart)) lbUsersMap.set(userIdAtEventStart, newcomer(userIdAtEventStart));
  }

  /** The schedule says that the event is over. It says so again every few seconds, until the owner has completed it. */
  endCurrentEvent(details: EventDetails): void {
    const data = this.leaderboardData;
    // A record that was lost must not hold up the events to come.
    if (data.dataExpired) QVEventStatus.markCurrentEventCompleted(this.owner.type, details);
    else if (!data.userPutInLeaderBoard || data.finalRefreshRespReceived) this.owner.expireEventCallback();
    else if (!data.finalRefreshPending) {
      data.finalRefreshPending = true;
      this.track('calculating_results', data.userRank, this.getMyScore());
      this.syncToServer(true);
    }
  }

  /** The owner is done with the event, so that the next one can come. */
  resetLeaderboardData(): void {
    Log.d('eventsdb: lb: expire event');
    QVEventStatus.markCurrentEventCompleted(this.owner.type, this.leaderboardData.eventDetails);
    this.leaderboardData = LeaderboardData.empty();
    this.fetchSentAt = 0;
    this.refreshSentAt = 0;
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

  /** In seconds, by the device's clock. */
  getTimeLeftForEventEnd(): number {
    return this.getEventEndTimestamp() - Util.getCurrentTimestamp();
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
    if (leaderboardId && this.getMyScore() !== 0) this.send('update');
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
    if (data.userRank !== before) this.track('rank_change', data.userRank, before, data.userRank - before);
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
    if (!force && isWithin(FETCH_INTERVAL, this.fetchSentAt)) return;
    const obstacle = this.findObstacleToFetch(force);
    if (obstacle) {
      Log.d(`eventsdb: returning fetch because ${obstacle}`);
      return;
    }
    this.send('fetch');
    this.track('fetch_leaderboard');
    this.fetchSentAt = Util.getCurrentTimestamp();
  }

  private findObstacleToFetch(force: boolean): string | undefined {
    const { eventStartedOnClient, leaderboardId } = this.leaderboardData;
    const { score, username } = this.getMyData();
    if (!force && !eventStartedOnClient) return 'event not started';
    if (this.hasEventEnded()) return 'event ended';
    if (!force && (score === 0 || !username)) return 'score or username not updated';
    if (leaderboardId) return 'lb already assigned';
  }

  /** Asks how the others are doing. */
  refreshScores(force: boolean, skipEventStartedCheck: boolean): void {
    if (!force && isWithin(this.owner.refreshIntervalForLb, this.leaderboardData.lastSync)) return;
    const obstacle = this.findObstacleToRefresh(force, skipEventStartedCheck);
    if (obstacle) {
      Log.d(`eventsdb: not refreshing scores because ${obstacle}`);
      return;
    }
    const { finalRefreshPending, lbUsersMap, leaderboardSize } = this.leaderboardData;
    const isFull = lbUsersMap.size === leaderboardSize;
    this.send(isFull && this.owner.shouldUseRefreshOpt ? 'refreshOpt' : 'refresh');
    this.refreshSentAt = Util.getCurrentTimestamp();
    this.track(finalRefreshPending ? 'final_fetch' : 'refresh', 'client');
  }

  private findObstacleToRefresh(force: boolean, skipEventStartedCheck: boolean): string | undefined {
    const { eventStartedOnClient, finalRefreshPending, userPutInLeaderBoard } = this.leaderboardData;
    if (!force && isWithin(PATIENCE, this.refreshSentAt)) return 'sync in progress';
    if (!skipEventStartedCheck && !eventStartedOnClient) return 'lb event not running';
    if (this.hasEventEnded() && !finalRefreshPending) return 'lb event has ended and final refresh is also done';
    if (!userPutInLeaderBoard) return 'user not in lb';
  }

  private send(action: string): void {
    const event = this.leaderboardData;
    const leagues = new Controller(`${Settings.get().restUrl}/login/rest`, (response) => {
      // An answer to the event before this one comes too late.
      if (event === this.leaderboardData) this.respHandler(response);
    });
    leagues.sendRequest('leagues', action, dataOf(event, this.leagueTier, this.getMyData()));
  }

  private respHandler({ success, action, data }: JsonResponse): void {
    Log.d('eventsdb: handling response');
    // A refused request may be sent again at once.
    if (action === 'fetch' && !success) this.fetchSentAt = 0;
    if (action === 'refresh') this.refreshSentAt = 0;
    if (!success) Track.trackCounter('debug', 'lb', 'req_fail', action, data?.m ?? '');
    else if (data && action === 'fetch') this.enterRoom(data);
    else if (data && action === 'refresh') this.updateRoom(data);
  }

  private enterRoom({ lbid, lbeto, lbep, mM, lb }: Texts): void {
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

  private updateRoom({ lbid, lb }: Texts): void {
    const users = readRows(lb);
    const data = this.leaderboardData;
    if (!data.userPutInLeaderBoard) return;
    data.lastSync = Util.getCurrentTimestamp();
    if (lbid) {
      admit(data, users);
      for (const { refid, score, updatedAt } of users) {
        // The device knows the player's own score best, until the results are final.
        const isKnown = refid === data.userIdAtEventStart && !data.finalRefreshPending;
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

  private track(name: string, ...more: (string | number)[]): void {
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

/** Whether that many seconds have not yet passed. A clock that was set back doesn't hold anything up for long. */
function isWithin(seconds: number, since: number): boolean {
  return Math.abs(Util.getCurrentTimestamp() - since) < seconds;
}
