import type { Team } from '../../../../wire/records/Team.ts';
import * as Util from '../../../core/Util/index.ts';
import * as RecommendedTeams from '../RecommendedTeams.ts';
import * as TeamApp from '../TeamApp.ts';
import * as TeamInfo from '../TeamInfo.ts';
import { readTeam, readTeams } from './reading.ts';
import { ask, begin, getObj, type Info } from './requests.ts';
import { getTeamId, searchedTeams, team, viewedTeamsInfo } from './state.ts';

/* How the player looks at other clubs. Each tells whether it has begun, as in `membership.ts`. */

/** Shows a club from outside. One that is known already is shown at once. */
export function viewTeam({ viewTeamId = '' }: Info): boolean {
  const known = viewTeamId === getTeamId() ? team : viewedTeamsInfo.get(viewTeamId);
  if (known) {
    visitTeam(known);
    return false;
  }
  return begin(async () => {
    const viewed = await fetchTeam(viewTeamId);
    if (!viewed) {
      Util.showToastMiddle('Could not fetch Club details. Please try again!');
      return;
    }
    viewedTeamsInfo.set(viewed.id, viewed);
    visitTeam(viewed);
  });
}

/** A club as it is now: false where there is none any more, and nothing when the servers can't be reached. */
export async function fetchTeam(viewTeamId: string): Promise<Team | false | undefined> {
  const answer = await ask('vt', { ...getObj(), viewTeamId });
  return answer && readTeam(answer);
}

function visitTeam(visited: Team): void {
  TeamInfo.showVisitedTeam(visited);
  TeamApp.showVisitedTeam();
}

/** Looks for clubs by their names. */
export function searchTeam({ search = '' }: Info): boolean {
  const former = RecommendedTeams.searchString.peek();
  return begin(async () => {
    const answer = await ask('set', { ...getObj(), search });
    if (!answer) {
      // The same can be searched for again.
      RecommendedTeams.searchString.value = former;
      return;
    }
    searchedTeams.value = readTeams(answer.s).sort((a, b) => b.lastUpdatedAt - a.lastUpdatedAt);
  });
}
