import type { Section } from '../../../../platform/record.ts';
import { type DailyQuestType, type QuestType, questTypes } from '../../../../wire/questTypes.ts';
import * as Settings from '../../../core/Settings.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as RateUsController from '../../settings/rateUs/RateUsController.ts';
import { playOn } from './screens.ts';

/* How quests of each type look, and where a tap on one leads. */

/** A way back into the game. */
export const callbackTo = (callback: (message: Section) => void) => ({ callback });

const iconOf = (path: string) => `${Settings.get().contentUrl}/misc_web_server/quests/images/${path}.png`;

interface DailyLook extends Section {
  /** What is counted, as the quests' texts say it: "puzzles", and "puzzle" where one is enough. */
  dqList: [many: string, one: string];
}

export function getQuestTypeParams(): Section {
  const own: Partial<Record<QuestType, Section>> & Record<DailyQuestType, DailyLook> = {
    dailyQuestsPuzzleClears: { ...leadTo(playPuzzle), dqList: ['puzzles', 'puzzle'] },
    dailyQuestsWatchToEarn: { ...leadTo(watchVideo), dqList: ['videos', 'video'] },
    dailyQuestsDailyChallenge: { ...leadTo(playDailyChallenge), dqList: ['puzzles', 'puzzle'] },
    playConsecutiveDays: { icon: iconOf('icons/icon_27') },
    rateUs: { questActionCallback: callbackTo(rateGame) },
    installGame: {
      // That of the game.
      icon: '',
      redirect: true,
      online: true,
      questColor: [255, 253, 229, 1],
      questColorGradient: [255, 248, 204, 1],
    },
  };
  const types = Object.entries(questTypes) as [QuestType, { key?: string }][];
  return Object.fromEntries(
    types.map(([type, { key: progressKey }]) => [
      type,
      { icon: iconOf(`questIcons/27/${type}`), progressKey, ...own[type] },
    ]),
  );
}

const leadTo = (action: () => void) => ({ questActionCallback: callbackTo(action), redirect: true });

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
