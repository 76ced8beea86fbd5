import { useOwned } from '../../../../../platform/Owner.ts';
import { FormedWordWidget } from '../../common/FormedWordWidget.tsx';
import { GameBar } from '../../common/GameBar.tsx';
import { Plate } from '../../common/Plate.tsx';
import { ShuffleButton } from '../../common/ShuffleButton.tsx';
import screen from '../../common/screen.module.css';
import { screenStyle } from '../../common/screenStyle.ts';
import worlds from '../../common/worlds.module.css';
import { clues } from '../Quiz.ts';
import css from './GuessTheBlankApp.module.css';
import { GuessTheBlankState } from './GuessTheBlankState.ts';

/** A hint, and the letters of the word that it means. */
export function GuessTheBlankApp() {
  const state = useOwned(() => new GuessTheBlankState());
  const { tournamentName, fontFamily } = clues.config;
  const plate = state.plate.value;
  const scenery = clues.getImage('home_bg.webp');
  return (
    <main class={`${screen.screen} ${worlds.GuessTheBlank}`} style={screenStyle(fontFamily)}>
      {scenery && <img class={screen.scenery} src={scenery} alt="" />}
      <div class={screen.game}>
        <GameBar title={tournamentName} onBack={state.goBack} />
        <p class={css.clue} data-key="clue">
          {clues.puzzle?.clue}
        </p>
        <Answer key={plate} state={state} />
        <div class={screen.letters} inert={state.isJudging.value}>
          <Plate key={plate} plate={plate} color="#4066d0" scenery={scenery} />
        </div>
        <ShuffleButton icon={clues.getImage('shuffle_icon.png')} onTap={() => plate.shuffleLetters()} />
        <FormedWordWidget formed={state.formed} isWordShown />
      </div>
    </main>
  );
}

function Answer({ state }: { state: GuessTheBlankState }) {
  const isFilled = state.isCorrectWord.value;
  const letters = [...(clues.puzzle?.puzzleWord ?? '')];
  return (
    <div class={`${css.answer} ${isFilled ? css.filled : ''}`} style={{ '--count': letters.length }}>
      {letters.map((letter, i) => (
        <b key={i}>{isFilled && letter}</b>
      ))}
    </div>
  );
}
