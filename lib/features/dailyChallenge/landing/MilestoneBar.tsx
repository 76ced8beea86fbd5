import { moves } from '../../../../platform/motion/moves.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import { type DCLandingState, track, trackLit } from './DCLandingState.ts';
import css from './MilestoneBar.module.css';
import type { MilestoneScene } from './MilestoneScene.ts';

/** The calendar's width. */
const WIDTH = 1320;

/** The days on the way to the next gift, each an arrow that points to the one after it. */
export function MilestoneBar({ page }: { page: DCLandingState }) {
  const { totalDaysForProgressBar: count, daysProgressOnProgressBar: solved } = DailyChallengeController.dcPuzzleData;
  const isFresh = page.isFresh.value;
  const isPlayable = DailyChallengeController.getIsDailyChallengeAvailable();
  const stateOf = (day: number) => {
    if (day < solved) return isFresh && day === solved - 1 ? 'fresh' : 'done';
    return day === solved && isPlayable ? 'today' : 'ahead';
  };
  return (
    <div class={css.bar}>
      {Array.from({ length: count }, (_, day) => {
        const isLast = day === count - 1;
        const state = stateOf(day);
        const place = {
          '--x': day ? (day * WIDTH) / count - 50 : 0,
          '--width': WIDTH / count + (isLast ? 50 : day ? 85 : 30),
          // Each lies above its right neighbour.
          zIndex: count - day,
        };
        return (
          <div class={`${css.day} ${css[state]} ${isLast ? css.last : ''}`} style={place} key={day}>
            {state === 'fresh' ? (
              <FreshDay day={day} scene={page.milestones} />
            ) : (
              <>
                <i class={css.edge} />
                <i class={css.face}>
                  <i class={css.color} />
                </i>
                <div class={css.content}>{state === 'done' ? <Tick day={day} /> : <Day day={day} />}</div>
              </>
            )}
          </div>
        );
      })}
    </div>
  );
}

/** It turns green, and its tick takes the place of what stood there. */
function FreshDay({ day, scene }: { day: number; scene: MilestoneScene }) {
  const { fill, swelling, tick } = scene.motion;
  const isOpened = scene.reward && scene.reward.stage.value !== 'bar';
  return (
    <>
      <i class={css.edge} />
      <i class={`${css.edge} ${css.done}`} ref={moves({ opacity: () => fill.value })} />
      <i class={css.face}>
        <i class={css.color} />
        <i class={`${css.color} ${css.done}`} ref={moves({ transform: () => `scaleX(${fill.value})` })} />
      </i>
      {!isOpened && (
        <div class={css.content} ref={moves({ scale: () => swelling.value, opacity: () => 1 - tick.opacity.value })}>
          <Day day={day} scene={scene} />
        </div>
      )}
      <Vector name="confetti_burst" player={scene.confetti} class={css.confetti} />
      <div class={css.content} ref={moves({ scale: () => tick.size.value, opacity: () => tick.opacity.value })}>
        <Tick day={day} />
      </div>
    </>
  );
}

/** A gift where the day pays, else its number. */
function Day({ day, scene }: { day: number; scene?: MilestoneScene }) {
  const number = `${day + 1}`;
  if (DailyChallengeController.isMilestoneRewardDay(day)) {
    return (
      <span class={css.gift} ref={QVGestureDetector.press(() => trackLit('gift_tap', number))}>
        <img src={QVThemes.url('gift_box.png')} alt="gift" ref={scene?.gift.ref} />
      </span>
    );
  }
  return (
    <span ref={QVGestureDetector.press(() => track('day_tap', number))}>
      <small>DAY</small>
      {number}
    </span>
  );
}

function Tick({ day }: { day: number }) {
  const tapped = QVGestureDetector.press(() => track('tick_tap', `${day + 1}`));
  return <img class={css.tick} src={QVThemes.url('icon_tick.png')} alt="solved" ref={tapped} />;
}
