import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { refs } from '../../../../platform/refs.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import type { Board } from '../../puzzle/board/Board.ts';
import { colorsOf } from '../../puzzle/board/lineColors.ts';
import { useRecord } from '../../puzzle/board/useRecord.ts';
import { AnswerPanel } from '../../puzzle/screen/AnswerPanel.tsx';
import type { Passage } from '../../puzzle/screen/Passage.ts';
import * as DailyChallengeContent from '../DailyChallengeContent.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import css from './Quote.module.css';
import { layOutQuote } from './quoteRows.ts';

interface Props {
  board: Board;
  passage: Passage;
}

/** The quote under its speaker's name, with gaps where the player looks for words. */
export function Quote({ board, passage }: Props) {
  const [{ rows, size, speaker }] = useState(() => {
    const { quoteUIList, themeWord } = DailyChallengeContent.puzzle.peek();
    return { ...layOutQuote(quoteUIList), speaker: themeWord };
  });
  return (
    <AnswerPanel
      board={board}
      passage={passage}
      panelRef={DailyChallengeController.answerBlockKey.ref}
      title={speaker}
      rows={rows.map((words) =>
        words.map(({ text, answer }, i) =>
          answer ? (
            <Answer key={i} text={text} answer={answer} board={board} />
          ) : (
            <span key={i} class={css.told}>
              {text}{' '}
            </span>
          ),
        ),
      )}
      rowHeight={1.2 * size}
      size={size}
    />
  );
}

interface AnswerProps {
  /** With all that sticks to the word, such as a comma. */
  text: string;
  answer: string;
  board: Board;
}

const fadeOut = passing({ 0: 1, 200: 0 });
/** When the letters that fly have come so near that those of the quote take their place. */
const ARRIVAL = 550;

function Answer({ text, answer, board }: AnswerProps) {
  const { dcPuzzleData } = DailyChallengeController;
  const isFound = useRecord(board, () => answer in dcPuzzleData.foundWords);
  const hintColor = useRecord(board, () => dcPuzzleData.hintWordFound[answer]?.color);
  const isHinted = hintColor !== undefined;
  const flight = board.flightOf(answer);
  const shown = board.hints.letterOf(answer);
  const hintOpacity = () => (isHinted ? (shown?.beginningOpacity() ?? 1) : 0);
  const scale = () => (shown?.wordScale() ?? 1) * (flight?.answerScale() ?? 1);
  const tell = () => TrackUtil.sendPuzzleTracking('w_tap', answer, isFound ? 'Y' : 'N');
  const boxes = [...(board.answerWordKeys[answer] ?? [])];
  return (
    <b
      class={css.answer}
      // While it swells, it covers its neighbours.
      style={{ zIndex: flight || shown ? 1 : undefined }}
      ref={refs(moves({ scale }), QVGestureDetector.tap({ up: tell }))}
    >
      <span
        style={{ visibility: isFound ? undefined : 'hidden' }}
        ref={moves({ opacity: () => (flight && flight.run.ms < ARRIVAL ? 0 : 1) })}
      >
        {[...text.toUpperCase()].map((letter, i) => (
          <span key={i} ref={isLetter(letter) ? boxes.shift()?.ref : undefined}>
            {letter}
          </span>
        ))}
      </span>
      {(!isFound || flight) && (
        <i class={css.gaps} ref={moves({ opacity: () => (flight ? fadeOut(flight.run.ms) : 1 - hintOpacity()) })}>
          <Gaps text={text} />
        </i>
      )}
      {isHinted && (
        <i
          class={`${css.gaps} ${css.hinted}`}
          style={{ '--mark': colorsOf(hintColor).swipe }}
          ref={moves({ opacity: hintOpacity })}
        >
          <Gaps text={text} showsFirst />
        </i>
      )}
    </b>
  );
}

/** A blank for each letter that is to be found. */
function Gaps({ text, showsFirst }: { text: string; showsFirst?: boolean }) {
  const letters = [...text.toUpperCase()];
  const first = showsFirst ? letters.findIndex(isLetter) : -1;
  return (
    <>{letters.map((letter, i) => (isLetter(letter) && i !== first ? <u key={i} /> : <span key={i}>{letter}</span>))}</>
  );
}

/** Answers hold nothing else. */
function isLetter(character: string): boolean {
  return /[\w+]/.test(character);
}
