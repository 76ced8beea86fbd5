import { batch, signal } from '@preact/signals';
import * as FramesLogic from '../collection/FramesLogic/index.ts';
import * as RiverRace from './race/index.ts';

/* What parts of the race's screen are drawn anew for. They are set when it opens; the race may change them at any time. */

/** How the screen celebrates. It takes up what is won before it grants it. */
interface Animations {
  readonly isUserRewardClaimPending: boolean;
  readonly isTokenRewardClaimPending: boolean;
  playFinalRefreshResponseAnimationFlows(): void;
}

let animations: Animations | undefined;

export const isCalculatingResults = signal(false);
export const isFinalResultAvailable = signal(false);
export const ctaText = signal<'Collect' | 'Continue'>('Continue');
/** The player's boat has a medal in place of its score. */
export const showMedalUIForUser = signal(false);
/** From the first place on. */
export const isTreasureChestOpen = signal<readonly boolean[]>([]);
export const showRewardText = signal(false);
/** The last one of the track that the player's boat has passed, from 0; −1 before the first. */
export const lastTokenCheckpoint = signal(-1);
export const isCoinTrailAnimPlaying = signal(false);

// These only tell that something is to be drawn anew.
export const rewardUIToggle = signal(false);
export const timerUiToggle = signal(false);
export const profileUIUpdateToggle = signal(false);

export function initialize(of: Animations): void {
  animations = of;
  const { eventFinalRefreshPending, eventFinalRefreshRespReceived, lastViewedScore } = RiverRace.state;
  const { finalRefreshPending } = RiverRace.riverRaceEventObj.leaderboardData;
  batch(() => {
    isCalculatingResults.value = eventFinalRefreshPending || finalRefreshPending;
    isFinalResultAvailable.value = eventFinalRefreshRespReceived;
    const isCollectable = RiverRace.isUserRewardClaimPending() && !RiverRace.isValidRiverRaceV2Exp();
    ctaText.value = isCollectable ? 'Collect' : 'Continue';
    showMedalUIForUser.value = eventFinalRefreshRespReceived && !shouldPlayBoatMoveAnimation();
    showRewardText.value =
      eventFinalRefreshRespReceived && !of.isUserRewardClaimPending && !of.isTokenRewardClaimPending;
    lastTokenCheckpoint.value = FramesLogic.tokenCheckpoints.findLastIndex((wheels) => wheels <= lastViewedScore);
    isCoinTrailAnimPlaying.value = false;
    isTreasureChestOpen.value = [false, false, false];
    refreshTreasureChestUI();
  });
}

export function dispose(): void {
  animations = undefined;
}

/** The player has more wheels than when they last looked, and nobody has to wait for results. */
export function shouldPlayBoatMoveAnimation(): boolean {
  return RiverRace.hasUserScoreChangedSinceLastView() && !isCalculatingResults.peek();
}

/** Those before the player have taken their treasures; the player's own and those behind open with theirs. */
export function refreshTreasureChestUI(): void {
  if (RiverRace.shouldShowRaceStartUI()) return;
  const { eventRewardClaimed, lbUsersMap, userRank } = RiverRace.riverRaceEventObj.leaderboardData;
  const users = [...lbUsersMap.values()];
  isTreasureChestOpen.value = isTreasureChestOpen.peek().map((wasOpen, i) => {
    if (!RiverRace.isTargetReached(users[i]?.score ?? 0)) return false;
    return wasOpen || eventRewardClaimed || i + 1 < userRank;
  });
}

/** The race's results are there, whether the screen is open or not. */
export function finalRefreshResponseReceived(): void {
  if (!animations) return;
  isCalculatingResults.value = false;
  isFinalResultAvailable.value = true;
  animations.playFinalRefreshResponseAnimationFlows();
}

/** The player has another name, picture or frame. */
export function togglerProfileCardUpdate(): void {
  profileUIUpdateToggle.value = !profileUIUpdateToggle.peek();
}
