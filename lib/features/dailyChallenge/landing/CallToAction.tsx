import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import { FooterArea } from '../../../widgets/FooterArea.tsx';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';
import { TimeLeft } from '../TimeLeft.tsx';
import css from './CallToAction.module.css';
import { isForced, track } from './DCLandingState.ts';

/** To today's puzzle, or back to the main ones. Without either there is no button. */
export function CallToAction() {
  const isPlayable = DailyChallengeController.getIsDailyChallengeAvailable();
  if (!DailyChallengeController.shouldShowCTAOnQuoteCollection()) return null;
  return (
    <div class={css.place}>
      <FooterArea
        ctaText={isPlayable ? 'Play Now' : `Back to Level ${GameController.getCurrentPuzzleLevel()}`}
        ctaTapFunction={goOn}
        isActiveCTA={isPlayable}
        textAboveCTAWidget={<Line />}
      />
    </div>
  );
}

function goOn(): void {
  const isPlayable = DailyChallengeController.getIsDailyChallengeAvailable();
  const way = isPlayable ? 'solve_todays_quote' : 'back_to_lvl';
  if (isForced()) TrackUtil.sendDialogTracking('dc_redirect_3', way);
  else track(way);
  if (isPlayable) DailyChallengeController.openDailyChallenge({ viaLoading: false });
  else DailyChallengeController.goBackToLevel();
}

function Line() {
  if (!DailyChallengeController.shouldShowTextAboveCTA()) return null;
  if (DCStreakLogic.isValidDCStreakExperiment() && DCStreakLogic.streak.value > 0) {
    return <p class={css.line}>{DCStreakLogic.getCopyForDCLanding()}</p>;
  }
  return (
    <p class={css.line}>
      <TimeLeft />
    </p>
  );
}
