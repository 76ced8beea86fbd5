import * as QVThemes from '../../game/QVThemes.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import { AnimatedButton } from '../../widgets/AnimatedButton.tsx';
import look from '../../widgets/look.module.css';
import { QVTimer } from '../../widgets/QVTimer.tsx';
import type { LandingPageState } from '../journey/landing/LandingPageState.ts';
import * as DailyChallengeController from './DailyChallengeController/index.ts';
import * as DCStreakLogic from './DCStreakLogic/index.ts';
import css from './LlpDCBanner.module.css';
import { StreakCircle } from './StreakCircle.tsx';

/** Reminds players of their streak, and leads to the daily challenge. */
export function LlpDCBanner({ page }: { page: LandingPageState }) {
  page.changes.value;
  if (!DailyChallengeController.canUserPlayDailyChallenge() || !DCStreakLogic.isValidDCStreakExperiment()) return null;
  const time = DailyChallengeController.getTimeTillNextDailyChallenge();
  return (
    <div class={css.place} ref={page.fade.page}>
      <AnimatedButton name="streakBanner" class={`${look.panel} ${css.banner}`} zoomEffectScale={1.1} onTap={open}>
        <Streak />
        <div class={css.advice}>
          <p>
            {DCStreakLogic.getCopyForLLPDCBar()} <img src={QVThemes.url('icon_dc_colored.png')} alt="" />
          </p>
        </div>
        {DailyChallengeController.getIsDailyChallengeAvailable() && time > 0 && (
          <QVTimer
            class={`${css.time} ${DCStreakLogic.isLate() ? css.late : ''}`}
            eventStarted
            timeAtStart={time}
            timeUp="00:00"
          />
        )}
      </AnimatedButton>
    </div>
  );
}

function open(): void {
  const state = DailyChallengeController.getStateTrackingString();
  TrackUtil.sendDialogTracking('linear_progression', 'dc_streak_banner', state);
  DailyChallengeController.openDailyChallenge({ viaLoading: false });
}

function Streak() {
  // It saves one missed day, not two.
  const isSafe = DCStreakLogic.userHasShield() && DCStreakLogic.getDueOverlay() !== 'restore';
  return (
    <StreakCircle
      days={DCStreakLogic.streak.value}
      isStart={!DCStreakLogic.hasStreakEverStarted.value}
      class={css.streak}
    >
      {isSafe && <img class={css.shield} src={QVThemes.url('dc_shield.png')} alt="" />}
    </StreakCircle>
  );
}
