import { useOwned } from '../../../platform/Owner.ts';
import * as ColorsData from '../../game/ColorsData.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import * as theme from '../../widgets/theme.ts';
import { LLPTopBar } from '../journey/LLPTopBar.tsx';
import { NavBar } from '../journey/NavBar.tsx';
import css from './CollectionScreen.module.css';
import { CollectionScreenState } from './CollectionScreenState.ts';
import { FramesCollection } from './FramesCollection.tsx';
import { QuotesCollection } from './QuotesCollection.tsx';
import { StampCollection } from './StampCollection.tsx';
import { Tabs } from './Tabs.tsx';

/** The album of all that the player has collected. */
export function CollectionScreen() {
  const screen = useOwned(() => new CollectionScreenState());
  return (
    <main class={css.screen} style={theme.styleOf(ColorsData.data.BL.c)}>
      <img class={css.background} src={QVThemes.url('collection_bg.webp')} alt="" />
      <LLPTopBar
        onBack={() => screen.goBack()}
        onSettings={() => screen.openSettings()}
        onStore={() => screen.openStore()}
      />
      <Tabs screen={screen} />
      <Page screen={screen} />
      <NavBar selectedIndex={2} />
    </main>
  );
}

function Page({ screen }: { screen: CollectionScreenState }) {
  const tab = screen.tab.value;
  if (tab === 'stamps') return <StampCollection screen={screen} />;
  return tab === 'frames' ? <FramesCollection screen={screen} /> : <QuotesCollection screen={screen} />;
}
