import { batch, signal } from '@preact/signals';
import { ViewKey } from '../../../platform/ViewKey.ts';
import * as race from './race/index.ts';

/* What parts of the race's screen are drawn anew for. They are set when it opens; the race may change them at any time. */

/** How the screen celebrates. It takes up what is won before it grants it. */
interface Animations {
  readonly isUserRewardClaimPending: boolean;
  readonly isTokenRewardClaimPending: boolean;
  playFinalRefreshResponseAnimationFlows(): void;
  playPlayerCardScaleAnimation(): void;
}

let animations: Animations | undefined;

/** Where new frames fly to. */
export const playerCardFrame = new ViewKey();

export const ctaText = signal<'Collect' | 'Continue'>('Continue');
/** The player's boat has a medal in place of its score. */
export const showMedalUIForUser = signal(false);
/** From the first place on. */
export const isTreasureChestOpen = signal<readonly boolean[]>([]);
export const showRewardText = signal(false);
/** Only tells that the player's card is to be drawn anew. */
export const profileUIUpdateToggle = signal(false);

export function initialize(of: Animations): void {
  animations = of;
  const hasResults = race.areResultsThere.peek();
  batch(() => {
    const isCollectable = race.isUserRewardClaimPending() && !race.isValidRiverRaceV2Exp();
    ctaText.value = isCollectable ? 'Collect' : 'Continue';
    showMedalUIForUser.value = hasResults && !shouldPlayBoatMoveAnimation();
    showRewardText.value = hasResults && !of.isUserRewardClaimPending && !of.isTokenRewardClaimPending;
    isTreasureChestOpen.value = [false, false, false];
    refreshTreasureChestUI();
  });
}

export function dispose(): void {
  animations = undefined;
}

/** The player has more wheels than when they last looked, and nobody has to wait for results. */
export function shouldPlayBoatMoveAnimation(): boolean {
  return race.hasUserScoreChangedSinceLastView() && !race.areResultsComing.peek();
}

/** Those before the player have taken their treasures; the player's own and those behind open with theirs. */
export function refreshTreasureChestUI(): void {
  if (race.shouldShowRaceStartUI()) return;
  const { eventRewardClaimed, lbUsersMap, userRank } = race.riverRaceEventObj.leaderboardData;
  const users = [...lbUsersMap.values()];
  isTreasureChestOpen.value = isTreasureChestOpen.peek().map((wasOpen, i) => {
    if (!race.isTargetReached(users[i]?.score ?? 0)) return false;
    return wasOpen || eventRewardClaimed || i + 1 < userRank;
  });
}

/** The race's results are there, whether the screen is open or not. */
export function finalRefreshResponseReceived(): void {
  animations?.playFinalRefreshResponseAnimationFlows();
}

/** A season frame that was celebrated has flown to the player's card. */
export function playPlayerCardScaleAnimation(): void {
  animations?.playPlayerCardScaleAnimation();
}

/** The player has another name or picture. */
export function togglerProfileCardUpdate(): void {
  profileUIUpdateToggle.value = !profileUIUpdateToggle.peek();
}
