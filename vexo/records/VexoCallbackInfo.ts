import type { ViewName } from '../../platform/navigation/index.ts';
import { anything, bool, layout, may, type Of, type Section, tableOf } from '../../platform/record.ts';

/** A way back into the game. */
export const VexoCallbackInfo = layout({
  /** Whoever calls it closes the package's open screen, too. */
  exit: may('exit', bool),
  /** A function of the game, or its name where another app is around the package. */
  callback: may('callback', anything),
});
export type VexoCallbackInfo = Of<typeof VexoCallbackInfo>;

/** What a game may want to hear of. */
export type GameCallback =
  | 'addCash'
  | 'closeAppHandler'
  | 'deleteQuestFromQuestCompletedConfig'
  | 'exitQuestCenter'
  | 'flutterActivityTracking'
  | 'incrementQCViews'
  | 'initAcknowledge'
  | 'loadComplete'
  | 'playSound'
  | 'postQuestClaimActions'
  | 'resetDailyQuests'
  | 'setAllGamesDataMap'
  | 'showCoinStore'
  | 'showMilestone'
  | 'showQuestAnim'
  | 'toastHandler'
  | 'updateEligibleGames'
  | 'updateNewTag'
  | 'updateNotifs'
  | 'updateQuestNotifs';

/** Whom to tell that something has worked, or has not. */
export const VexoActionParams = layout({
  enabled: may('enabled', bool),
  callbacks: may('callbacks', tableOf(VexoCallbackInfo)),
});
export type VexoActionParams = Of<typeof VexoActionParams>;

/** What the game adds to its wish for a screen: it hears which view to show, or the reason why there is none. */
export function answersTo(onSuccess: (view: ViewName) => void, onFailure: (reason: unknown) => void) {
  const action = (name: string, callback: (message: Section) => void) => ({
    enabled: true,
    callbacks: { [name]: { callback } },
  });
  return {
    successAction: action('successAcknowledge', ({ scaffold }) => {
      if (typeof scaffold === 'function') onSuccess(scaffold());
    }),
    failureAction: action('failureAcknowledge', ({ reason }) => onFailure(reason)),
  };
}
