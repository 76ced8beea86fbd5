import * as navigation from '../../../../platform/navigation/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import * as LBHowToPlay from '../../leaderboard/LBHowToPlay.ts';
import { WisdomLBScoreHolder } from '../../leaderboard/WisdomLBScoreHolder.tsx';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import { RiverRaceScoreHolder } from '../../riverRace/RiverRaceScoreHolder.tsx';
import * as ScreenTransition from '../../ScreenTransition.ts';
import type { Shown } from './GameScreenState.ts';
import css from './ScoreHolders.module.css';

/** What the puzzle has brought for the events that run, and the way to them. */
export function ScoreHolders({ screen, board }: Shown) {
  const { wisdomScoreHolderAnimationController, riverRaceScoreHolderAnimationController } = screen.animations;
  // Tells of the tournament's end too.
  board.changes.value;
  return (
    <div class={css.holders}>
      {WisdomTournament.shouldShowEventsUiOnPuzzleScreen() && (
        <div ref={QVGestureDetector.soundingPress(openTournament)}>
          <WisdomLBScoreHolder controller={wisdomScoreHolderAnimationController} />
        </div>
      )}
      {screen.showRiverRaceUI.value && !board.puzzle.isCoreLoop && (
        <div ref={QVGestureDetector.soundingPress(openRiverRace)}>
          <RiverRaceScoreHolder
            wheelKey={screen.riverRaceScoreHolderWheelKey}
            controller={riverRaceScoreHolderAnimationController}
          />
        </div>
      )}
    </div>
  );
}

function openTournament(): void {
  TrackUtil.sendPuzzleTracking('lb_score_holder', 'click');
  if (WisdomTournament.hasUserClearedEligibilityPuzzle) {
    navigation.replaceAll(ScreenTransition.leaderboardScreenRoute());
  } else LBHowToPlay.show();
}

function openRiverRace(): void {
  TrackUtil.sendDialogTracking('rr_score_holder', 'click');
  navigation.replaceAll(ScreenTransition.riverRaceScreenRoute());
}
