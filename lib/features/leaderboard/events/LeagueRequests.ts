import * as Config from '../../../core/Config.ts';
import * as User from '../../../core/identity/User/index.ts';
import * as Log from '../../../core/Log.ts';
import { loginServer } from '../../../core/requests/Controller.ts';
import type { JsonResponse } from '../../../core/requests/JsonResponse.ts';
import { getEventId } from '../../../core/schedule/EventDetails.ts';
import * as Track from '../../../core/tracking/Track/index.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import type { QVLeaderboardEvents } from './QVLeaderboardEvents.ts';

/** How long to wait before a room is asked for again, in seconds. */
const FETCH_INTERVAL = 60;
/** How long after a refresh that has failed the next one leaves: somebody may be waiting for their results. */
const RETRY_INTERVAL = 30;

/** Asks the servers for a room and for what happens there, not more often than is good for them. */
export class LeagueRequests {
  /** By the device's clock, in seconds; 0 when the next one may leave at once. */
  private fetchSentAt = 0;
  private refreshSentAt = 0;
  private isRefreshing = false;

  constructor(private readonly event: QVLeaderboardEvents) {}

  fetch(force: boolean): void {
    if (!force && isWithin(FETCH_INTERVAL, this.fetchSentAt)) return;
    const obstacle = this.findObstacleToFetch(force);
    if (obstacle) {
      Log.d(`eventsdb: returning fetch because ${obstacle}`);
      return;
    }
    this.send('fetch');
    this.event.track('fetch_leaderboard');
    this.fetchSentAt = Util.getCurrentTimestamp();
  }

  private findObstacleToFetch(force: boolean): string | undefined {
    const { eventStartedOnClient, leaderboardId } = this.event.leaderboardData;
    const { score, username } = this.event.getMyData();
    if (!force && !eventStartedOnClient) return 'event not started';
    if (this.event.hasEventEnded()) return 'event ended';
    if (!force && (score === 0 || !username)) return 'score or username not updated';
    if (leaderboardId) return 'lb already assigned';
  }

  refresh(force: boolean, skipEventStartedCheck: boolean): void {
    const { owner, leaderboardData } = this.event;
    if (!force && isWithin(owner.refreshIntervalForLb, leaderboardData.lastSync)) return;
    const obstacle = this.findObstacleToRefresh(force, skipEventStartedCheck);
    if (obstacle) {
      Log.d(`eventsdb: not refreshing scores because ${obstacle}`);
      return;
    }
    const isFull = leaderboardData.lbUsersMap.size === leaderboardData.leaderboardSize;
    this.refreshSentAt = Util.getCurrentTimestamp();
    this.isRefreshing = true;
    this.send(isFull && owner.shouldUseRefreshOpt ? 'refreshOpt' : 'refresh').finally(() => {
      this.isRefreshing = false;
    });
    this.event.track(leaderboardData.finalRefreshPending ? 'final_fetch' : 'refresh', 'client');
  }

  private findObstacleToRefresh(force: boolean, skipEventStartedCheck: boolean): string | undefined {
    const { eventStartedOnClient, finalRefreshPending, userPutInLeaderBoard } = this.event.leaderboardData;
    if (!force && (this.isRefreshing || isWithin(RETRY_INTERVAL, this.refreshSentAt))) return 'sync in progress';
    if (!skipEventStartedCheck && !eventStartedOnClient) return 'lb event not running';
    const isSettled = !finalRefreshPending && !this.event.owner.isPrizeDue() && !this.event.isClaimUnheard();
    if (this.event.hasEventEnded() && isSettled) return 'lb event has ended and final refresh is also done';
    if (!userPutInLeaderBoard) return 'user not in lb';
  }

  /** Resolves when the request is over, however it went. */
  async send(action: string): Promise<void> {
    const { leaderboardData } = this.event;
    const { eventRewardClaimed, finalRefreshPending } = leaderboardData;
    // While the game is kept, the event may make room for the next one.
    const request = this.write();
    // A paid prize that was lost here would be lost for good: at the next start, the servers would call it paid.
    if (eventRewardClaimed && !(await GameController.saveData())) return;
    const response = await loginServer().ask('leagues', action, request);
    if (!response) return;
    if (eventRewardClaimed) leaderboardData.isClaimHeard = true;
    // An answer to the event before this one comes too late. One from before the end doesn't tell how it has ended.
    const isOfNow = finalRefreshPending === leaderboardData.finalRefreshPending;
    if (leaderboardData === this.event.leaderboardData && isOfNow) this.respHandler(response);
  }

  /** The player's event as the service reads it. All values are texts. */
  private write(): Record<string, string> {
    const { leaderboardData: data, leagueTier } = this.event;
    const me = this.event.getMyData();
    return User.getGameUserInfoHashParams({
      gameId: `${Config.gid}`,
      eventId: `${getEventId(data.eventDetails)}`,
      bucket: data.groupId,
      leagueTier: `${leagueTier}`,
      score: `${me.score}`,
      userId: data.userIdAtEventStart,
      username: me.username,
      fbid: me.fbid,
      lbId: data.leaderboardId,
      ua: `${me.updatedAt}`,
      lbet: `${this.event.getEventEndTimestamp()}`,
      lbeto: `${data.leaderboardEndTimeOffset}`,
      seasonId: `${data.season}`,
      avatar: me.image,
      gameSpecificData: JSON.stringify({ ...me.gameSpecificData, ...(data.eventRewardClaimed && { claimed: 'true' }) }),
    });
  }

  private respHandler({ success, action, data }: JsonResponse): void {
    Log.d('eventsdb: handling response');
    // A refused request may be sent again at once.
    if (action === 'fetch' && !success) this.fetchSentAt = 0;
    if (action === 'refresh') this.refreshSentAt = 0;
    if (!success) Track.trackCounter('debug', 'lb', 'req_fail', action, data?.m ?? '');
    else if (data && action === 'fetch') this.event.enterRoom(data);
    else if (data && action === 'refresh') this.event.updateRoom(data);
  }
}

/** Whether that many seconds have not yet passed. A clock that was set back doesn't hold anything up for long. */
function isWithin(seconds: number, since: number): boolean {
  return Math.abs(Util.getCurrentTimestamp() - since) < seconds;
}
