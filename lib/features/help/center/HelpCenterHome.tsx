import { useState } from 'preact/hooks';
import { useOwned } from '../../../../platform/Owner.ts';
import * as Util from '../../../core/Util/index.ts';
import { RoundButton } from '../../../widgets/TopBarWidgets.tsx';
import * as HelpCenter from '../HelpCenter.ts';
import { HelpPage, List } from '../pieces.tsx';
import * as HelpCenterFlow from './HelpCenterFlow.ts';
import css from './HelpCenterHome.module.css';
import { TopicSearch } from './TopicSearch.tsx';
import { TopicSearchState } from './TopicSearchState.ts';

/** The first page of the help centre. */
export function HelpCenterHome() {
  const search = useOwned(() => new TopicSearchState());
  const leave = () => {
    Util.sendTracking('help_center', '', '', '', '', 'back');
    HelpCenter.closeHelpCenter();
  };
  return (
    <>
      <HelpPage title="Help Center" onBack={leave} action={<SearchButton onTap={search.open} />} hasLetterBox>
        <List entries={HelpCenterFlow.getHomeItemList()} onTap={HelpCenterFlow.tapHomeItem} />
      </HelpPage>
      <TopicSearch state={search} />
    </>
  );
}

function SearchButton({ onTap }: { onTap: () => void }) {
  return (
    <RoundButton name="searchButton" aria-label="Search" class={css.search} onTap={onTap}>
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <circle cx="10" cy="10" r="6.5" />
        <path d="m15.5 15.5 5 5" />
      </svg>
    </RoundButton>
  );
}

/** The help centre in the game's place. */
export function HelpCenterApp() {
  useState(HelpCenter.loadData);
  return <HelpCenterHome />;
}
