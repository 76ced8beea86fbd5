import type { Section } from '../../../../platform/record.ts';
import * as Settings from '../../../core/Settings.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as RateUsController from '../../settings/rateUs/RateUsController.ts';
import { playOn } from './screens.ts';

/* The kinds of quests that this game has: how far the player is with them, and where a tap on one leads. */

/** A way back into the game. */
export const callbackTo = (callback: (message: Section) => void) => ({ callback });

const iconOf = (path: string) => `${Settings.get().contentUrl}/misc_web_server/quests/images/${path}.png`;

export function getQuestTypeParams(): Section {
  return {
    dailyQuestsPuzzleClears: {
      questActionCallback: callbackTo(playPuzzle),
      icon: iconOf('questIcons/27/dailyQuestsPuzzleClears'),
      progressKey: 'dailyPuzzleClears',
      redirect: true,
      online: false,
      dqList: ['puzzles', 'puzzle'],
    },
    dailyQuestsWatchToEarn: {
      questActionCallback: callbackTo(watchVideo),
      icon: iconOf('questIcons/27/dailyQuestsWatchToEarn'),
      progressKey: 'dailyQuestsWatchToEarn',
      redirect: true,
      online: false,
      dqList: ['videos', 'video'],
    },
    dailyQuestsDailyChallenge: {
      questActionCallback: callbackTo(playDailyChallenge),
      icon: iconOf('questIcons/27/dailyQuestsDailyChallenge'),
      progressKey: 'dailyQuestsDailyChallenge',
      redirect: true,
      online: false,
      dqList: ['puzzles', 'puzzle'],
    },
    levelCompleteInTime: { icon: iconOf('questIcons/27/levelCompleteInTime'), progressKey: 'userLevel' },
    playConsecutiveDays: { icon: iconOf('icons/icon_27'), progressKey: 'consLogins' },
    purchaseCoins: { icon: iconOf('questIcons/27/purchaseCoins') },
    levelComplete: { icon: iconOf('questIcons/27/levelComplete'), progressKey: 'userLevel' },
    rateUs: { questActionCallback: callbackTo(rateGame), icon: iconOf('questIcons/27/rateUs') },
    installGame: {
      redirect: true,
      online: true,
      questColor: [255, 253, 229, 1],
      questColorGradient: [255, 248, 204, 1],
    },
  };
}

function playPuzzle(): void {
  GameController.updateCurrentPuzzleMeta();
  playOn();
}

function watchVideo(): void {
  GameAds.checkAndShowVideoAd('quest_center', 'w2e', false);
}

function playDailyChallenge(): void {
  DailyChallengeController.openDailyChallenge({ viaLoading: false });
}

function rateGame(): void {
  TrackUtil.sendProgressTracking('dialog', 'rate_us', 'view', '', 'quest_center');
  RateUsController.openRateUs('quest_center');
}
