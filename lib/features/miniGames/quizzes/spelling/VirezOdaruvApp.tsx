import { useState } from 'preact/hooks';
import { useOwned } from '../../../../../platform/Owner.ts';
import { widthOf } from '../../../../../platform/text.ts';
import * as Positioning from '../../../../core/Positioning.ts';
import * as QVThemes from '../../../../game/QVThemes.ts';
import { AnimatedButton } from '../../../../widgets/AnimatedButton.tsx';
import * as QVGestureDetector from '../../../../widgets/QVGestureDetector.ts';
import { CountDownClock } from '../../common/CountDownClock.tsx';
import { screenStyle } from '../../common/screenStyle.ts';
import { spelling } from '../Quiz.ts';
import { Ladder } from './Ladder.tsx';
import css from './VirezOdaruvApp.module.css';
import { VirezOdaruvHomeState } from './VirezOdaruvHomeState.ts';

/** A stage on which one of four spellings is right. */
export function VirezOdaruvApp() {
  const state = useOwned(() => new VirezOdaruvHomeState());
  const { isBoardShown, areChoicesShown, isDrawerOpen, choices } = state;
  const words = choices.value.map(({ word }) => word);
  const classes = [css.screen, isBoardShown.value && css.board, areChoicesShown.value && css.choices];
  return (
    <main class={classes.filter(Boolean).join(' ')} style={screenStyle(spelling.config.fontFamily)}>
      <img class={css.scenery} src={spelling.getImage('home_bg.webp')} alt="" />
      <div class={css.stage} inert={isDrawerOpen.value}>
        <AnimatedButton name="closeButton" aria-label="Close" class={css.close} onTap={state.goBack}>
          <img src={QVThemes.url('icon_close.png')} alt="" />
        </AnimatedButton>
        <Clock state={state} />
        <InfoBox state={state} />
        {[0, 2].map((first) => (
          <div key={first} class={css.row} style={{ '--letters': sizeFor(words) }}>
            {choices.value.slice(first, first + 2).map(({ word, look }) => (
              <Choice key={word} state={state} word={word} look={look} />
            ))}
          </div>
        ))}
      </div>
      <Ladder state={state} />
    </main>
  );
}

/** What a choice's plate has for its word, and the letters of a short one. */
const ROOM = 500;
const SIZE = 100;

/** All four have letters of the same size, so that none of them stands out. */
function sizeFor(words: readonly string[]): number {
  const widest = Math.max(...words.map((word) => widthOf(word, { size: SIZE, weight: 900 })));
  return SIZE * Math.min(1, ROOM / widest);
}

const clockColors = ['#ff0000', '#ffca1f', '#68d608'];

function Clock({ state: { timeLeft, secondsLeft } }: { state: VirezOdaruvHomeState }) {
  const seconds = secondsLeft.value;
  const color = clockColors[Math.floor(seconds / spelling.config.eventTime / 0.34)];
  return (
    <div class={css.clock} data-key="clock">
      <div class={css.ring}>
        <CountDownClock
          animation={timeLeft}
          backgroundColor="#9e9e9e59"
          color={color}
          arcWidth={Positioning.getValueInPixel(20)}
        />
      </div>
      <b>{seconds}</b>
    </div>
  );
}

function InfoBox({ state: { feedback, score } }: { state: VirezOdaruvHomeState }) {
  // What is said last stays while it leaves.
  const [said] = useState({ text: '' });
  said.text = feedback.value || said.text;
  return (
    <section class={`${css.info} ${feedback.value ? css.answered : ''}`}>
      <p>Choose the correct word before time runs out!</p>
      <p>{said.text}</p>
      <div class={css.score} style={{ backgroundImage: `url(${spelling.getImage('score_plate.png')})` }}>
        Score:{score}
      </div>
    </section>
  );
}

interface ChoiceProps {
  state: VirezOdaruvHomeState;
  word: string;
  look: 'open' | 'right' | 'wrong';
}

function Choice({ state, word, look }: ChoiceProps) {
  const isSelected = state.selectedChoice.value === word;
  const classes = [css.choice, isSelected && css.pressed, isSelected && look === 'wrong' && css.shaking];
  return (
    <button
      type="button"
      class={classes.filter(Boolean).join(' ')}
      style={{ backgroundImage: `url(${spelling.getImage(`answer_${look}.png`)})` }}
      data-key={`choice_${word}`}
      ref={QVGestureDetector.tap({ up: () => state.handleOptionClick(word) })}
    >
      {word}
    </button>
  );
}
