import * as LeaderboardScreen from './LeaderboardScreen.ts';
import * as WisdomTournament from './WisdomTournament.ts';

/** The player goes by another name or picture: the tournament shows it. */
export function updateMyProfile({ name, picture }: { name?: string; picture?: string }): void {
  const event = WisdomTournament.wisdomTournamentEventObj;
  if (name !== undefined) event?.updateMyUsername(name);
  if (picture !== undefined) event?.updateMyImage(picture);
  LeaderboardScreen.refreshScreen();
}
