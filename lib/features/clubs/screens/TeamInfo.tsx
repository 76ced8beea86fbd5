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
  const tab = TeamInfoLogic.selectedTab.value;
  // Of a club that the player has just left there is nothing to show any more, while the page goes.
  const isThere = TeamInfoLogic.getTeam().id !== '';
  return (
    <TeamPage title="Clubs" onBack={goBack} right={<InfoButton />} isBlurred={isMyTeam && tab === 2}>
      {isMyTeam && <MyTabs selected={tab} />}
      {isThere && tab === 1 && <ClubView key={TeamInfoLogic.visitedTeam.value?.id} />}
      {isThere && tab === 2 && <TeamChat />}
      {tab === 3 && <SearchTeamWidget />}
    </TeamPage>
  );
}

function MyTabs({ selected }: { selected: number }) {
  const search = <Icon url={TeamConfig.getSearchIcon()} class={`${css.search} ${selected === 3 ? css.open : ''}`} />;
  return (
    <Tabs
      selected={selected}
      onSelect={(value) => {
        TeamInfoLogic.selectedTab.value = value;
      }}
      tabs={[
        { value: 1, name: 'tab_club', width: 0.313, face: 'MY CLUB' },
        { value: 2, name: 'tab_chat', width: 0.313, face: 'CHAT' },
        { value: 3, name: 'tab_search', width: 0.168, face: search },
      ]}
    />
  );
}
