import * as navigation from '../../../platform/navigation/index.ts';
import * as Log from '../../core/Log.ts';
import * as Util from '../../core/Util/index.ts';
import { pageOf, type Screen } from '../../game/screens.ts';
import * as HelpBot from './bot/HelpBot/index.ts';

/* How the pages of the help centre lead to each other: bar and background stay, and only what is written comes anew. */

const still = (name: Screen, props?: object): navigation.Page => ({ ...pageOf(name, props), transition: 'none' });

export function openPage(name: Screen, props?: object): void {
  navigation.push(still(name, props));
}

/** The way back then leads past the page that the player has done with. */
export function replacePage(name: Screen): void {
  navigation.replace(still(name));
}

/** Leads to the people behind the game. */
export function openConversation(): void {
  HelpBot.markHelpBotVisited();
  openPage(HelpBot.getInitialRoute());
}

/** Texts from the servers hold addresses, too. */
export function openWebPage(url: string): void {
  Util.launchUrl(url).catch((error) => Log.e(Log.reasonOf(error)));
}
