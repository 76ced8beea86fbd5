import { Fragment } from 'preact';
import { useOwned } from '../../../../platform/Owner.ts';
import * as Util from '../../../core/Util/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { FormedWordWidget } from '../common/FormedWordWidget.tsx';
import { Frost } from '../common/Frost.tsx';
import { GameBar } from '../common/GameBar.tsx';
import { LetterPlate } from '../common/LetterPlate.ts';
import { Plate } from '../common/Plate.tsx';
import { ShuffleButton } from '../common/ShuffleButton.tsx';
import css from '../common/screen.module.css';
import { screenStyle } from '../common/screenStyle.ts';
import worlds from '../common/worlds.module.css';
import { Blocks } from './Blocks.tsx';
import { HandFtue } from './HandFtue.tsx';
import { IntroWidget } from './IntroWidget.tsx';
import { LetterBlock } from './LetterBlock.ts';
import { OutroWidget } from './OutroWidget.tsx';
import { getImage } from './pictures.ts';
import type { Round } from './Round.ts';
import { SearchBoard } from './SearchBoard.tsx';
import { SearchGrid } from './SearchGrid.ts';
import type { TimedGame } from './TimedGame.ts';
import { TimedGameState } from './TimedGameState.ts';
import { TimeUpWidget } from './TimeUpWidget.tsx';
import { TopWordBlock } from './TopWordBlock.tsx';

/** A word game against the clock. */
export function TimedGameHome({ game }: { game: TimedGame }) {
  const screen = useOwned(() => new TimedGameState(game));
  const { name, config } = game;
  const style = {
    ...screenStyle(config.fontFamily),
    '--side': Util.isTablet() && name !== 'LetterRush' ? 80 : undefined,
  };
  const scenery = name === 'WordSearch' ? QVThemes.url('wordsearch/home_bg.webp') : getImage(name, 'home_bg.webp');
  const round = screen.round.value;
  return (
    <main class={`${css.screen} ${worlds[name]}`} style={style}>
      <img class={css.scenery} src={scenery} alt="" />
      <Fragment key={round}>
        <Game round={round} scenery={scenery} onBack={screen.goBack} />
        <Overlays round={round} />
      </Fragment>
    </main>
  );
}

interface Props {
  round: Round;
  /** The picture behind all of it. */
  scenery: string | undefined;
  onBack(): void;
}

function Game({ round, scenery, onBack }: Props) {
  const { game, board, formed } = round;
  const isSearch = board instanceof SearchGrid;
  return (
    <div class={`${css.game} ${round.outro.value?.isAlone.value ? css.hidden : ''}`}>
      <GameBar title={game.config.tournamentName} onBack={onBack} />
      <TopWordBlock round={round}>{game.name === 'LetterRush' && <Frost picture={scenery} />}</TopWordBlock>
      {isSearch && <FormedWordWidget formed={formed} isWordShown={false} />}
      <div class={css.letters}>
        {isSearch && <SearchBoard letters={board.board} />}
        {board instanceof LetterPlate && <Plate plate={board} color="#4066d0" scenery={scenery} />}
        {board instanceof LetterBlock && (
          <Blocks letters={board.picker} pointsOf={game.rules.pointsOf} scenery={scenery} />
        )}
        <HandFtue letters={round.letters} picture={getImage(game.name, 'ftue_hand.png')} />
      </div>
      {!isSearch && <ShuffleButton icon={getImage(game.name, 'shuffle_icon.png')} onTap={() => round.shuffle()} />}
      {!isSearch && <FormedWordWidget formed={formed} isWordShown />}
    </div>
  );
}

function Overlays({ round }: { round: Round }) {
  const { phase, outro } = round;
  if (phase.value === 'intro') return <IntroWidget round={round} />;
  if (phase.value === 'timeUp') return <TimeUpWidget />;
  return outro.value ? <OutroWidget round={round} outro={outro.value} /> : null;
}
