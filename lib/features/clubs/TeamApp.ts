import * as navigation from '../../../platform/navigation/index.ts';
import * as Config from '../../core/Config.ts';
import * as Util from '../../core/Util/index.ts';
import * as ChatController from './ChatController.ts';
import * as TeamController from './TeamController/index.ts';
import * as TeamInfo from './TeamInfo.ts';
import * as TeamMatchmaking from './TeamMatchmaking.ts';

/* The clubs run in the game's place, with pages of their own. */

const pages = {
  '/RecommendedTeams': 'RecommendedTeams',
  '/TeamInfo': 'TeamInfo',
  '/EditTeam': 'EditTeam',
  '/SelectTeamBadge': 'SelectTeamBadge',
} as const;
type PageName = keyof typeof pages;

const pageOf = (name: PageName): navigation.Page => ({ name, view: pages[name] });

let app: navigation.Handle | undefined;

/** Opens the player's club, or the clubs to choose from. */
export function open(): void {
  if (TeamController.isUserInTeam()) {
    TeamInfo.visitedTeam.value = undefined;
    ChatController.connectToServer(TeamController.getTeamGroupId());
    app = Util.runApp(pageOf('/TeamInfo'));
  } else {
    TeamMatchmaking.refreshRecommendedTeams();
    app = Util.runApp(pageOf('/RecommendedTeams'));
  }
}

export const isOpen = (): boolean => app?.isOpen ?? false;

/** Leaves the clubs, however many pages are open. */
export function close(): void {
  if (Config.isFlutterGame.peek()) app?.close();
  else Util.closeApp();
}

type Upper = '/EditTeam' | '/SelectTeamBadge';

export function push(name: Upper): void {
  navigation.push(pageOf(name));
}

/** Closes this page, and no other when the player was faster. */
export function pop(name: Upper): void {
  if (navigation.current()?.name === name) navigation.pop();
}

export function showTeamInfo(): void {
  show('/TeamInfo');
}

export function showRecommendedTeams(): void {
  if (!isOpen()) return;
  TeamMatchmaking.refreshRecommendedTeams();
  show('/RecommendedTeams');
}

/** Above the clubs to choose from, which stay as they are; from their own club, the player is there already. */
export function showVisitedTeam(): void {
  if (app?.isOpen && navigation.current()?.name !== '/TeamInfo') navigation.push(pageOf('/TeamInfo'));
}

/** Goes back to the page, or puts it in the place of all others. The player may have left the clubs meanwhile. */
function show(name: PageName): void {
  if (!app?.isOpen || navigation.current()?.name === name) return;
  if (navigation.stack().some((page) => page.name === name)) navigation.popUntil(name);
  else navigation.replaceAll(pageOf(name));
}
