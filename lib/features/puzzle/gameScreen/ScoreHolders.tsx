import * as navigation from '../../../../platform/navigation/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import type { Shown } from './GameScreenState.ts';
import { ScoreHolder } from './ScoreHolder.tsx';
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
          <ScoreHolder
            score={screen.wisdomTournamentPuzzleScore.value}
            controller={wisdomScoreHolderAnimationController}
          >
            <img class={css.leaf} src={QVThemes.url('leaf_gold.png')} alt="" />
          </ScoreHolder>
        </div>
      )}
      {screen.showRiverRaceUI.value && !board.puzzle.isCoreLoop && (
        <div ref={QVGestureDetector.soundingPress(openRiverRace)}>
          <ScoreHolder score={screen.riverRacePuzzleScore.value} controller={riverRaceScoreHolderAnimationController}>
            <img src={QVThemes.url('icon_wheel_1.png')} alt="" ref={screen.riverRaceScoreHolderWheelKey.ref} />
          </ScoreHolder>
        </div>
      )}
    </div>
  );
}

function openTournament(): void {
  TrackUtil.sendPuzzleTracking('lb_score_holder', 'click');
  if (WisdomTournament.hasUserClearedEligibilityPuzzle()) {
    navigation.replaceAll(ScreenTransition.leaderboardScreenRoute());
  } else WisdomTournament.showHowToPlay();
}

function openRiverRace(): void {
  TrackUtil.sendDialogTracking('rr_score_holder', 'click');
  navigation.replaceAll(ScreenTransition.riverRaceScreenRoute());
}
