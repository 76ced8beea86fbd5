import { signal } from '@preact/signals';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { CustomProgressBar } from '../../../widgets/CustomProgressBar.tsx';
import * as DailyRewardsController from '../DailyRewardsController/index.ts';
import css from './StreakBar.module.css';

/** The way from the last milestone of the streak to the next one. */
export class Streak {
  readonly days;
  readonly milestones;
  /** The first milestone is behind the player. */
  readonly hasMoved = signal(false);
  private progress;
  private readonly filling;

  constructor(
    popup: Owner,
    private readonly isNewDay: boolean,
    isMilestone: boolean,
  ) {
    this.days = signal(DailyRewardsController.getStreak() - Number(isNewDay));
    this.milestones = DailyRewardsController.getCurrentFourMilestonesForUI(isMilestone);
    this.progress = DailyRewardsController.getProgress(isNewDay, isMilestone);
    this.filling = popup.controller(isNewDay ? 160 : 0);
  }

  /** Adds the new day, if the player hasn't seen it yet. */
  async fill(): Promise<void> {
    await this.filling.forward();
    this.days.value += Number(this.isNewDay);
  }

  /** Goes on to the next milestone. */
  move(): void {
    this.hasMoved.value = true;
    this.progress = { existing: 0, added: 1 };
    this.filling.reverse(1);
  }

  readonly share = () => this.progress.existing + this.progress.added * easeInOut(this.filling.value);
}

interface Props {
  streak: Streak;
  opacity: () => number;
  /** How large the next milestone is. */
  pulse: () => number;
}

export function StreakBar({ streak, opacity, pulse }: Props) {
  const { days, milestones, hasMoved, share } = streak;
  return (
    <section class={css.streak} ref={moves({ opacity })}>
      <p>Days played in a row</p>
      <CustomProgressBar name="streakBar" share={share} class={css.track} fill={css.fill} />
      <b class={css.days} data-key="streak">
        {days}
      </b>
      <Disc picture="icon_calendar.png" class={css.start} />
      <div class={css.next} ref={moves({ scale: pulse })}>
        <Disc picture="gift_box_gold.png" />
      </div>
      <Disc picture="gift_box_gold.png" class={css.second} />
      <i class={css.dots} />
      <i class={`${css.dots} ${css.more}`} />
      {milestones.map((day, i) => (
        <b class={css.day} style={{ '--x': slots[i + Number(!hasMoved.value)] }} data-key={`milestone${i}`} key={day}>
          {day}
        </b>
      ))}
    </section>
  );
}

/** Where the days of milestones stand: out of sight, below the calendar and both gifts, and out of sight again. */
const slots = [-120, 83, 783, 1014, 1500];

function Disc({ picture, class: name = '' }: { picture: QVThemes.PictureName; class?: string }) {
  return (
    <i class={`${css.disc} ${name}`}>
      <img src={QVThemes.url(picture)} alt="" />
    </i>
  );
}
