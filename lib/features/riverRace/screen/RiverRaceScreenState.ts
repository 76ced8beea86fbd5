import { signal } from '@preact/signals';
import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as SpamTapHandler from '../../../widgets/SpamTapHandler.ts';
import type { LeaderboardUser } from '../../leaderboard/events/LeaderboardData.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import { isAutoOpened } from '../RiverRace.ts';
import * as RiverRaceChangeNotifiers from '../RiverRaceChangeNotifiers.ts';
import * as race from '../race/index.ts';
import { RiverRaceAnimations } from './RiverRaceAnimations.ts';

/** Who sails in a lane, and what their boat shows. */
export interface Racer {
  user: LeaderboardUser;
  score: number;
  rank: number;
}

export class RiverRaceScreenState extends Owner {
  /** The player's own is the first one. They stay as the screen has found them until the results come. */
  readonly lanes = signal<readonly Racer[]>([]);
  readonly animations = new RiverRaceAnimations();
  private isGoingBack = false;

  constructor() {
    super();
    const { animations } = this;
    this.own(() => animations.dispose());
    // What is won is paid now, even if nobody waits for the celebration. Without frames, the player collects it.
    if (race.isValidRiverRaceV2Exp()) race.grantEventReward();
    RiverRaceChangeNotifiers.initialize(animations);
    this.own(RiverRaceChangeNotifiers.dispose);
    const isStart = race.shouldShowRaceStartUI();
    this.effect(() => {
      const hasResults = race.areResultsThere.value;
      this.lanes.value = readLanes(isStart && !hasResults);
    });
    animations.playAnimationsOnScreenEntry();
    race.checkAndMarkResultsAfterFinalRefresh();
    race.state.isFirstView = false;
    GameController.saveData();
    this.own(navigation.onBack(() => this.backButtonAction()));
  }

  backButtonAction({ isFromContinueButton = false } = {}): void {
    const { frames, isUserRewardClaimPending, reward } = this.animations;
    const isBusy = isUserRewardClaimPending || reward.holdsPlayer || frames.isFramesAnimationInProgress.peek();
    if (isBusy || this.isGoingBack || SpamTapHandler.disableTouches) return;
    this.isGoingBack = true;
    SoundController.playSound('button_tap.mp3');
    trackTap(isFromContinueButton ? 'continue' : 'back');
    if (!navigation.pop()) navigation.replaceAll(ScreenTransition.lastScreenRoute());
  }

  continueOrCollect(): void {
    if (RiverRaceChangeNotifiers.ctaText.peek() === 'Continue') {
      this.backButtonAction({ isFromContinueButton: true });
      return;
    }
    if (!this.animations.isUserRewardClaimPending) return;
    race.grantEventReward();
    this.animations.playRewardGrantAnimation();
    trackTap('collect');
  }
}

export function trackTap(what: string): void {
  TrackUtil.sendDialogTracking('river_race', what, `${isAutoOpened}`, TrackUtil.getLastScreenTracking());
}

/** Before the first look at a race, all boats lie at the start, whoever has sailed already. */
function readLanes(isStart: boolean): Racer[] {
  const { lbUsersMap } = race.riverRaceEventObj.leaderboardData;
  const ids = [...lbUsersMap.keys()];
  let last = lbUsersMap.size;
  return Array.from({ length: race.totalUsersInRiverRace }, (_, lane) => {
    const id = race.state.userBoatSequence[lane] ?? '';
    const user = lbUsersMap.get(id);
    if (!user) return { user: race.getDummyLbUserData(), score: 0, rank: ++last };
    return { user, score: isStart ? 0 : user.score, rank: ids.indexOf(id) + 1 };
  });
}
