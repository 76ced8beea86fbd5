import { useOwned } from '../../../../platform/Owner.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import { BackToPuzzle } from '../common/BackToPuzzle.tsx';
import { CoinGrantAnimation } from '../common/CoinGrantAnimation.tsx';
import css from './QuestCenterIndexViewScaffold.module.css';
import { QuestCentreAppBar } from './QuestCentreAppBar.tsx';
import { QuestCentreState } from './QuestCentreState.ts';
import { QuestListView } from './QuestListView.tsx';

/** The quest centre as it is built in, in the colours of the game that it is for. */
export function QuestCenterIndexViewScaffold() {
  const state = useOwned(() => new QuestCentreState());
  // It doesn't open without one.
  const { gameConfig: look } = QuestManagerViewModel;
  if (!look) return null;
  return (
    <main class={css.screen} style={UiKit.styles()}>
      <QuestCentreAppBar look={look} wallet={state.wallet} />
      <QuestListView look={look} state={state} />
      <BackToPuzzle />
      <CoinGrantAnimation />
    </main>
  );
}
