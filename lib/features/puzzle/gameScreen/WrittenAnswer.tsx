import { moves } from '../../../../platform/motion/moves.ts';
import { refs } from '../../../../platform/refs.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as HiddenWordsController from '../../../game/HiddenWordsController.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as UXNudgesController from '../../tutorials/UXNudgesController/index.ts';
import { colorsOf } from '../board/lineColors.ts';
import { useRecord } from '../board/useRecord.ts';
import * as PuzzleUILogic from '../PuzzleUILogic.ts';
import type { Shown } from './GameScreenState.ts';
import css from './WrittenAnswer.module.css';

interface Props extends Shown {
  word: string;
  size: number;
}

/** An answer that the player reads from the start, but for hidden words: these show coins or blanks. */
export function WrittenAnswer({ word, size, screen, board }: Props) {
  const { puzzle, hints, answerBlockWordKeyList, answerWordKeys, riverRaceWheelKeys } = board;
  const flight = board.flightOf(word);
  const isFound = useRecord(board, () => word in puzzle.record.foundWords);
  const isHinted = useRecord(board, () => word in GameController.getHintedWords());
  const hintColor = useRecord(board, () => GameController.getHintWordFoundColor(word));
  /** A found word's letters count from when they land. */
  const hasLanded = () => isFound && (!flight || flight.hasLanded.value);
  const isHidden = GameController.isHiddenWord(word) && !hasLanded();
  const showsFirst = isHinted || flight?.wasHinted;
  const showsRace = screen.showRiverRaceUI.value;
  const isNudged = [UXNudgesController.lastWord.value, UXNudgesController.wordNudgeLastWord.value].includes(word);
  const scale = () => {
    const nudge = isNudged ? screen.animations.wordNudge() : 1;
    return nudge * (hints.letterOf(word)?.wordScale() ?? 1) * (flight?.answerScale() ?? 1);
  };
  const motion = moves({
    opacity: () => flight?.answerOpacity() ?? (isFound ? 0.2 : 1),
    scale,
    draw: ({ style }) => {
      // It covers its neighbours.
      style.zIndex = scale() > 1 ? '1' : '';
    },
  });
  const tell = () => {
    TrackUtil.sendPuzzleTracking('w_tap', word, isFound ? 'Y' : 'N', GameController.isHiddenWord(word) ? 'Y' : 'N');
    const isExplained = FtueController.showFtueOnScreen.peek() && FtueController.ftueToBeShown.peek() === 'HIDDEN_WORD';
    if (isExplained) TrackUtil.sendDialogTracking('ftue_hidden_words', 'coin_tap');
  };
  return (
    <div
      class={isHinted ? `${css.word} ${css.hinted}` : css.word}
      style={{
        '--width': `${PuzzleUILogic.getAnswerWordWidth(word, size, showsRace)}px`,
        '--mark': isHinted ? colorsOf(hintColor).swipe : undefined,
      }}
      ref={refs(answerBlockWordKeyList[puzzle.answers.indexOf(word)].ref, motion, QVGestureDetector.tap({ up: tell }))}
    >
      {showsRace && RiverRace.isRiverRaceWord(word) && !hasLanded() && (
        <img class={css.wheel} src={QVThemes.url('icon_wheel_1.png')} alt="" ref={riverRaceWheelKeys[word].ref} />
      )}
      {[...word].map((letter, i) => (
        <span key={i} ref={answerWordKeys[word][i].ref}>
          {isHidden && !(i === 0 && showsFirst) ? <Hidden isLeaving={isFound} /> : letter}
        </span>
      ))}
    </div>
  );
}

/** What is leaving flies above the screen already. Its place is kept until the letters land there. */
function Hidden({ isLeaving }: { isLeaving: boolean }) {
  const style = isLeaving ? { visibility: 'hidden' } : undefined;
  return HiddenWordsController.isBlank ? (
    <span class={css.blank} style={style}>
      _
    </span>
  ) : (
    <img class={css.coin} style={style} src={QVThemes.url('coin_01.png')} alt="" />
  );
}
