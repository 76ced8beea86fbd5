import { signal } from '@preact/signals';
import { moves } from '../../../../platform/motion/moves.ts';
import { Path } from '../../../../platform/motion/Path.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import type { Rewards } from '../../../game/model/Rewards.ts';
import * as SoundController from '../../../game/SoundController.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import type { Popup } from '../../../widgets/popups/BasePopup.ts';
import present from '../../../widgets/present.module.css';
import * as DailyRewardPopup from '../DailyRewardPopup.ts';
import { type Haul, haulOf } from './haul.ts';
import css from './MilestoneGift.module.css';
import { Rays } from './Rays.tsx';

/** From the gift at the end of the streak's bar to where it is opened, in units of the popup. */
const way = new Path([
  { x: 843, y: 407 },
  { x: 460, y: 210 },
  { x: 660, y: 1040 },
]);

/** The golden box of a milestone leaves the streak and is opened; then the player takes what was in it. */
export class Milestone {
  readonly box = new Player();
  readonly confetti = new Player();
  /** The player has taken it, and all of it has gone. */
  readonly isOver = signal(false);
  private isTaken = false;
  private readonly opening;
  private readonly taking;
  readonly haul: Haul;
  readonly motion;

  constructor(popup: Popup, rewards: Rewards, goOn: () => void) {
    const opening = new Timeline(popup);
    const taking = new Timeline(popup);
    this.haul = haulOf(rewards, taking, 0);
    opening.cue(1130, () => this.box.play('Gift_Box_Gold_No_Rays'));
    opening.cue(1730, () => SoundController.playSound('giftbox_outro_open.mp3'));
    opening.cue(2380, () => {
      this.haul.isOut.value = true;
    });
    opening.cue(2540, () => this.confetti.play('Confetti'));
    taking.cue(660, () => {
      this.isOver.value = true;
      goOn();
    });
    this.opening = opening;
    this.taking = taking;
    this.motion = motionOf(opening, taking);
  }

  open(): void {
    this.opening.play();
  }

  take(): void {
    if (this.isTaken) return;
    this.isTaken = true;
    DailyRewardPopup.trackMilestone('claim');
    this.taking.play();
  }
}

function motionOf(opening: Timeline, taking: Timeline) {
  const praise = opening.move({ 2380: 0, 2880: 1 });
  const farewell = taking.move({ 160: 1, 660: 0 });
  return {
    /** Of the gift at the end of the bar, before the box leaves it. */
    pulse: opening.move({ 0: 1, 160: 1.2, 320: 0.95, 480: 1.05, 640: 1 }),
    flight: opening.move({ 800: 0, 1130: 1 }),
    rays: opening.move({ 860: 0, 1360: 1 }),
    button: opening.move({ 2540: 0, 2950: 1.2, 3360: 1 }),
    end: taking.move({ 160: 1, 410: 0 }),
    /** In its first half the streak makes room, in its second half the praise appears. */
    praise: () => praise.value * farewell.value,
  };
}

export function MilestoneGift({ milestone, days }: { milestone: Milestone; days: number }) {
  if (milestone.isOver.value) return null;
  const { flight, rays, button, end, praise } = milestone.motion;
  const box = () => {
    const { x, y } = way.at(flight.value);
    const size = flight.value > 0 ? mix(0.2, 1, flight.value) : 0;
    return `translate(${Positioning.getValueInPixel(x)}px, ${Positioning.getDefaultHeightDim(y)}px) scale(${size})`;
  };
  return (
    <>
      <section class={css.gift} ref={moves({ opacity: () => end.value })}>
        <Vector name="confetti" player={milestone.confetti} fit="cover" class={css.confetti} />
        <Rays size={() => rays.value} class={css.rays} />
        <div class={css.box} ref={moves({ transform: box })}>
          <Vector name="gift_box" player={milestone.box} animation="Gift_Box_Gold_Static" />
        </div>
        <div class={css.claim} ref={moves({ scale: () => button.value })}>
          <div class={present.button}>
            <CustomButton name="claimButton" btnColor="green" class={css.button} onTap={() => milestone.take()}>
              Claim
            </CustomButton>
          </div>
        </div>
      </section>
      <section class={css.praise} ref={moves({ opacity: () => 2 * praise() - 1 })}>
        <h2>Congratulations!</h2>
        {days} days played
      </section>
    </>
  );
}
