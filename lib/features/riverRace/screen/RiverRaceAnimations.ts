import { signal } from '@preact/signals';
import { easeInOut, easeOutBack } from '../../../../platform/motion/curves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import { FramesScrollController } from '../../collection/framesProgress/FramesScrollController.ts';
import * as RiverRaceChangeNotifiers from '../RiverRaceChangeNotifiers.ts';
import * as race from '../race/index.ts';
import { Fleet } from './Fleet.ts';
import { RewardShow } from './RewardShow.ts';

const cardSize = passing({ 0: 1, 165: 1.25, 330: 1 });

/**
 * What happens on the race's screen by itself: the player's boat sails, and once the results are there, the player is
 * celebrated. All that is won is granted before that; this only shows it.
 */
export class RiverRaceAnimations extends Owner {
  /** Coins or a medal are still to be shown, and tokens. */
  isUserRewardClaimPending = race.isUserRewardClaimPending();
  isTokenRewardClaimPending = race.isTokenRewardClaimPending();
  readonly fleet = new Fleet(race.state.lastViewedScore);
  readonly reward = new RewardShow(() => this.afterReward());
  readonly frames = new FramesScrollController({
    tokens: FramesLogic.state.currentSeasonFrameTokensCollected,
    onEnd: () => this.enableScreenExits(),
  });
  /** A new one is on the player's card once it has flown there. */
  readonly wornFrame = signal(getBestFrame());
  readonly isTreasureTextShown = signal(true);
  /** None before they fly: each takes a whole screen's memory. */
  readonly confetti = signal<readonly Player[]>([]);
  readonly finishLineConfetti = new Player();
  readonly cardShine = new Player();

  private readonly buttonEntry = this.controller(420);
  private readonly buttonFade = this.controller(160);
  private readonly backFade = this.controller(160);
  private readonly hint = this.controller(300);
  private readonly scoreFade = this.controller(160);
  private readonly medal = this.controller(415, { value: 1 });
  private readonly card = this.controller(330);
  private isSailing = false;

  constructor() {
    super();
    for (const part of [this.fleet, this.reward, this.frames]) this.own(() => part.dispose());
  }

  readonly buttonScale = () => easeOutBack(this.buttonEntry.value);
  readonly buttonOpacity = () => 1 - easeInOut(this.buttonFade.value);
  readonly backOpacity = () => 1 - easeInOut(this.backFade.value);
  readonly hintScale = () => easeOutBack(this.hint.value);
  readonly scoreOpacity = () => 1 - easeInOut(this.scoreFade.value);
  readonly medalScale = () => easeOutBack(this.medal.value);
  readonly cardScale = () => cardSize(this.card.ms);

  playAnimationsOnScreenEntry(): void {
    const isCalculating = race.areResultsComing.peek();
    const isSailing = RiverRaceChangeNotifiers.shouldPlayBoatMoveAnimation();
    const areResultsNew = race.areResultsThere.peek() && !race.state.hasUserSeenResultsAfterFinalRefreshResp;
    const isBestDue = !isCalculating && areResultsNew && isSeasonBestDue();
    const isRewardDue = this.isUserRewardClaimPending || this.isTokenRewardClaimPending;
    if (race.shouldShowRaceStartUI()) this.after(300, () => this.hint.forward());
    if (isRewardDue || isBestDue) this.backFade.value = 1;
    this.isTreasureTextShown.value = !race.hasReachedTarget() || !(isCalculating || isSailing);
    if (isSailing) this.sail();
    else if (this.isTokenRewardClaimPending || isBestDue) this.after(1000, () => this.celebrate());
    else this.after(160, () => this.buttonEntry.forward());
  }

  /** The results have come while the player was waiting for them. */
  playFinalRefreshResponseAnimationFlows(): void {
    this.isUserRewardClaimPending = race.isUserRewardClaimPending();
    this.isTokenRewardClaimPending = race.isTokenRewardClaimPending();
    if (race.isValidRiverRaceV2Exp()) race.grantEventReward();
    if (this.isUserRewardClaimPending || this.isTokenRewardClaimPending || isSeasonBestDue()) {
      this.buttonFade.forward();
      this.backFade.forward();
    }
    this.after(160, () => {
      if (race.hasUserScoreChangedSinceLastView()) this.sail();
      // A boat that is still on its way is celebrated when it arrives.
      else if (!this.isSailing) this.celebrate();
    });
  }

  private sail(): void {
    const wheels = race.riverRaceEventObj.getMyScore();
    this.isSailing = true;
    this.after(1000, async () => {
      await this.fleet.sailTo(wheels);
      this.isSailing = false;
      if (this.isUserRewardClaimPending) this.giveMedal();
      this.celebrate();
    });
    // It sails only once, even if the player doesn't wait for it.
    race.updateLastViewedScore();
  }

  /** In place of the score, once that has been seen. */
  private async giveMedal(): Promise<void> {
    await this.scoreFade.forward();
    this.medal.forward(0);
    RiverRaceChangeNotifiers.showMedalUIForUser.value = true;
  }

  /** The player's boat is where it belongs. */
  private celebrate(): void {
    const isForFrames = race.isValidRiverRaceV2Exp();
    if (isForFrames && this.isTokenRewardClaimPending) this.celebrateTokens();
    else if (!isForFrames && race.hasReachedTarget()) this.celebratePlace();
    else if (isSeasonBestDue()) {
      race.playSeasonBestOverlayAnimation({
        dontPlayFrameFly: true,
        closeCallback: () => this.enableScreenExits(),
      });
    } else this.enableScreenExits();
    this.isTreasureTextShown.value = true;
  }

  private celebratePlace(): void {
    this.playConfetti();
    this.after(400, () => {
      if (this.isUserRewardClaimPending) this.showButton('Collect');
      else this.enableScreenExits();
    });
  }

  private celebrateTokens(): void {
    const hasPlace = this.isUserRewardClaimPending;
    if (hasPlace) this.playConfetti();
    else {
      this.finishLineConfetti.play('card_confetti');
      RiverRaceChangeNotifiers.showRewardText.value = true;
    }
    this.after(hasPlace ? 1100 : 800, () => {
      if (hasPlace) this.playRewardGrantAnimation();
      else this.playFrames();
    });
  }

  private playConfetti(): void {
    SoundController.playSound('set_completion.mp3');
    this.confetti.value = [new Player(), new Player()];
    for (const player of this.confetti.value) player.play('Collection_Confetti');
    this.finishLineConfetti.play('card_confetti');
  }

  playRewardGrantAnimation(): void {
    this.isUserRewardClaimPending = false;
    this.buttonFade.forward(0);
    this.reward.playRewardGrantAnimation();
  }

  private afterReward(): void {
    if (race.isValidRiverRaceV2Exp()) this.playFrames();
    else this.enableScreenExits();
  }

  private playFrames(): void {
    this.isTokenRewardClaimPending = false;
    this.frames.playFramesProgressAnimation(FramesLogic.state.tokensInCurrentRiverRace);
  }

  /** A new frame has flown to the player's card. */
  async playPlayerCardScaleAnimation(): Promise<void> {
    this.wornFrame.value = getBestFrame();
    await this.card.forward(0);
    this.cardShine.play('star_shine');
    this.frames.movesToNextTargettedFrames();
  }

  private enableScreenExits(): void {
    this.backFade.reverse();
    this.showButton('Continue');
  }

  private showButton(text: 'Collect' | 'Continue'): void {
    RiverRaceChangeNotifiers.ctaText.value = text;
    if (this.buttonFade.peek() === 0 && this.buttonEntry.peek() === 1) return;
    this.buttonFade.reset();
    this.buttonEntry.forward(0);
  }
}

function getBestFrame(): string {
  return FramesLogic.getBestFrameCollectedImageNameForSeasonId(race.state.lastSeasonIdPlayed);
}

/** The season's last race is over, and the player has won a frame in it. */
function isSeasonBestDue(): boolean {
  const { isLastRiverRaceOfTheSeason } = race.state;
  return isLastRiverRaceOfTheSeason && race.riverRaceEventObj.hasEventEnded() && FramesLogic.getCurrentFrameId() > 0;
}
