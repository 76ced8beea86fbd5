import * as navigation from '../../../platform/navigation/index.ts';
import * as BackToPuzzleModel from '../../promotion/BackToPuzzleModel.ts';
import * as Quests from '../../quests/Quests/index.ts';
import { state } from '../../state.ts';
import { callGame } from '../../VexoUtils/index.ts';
import { opened } from '../QuestCentre.ts';
import { getVexoCustomisableQCVariant } from './look.ts';

/** The view that the game is to show. */
export function getScaffoldView(): navigation.ViewName {
  return getVexoCustomisableQCVariant() ? 'QuestCenterIndexViewV2Scaffold' : 'QuestCenterIndexViewScaffold';
}

/** Has the view on its way before anybody asks for it. */
export async function preRunApp(): Promise<void> {
  navigation.preload(getScaffoldView()).catch(() => {});
}

let app: navigation.Handle | undefined;

/** Opens the quest centre in place of the running application: in another app only. */
export async function callRunApp(): Promise<void> {
  await preRunApp();
  // The app may ask twice, and leaves only one.
  if (!app?.isOpen)
    app = navigation.runApp({ view: getVexoCustomisableQCVariant() ? 'QuestCenterIndexViewV2' : getScaffoldView() });
}

/** The app around it closes its window: nothing moves there any more. */
export function checkAndDeactivateAnimatedListTickers(): void {
  app?.close();
}

/** Quests have changed, or time has run out for one. */
export function uiRebuildHandler(): void {
  opened.peek()?.uiRebuild();
}

/** Leads to the game's store. The built-in centre does so only where it has a way back to the puzzle, too. */
export function onTapCoinWallet(): void {
  const store = state.init.callbacks.get('showCoinStore');
  if (!store || !(getVexoCustomisableQCVariant() || BackToPuzzleModel.shouldCoinWalletBeTappable())) return;
  Quests.trackQuest('Xpromo', 'redirect', 'store_screen', '');
  callGame('showCoinStore');
  if (store.exit) Quests.handleQuestCenterExit();
}
