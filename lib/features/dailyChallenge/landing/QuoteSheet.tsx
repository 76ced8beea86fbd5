import { TintedImage } from '../../../../platform/painting/effects.tsx';
import { Outline } from '../../../../platform/painting/Outline.tsx';
import type { Shape } from '../../../../platform/painting/shapes.ts';
import { type Ref, refs } from '../../../../platform/refs.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import * as DailyChallengeContent from '../DailyChallengeContent.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import { showWord } from '../quoteWords.ts';
import { trackLit } from './DCLandingState.ts';
import css from './QuoteSheet.module.css';

/** Around the water, and how large. */
const sparkles = [
  [352, 868, 44],
  [262, 905, 31],
  [1016, 902, 35],
  [1248, 880, 48],
  [880, 990, 26],
  [470, 1050, 31],
] as const;

const tab: Shape = [
  [0, 0],
  [1, 0],
  [0.92, 0.71],
  [0.9, 0.89, 0.87, 1, 0.83, 1],
  [0.17, 1],
  [0.13, 1, 0.1, 0.89, 0.08, 0.71],
];

interface Props {
  /** The quote has just been completed: its picture gets its colours before the player's eyes. */
  isFresh?: boolean;
  sheetRef?: Ref;
}

/** The day's sheet of the calendar, with the quote as far as it is found. */
export function QuoteSheet({ isFresh, sheetRef }: Props) {
  const isComplete = DailyChallengeController.isDailyChallengeCompletedForToday();
  const picture = QVThemes.url('dc_sheet.webp');
  return (
    <div
      class={`${css.sheet} ${isFresh ? css.fresh : ''}`}
      ref={refs(
        sheetRef,
        QVGestureDetector.press(() => trackLit('card_tap')),
      )}
    >
      {(isFresh || !isComplete) && <img class={`${css.picture} ${css.unpainted}`} src={picture} alt="" />}
      {isComplete && (
        <>
          <img class={`${css.picture} ${css.painted}`} src={picture} alt="" />
          {sparkles.map(([x, y, size]) => (
            <img
              class={css.sparkle}
              style={{ '--x': x, '--y': y, '--size': size }}
              src={QVThemes.url('Star.png')}
              alt=""
              key={x}
            />
          ))}
        </>
      )}
      <Words />
    </div>
  );
}

/** "Thu 31 Dec". */
function getDisplayDate(): string {
  const date = DailyChallengeController.getDateFromStringForDC(DailyChallengeController.getDateIdForToday());
  const [weekday, month, day] = date.toDateString().split(' ');
  return `${weekday} ${day} ${month}`;
}

function Words() {
  if (DailyChallengeController.isLockedByLevel()) {
    return (
      <div class={`${css.words} ${css.note}`}>
        <TintedImage url={QVThemes.url('icon_lock.png')} fill="linear-gradient(#5fc5f5, #2679e7)" class={css.lock} />
        <b>Complete Level {DailyChallengeController.getEligibilityPuzzleNumber() - 1} </b>
        to unlock Daily Challenge!
      </div>
    );
  }
  if (!DailyChallengeController.canUserPlayDailyChallenge() || DailyChallengeController.isUserOnEOCOfDailyChallenge()) {
    return <p class={`${css.words} ${css.note}`}>Stay tuned, more Daily Challenges are{'\n'}on their way!</p>;
  }
  const { quoteUIList, themeWord } = DailyChallengeContent.puzzle.value;
  return (
    <>
      <Outline shape={tab} fill="#70a8ed" class={css.date}>
        <span>{getDisplayDate()}</span>
      </Outline>
      <div class={css.words}>
        <p class={css.quote}>
          "
          {quoteUIList.map((word, i) => {
            const { before, text, after, state } = showWord(word);
            return (
              <span key={i}>
                {i > 0 && ' '}
                {before}
                {state === 'told' ? text : <b class={css[state]}>{text}</b>}
                {after}
              </span>
            );
          })}
          "
        </p>
        <i class={css.divider} />
        <p class={css.author}>{themeWord}</p>
      </div>
    </>
  );
}
