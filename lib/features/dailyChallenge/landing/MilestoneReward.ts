import { signal } from '@preact/signals';
import { moves } from '../../../../platform/motion/moves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import type { ViewKey } from '../../../../platform/ViewKey.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import { haulOf } from '../../rewards/dailyReward/haul.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import { type Listener, tickAt } from './MilestoneScene.ts';

/** Where the box is opened, down the design. */
export const OPENED_AT = 1500;

/** The gift of a milestone flies from the bar to the middle of the dark screen, where the player opens and claims it. */
export class MilestoneReward {
  readonly box = new Player();
  /** The box has left the bar; the player has claimed what was in it; only the coins still fly; they have arrived. */
  readonly stage = signal<'bar' | 'open' | 'claimed' | 'over' | 'gone'>('bar');
  readonly haul;
  readonly tick;
  readonly motion;
  private readonly opening;
  private readonly claiming;
  private start = { x: 0, y: 0 };

  constructor(
    owner: Owner,
    private readonly gift: ViewKey,
    private readonly on: Listener,
  ) {
    const [opening, claiming] = [new Timeline(owner), new Timeline(owner)];
    this.opening = opening;
    this.claiming = claiming;
    const rewards = DailyChallengeController.getMilestoneRewardToGrant();
    this.haul = haulOf(rewards, claiming, 0, GameEconomy.cash.peek() + rewards.getCoinRewardValue());
    this.tick = tickAt(claiming, 950);
    this.motion = {
      darkness: opening.move({ 0: 0, 160: 0.8 }),
      rays: opening.move({ 0: 0, 580: 1 }),
      flight: opening.move({ 0: 0, 330: 1 }),
      button: opening.move({ 2290: 0, 2700: 1.2, 3110: 1 }),
      buttonOpacity: claiming.move({ 0: 1, 160: 0 }),
      opacity: claiming.move({ 460: 1, 620: 0 }),
    };
    opening.cue(600, () => SoundController.playSound('giftbox_outro_open.mp3'));
    opening.cue(830, () => {
      this.box.play('Gift_Box_Red');
      track('view');
    });
    opening.cue(1990, () => {
      this.haul.isOut.value = true;
    });
    opening.cue(2290, on.offer);
    claiming.cue(620, () => {
      this.stage.value = 'over';
    });
    claiming.cue(1570, () => {
      this.stage.value = 'gone';
      on.end();
    });
  }

  open(): void {
    this.start = Util.getMidPositions(this.gift);
    this.stage.value = 'open';
    this.opening.play();
  }

  claim(): void {
    if (this.stage.peek() !== 'open') return;
    this.stage.value = 'claimed';
    DailyChallengeController.grantMilestoneReward();
    this.on.claim();
    track('claim');
    this.claiming.play();
  }

  /** From where it stood on the bar. */
  readonly flight = moves({
    transform: () => {
      const way = 1 - this.motion.flight.value;
      const x = (this.start.x - Positioning.width.value / 2) * way;
      const y = (this.start.y - Positioning.getDefaultHeightDim(OPENED_AT)) * way;
      return `translate(${x}px, ${y}px) scale(${mix(1, 0.15, way)})`;
    },
  });
}

function track(action: string): void {
  const { daysProgressOnProgressBar } = DailyChallengeController.dcPuzzleData;
  TrackUtil.sendDCRuntimeTracking('dc_landing_screen', 'reward_animation', action, `${daysProgressOnProgressBar}`);
}
