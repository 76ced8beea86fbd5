import { moves } from '../../../../platform/motion/moves.ts';
import { TintedImage } from '../../../../platform/painting/effects.tsx';
import { refs } from '../../../../platform/refs.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';
import { StreakCircle } from '../StreakCircle.tsx';
import { track } from './DCLandingState.ts';
import css from './StreakArea.module.css';
import type { StreakScene } from './StreakScene.ts';

/** From the middle of one day to that of the next. */
const DISTANCE = 182;

/** The days in a row, and those that may follow. */
export function StreakArea({ scene }: { scene: StreakScene }) {
  const { days, isStart, hasShield } = scene;
  return (
    <div class={`${css.area} ${hasShield ? css.protected : ''}`}>
      <div class={css.safe}>
        <img src={QVThemes.url('dc_shield.png')} alt="" />
        Protected
      </div>
      <h2>Current Streak</h2>
      <Row scene={scene} />
      <div class={css.place} ref={scene.node.ref}>
        <div ref={scene.glow}>
          <TintedImage url={QVThemes.url('glow.png')} fill="#8fd8ff" class={css.glow} />
        </div>
        <div class={css.circle} ref={refs(scene.circle, circleTapped())} data-key="streakCircle">
          <StreakCircle days={days} isStart={isStart}>
            {hasShield && <img class={css.shield} src={QVThemes.url('dc_shield.png')} alt="" />}
          </StreakCircle>
        </div>
      </div>
      {!DailyChallengeController.canUserPlayDailyChallenge() && <i class={css.veil} />}
    </div>
  );
}

/** The first day lies under the circle. When a new one is added, the row moves on by one. */
function Row({ scene }: { scene: StreakScene }) {
  const { days, isCatchingUp } = scene;
  const isNextBlue = isCatchingUp || DailyChallengeController.getIsDailyChallengeAvailable();
  const left = () => `translateX(calc(${-DISTANCE * scene.step()} * var(--px)))`;
  return (
    <div class={css.window} ref={scene.row}>
      <div class={css.row} ref={moves({ transform: left })}>
        {[0, 1, 2, 3, 4].map((i) => (
          <div class={`${css.day} ${i === 1 && isNextBlue ? css.next : ''}`} key={days + i} ref={tapped(days + i)}>
            {days + i === DCStreakLogic.shieldDay.value ? (
              <img src={QVThemes.url('dc_shield.png')} alt="shield" />
            ) : (
              days + i
            )}
          </div>
        ))}
      </div>
    </div>
  );
}

const tapped = (day: number) =>
  QVGestureDetector.press(() => track('streak_number_tap', nameOf(day, day === DCStreakLogic.shieldDay.peek())));

/** Its rows tell of the main game's level, unlike those of the days. */
const circleTapped = () =>
  QVGestureDetector.press(() => {
    const name = nameOf(DCStreakLogic.streak.peek(), DCStreakLogic.userHasShield());
    TrackUtil.sendDialogTracking('dc_landing_screen', 'streak_number_tap', name);
  });

const nameOf = (days: number, hasShield: boolean) => `${days}_${hasShield ? 'Y' : 'N'}`;
