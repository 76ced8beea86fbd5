import { useRef } from 'preact/hooks';
import * as RecommendedTeamsLogic from '../RecommendedTeams.ts';
import * as TeamApp from '../TeamApp.ts';
import * as TeamController from '../TeamController/index.ts';
import { CreateTeam } from './CreateTeam.tsx';
import { SearchTeamWidget } from './SearchTeamWidget.tsx';
import { Tabs } from './Tabs.tsx';
import { InfoButton, TeamPage } from './TeamPage.tsx';

/** For a player without a club: they find one here, or found their own. */
export function RecommendedTeams() {
  TeamController.changes.value;
  const { selectedTab, tabs } = RecommendedTeamsLogic;
  // Whoever is in a club by now sees the page go as it was.
  const last = useRef(selectedTab.value);
  const tab = TeamController.isUserInTeam() ? last.current : selectedTab.value;
  last.current = tab;
  return (
    <TeamPage title="Clubs" onBack={TeamApp.close} right={<InfoButton />}>
      <Tabs
        selected={tab}
        onSelect={(value) => {
          selectedTab.value = value;
        }}
        tabs={[
          { value: tabs.clubs, name: 'tab_clubs', width: 0.481, face: 'CLUBS' },
          { value: tabs.create, name: 'tab_create', width: 0.481, face: 'CREATE' },
        ]}
      />
      {tab === tabs.clubs ? <SearchTeamWidget /> : <CreateTeam isCreate />}
    </TeamPage>
  );
}
