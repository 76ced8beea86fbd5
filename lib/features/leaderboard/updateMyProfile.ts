import * as RiverRace from '../riverRace/RiverRace.ts';
import * as LeaderboardScreen from './LeaderboardScreen.ts';
import * as WisdomTournament from './WisdomTournament.ts';

/** The player goes by another name or picture: both events show it. */
export function updateMyProfile({ name, picture }: { name?: string; picture?: string }): void {
  for (const event of [WisdomTournament.wisdomTournamentEventObj, RiverRace.riverRaceEventObj]) {
    if (name !== undefined) event?.updateMyUsername(name);
    if (picture !== undefined) event?.updateMyImage(picture);
  }
  LeaderboardScreen.refreshScreen();
}
