import { useOwned } from '../../../../platform/Owner.ts';
import { TeamChat } from '../chat/TeamChat.tsx';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamInfoLogic from '../TeamInfo.ts';
import { ClubView } from './ClubView.tsx';
import { Icon } from './pieces.tsx';
import { SearchTeamWidget } from './SearchTeamWidget.tsx';
import { Tabs } from './Tabs.tsx';
import css from './TeamInfo.module.css';
import { TeamInfoState } from './TeamInfoState.ts';
import { InfoButton, TeamPage } from './TeamPage.tsx';

/** The player's own club with its chat and the search for others, or a club that they look at from outside. */
export function TeamInfo() {
  const { goBack } = useOwned(() => new TeamInfoState());
  const isMyTeam = !TeamInfoLogic.visitedTeam.value;
  const { selectedTab, tabs } = TeamInfoLogic;
  const tab = selectedTab.value;
  // Of a club that the player has just left there is nothing to show any more, while the page goes.
  const isThere = TeamInfoLogic.getTeam().id !== '';
  return (
    <TeamPage title="Clubs" onBack={goBack} right={<InfoButton />} isBlurred={isMyTeam && tab === tabs.chat}>
      {isMyTeam && <MyTabs selected={tab} />}
      {isThere && tab === tabs.club && <ClubView key={TeamInfoLogic.visitedTeam.value?.id} />}
      {isThere && tab === tabs.chat && <TeamChat />}
      {tab === tabs.search && <SearchTeamWidget />}
    </TeamPage>
  );
}

function MyTabs({ selected }: { selected: number }) {
  const { tabs } = TeamInfoLogic;
  const isSearch = selected === tabs.search;
  const search = <Icon url={TeamConfig.getSearchIcon()} class={`${css.search} ${isSearch ? css.open : ''}`} />;
  return (
    <Tabs
      selected={selected}
      onSelect={(value) => {
        TeamInfoLogic.selectedTab.value = value;
      }}
      tabs={[
        { value: tabs.club, name: 'tab_club', width: 0.313, face: 'MY CLUB' },
        { value: tabs.chat, name: 'tab_chat', width: 0.313, face: 'CHAT' },
        { value: tabs.search, name: 'tab_search', width: 0.168, face: search, label: 'Find a club' },
      ]}
    />
  );
}
