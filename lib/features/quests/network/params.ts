import type { Section } from '../../../../platform/record.ts';
import { dayCounts } from '../../../../wire/questTypes.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as FacebookController from '../../../core/identity/FacebookController.ts';
import * as User from '../../../core/identity/User/index.ts';
import * as Settings from '../../../core/Settings.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as VexoFeatures from '../VexoFeatures.ts';

/* How the game describes itself to the network package. */

/** Comes with every message that is about progress. */
export function getBaseParams(isOnline: boolean): Section {
  const { puzzleData } = GameController;
  return {
    env: Settings.get().questEnvironment,
    isFlutterApp: true,
    gameState: {
      userLevel: getLevelsDone(),
      consLogins: puzzleData.consecutiveLogin,
      appVersion: Util.safeInt(Util.buildVersionCode),
      ratedVersion: 0,
      userCreated: Util.safeInt(User.getCreated()),
      fbConnected: FacebookController.isLoggedIn(),
      notifPerms: false,
      isOnline,
      coins: GameEconomy.cash.peek(),
      trackingPhylum: GameController.getCountryId(),
      trackingClass: `${puzzleData.currentPuzzle}`,
      isPayer: puzzleData.isPayer,
      areQuestsUnlocked: VexoFeatures.isUserEligbleToSeeQuestCentre(),
    },
  };
}

/** What quests are counted by, by the names in `wire/questTypes.ts`, and which of them the player can do at all. */
export function getProgressParams(): Section {
  return {
    gameProgress: {
      ...Object.fromEntries(dayCounts.map(({ key, today }) => [key, VexoFeatures.today[today] ?? 0])),
      userLevel: getLevelsDone(),
      consLogins: GameController.puzzleData.consecutiveLogin,
    },
    questUnlockState: {
      dailyQuestsWatchToEarn: GameAds.getIsW2eUnlocked(),
      dailyQuestsDailyChallenge:
        DailyChallengeController.canUserPlayDailyChallenge() && !DailyChallengeController.isUserOnEOCOfDailyChallenge(),
    },
    // The texts and rewards of quests stay as the servers have them.
    questDescOverrides: { _: '' },
    questRewardOverrides: { _: '' },
  };
}

function getLevelsDone(): number {
  return GameController.puzzleData.currentPuzzle - 1;
}
