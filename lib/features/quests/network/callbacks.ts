import * as navigation from '../../../../platform/navigation/index.ts';
import { isMap, parseJson, type Section } from '../../../../platform/record.ts';
import type { GameCallback } from '../../../../vexo/records/VexoCallbackInfo.ts';
import { type Claim, readClaims, writeClaims } from '../../../../wire/claims.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as CustomToasterController from '../../../widgets/CustomToasterController.ts';
import { checkAndShowToaster } from '../../puzzle/gameScreen/toasts.ts';
import { showQuestToast } from '../../puzzle/screen/questToast.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as VexoFeatures from '../VexoFeatures.ts';
import { callbackTo } from './questTypes.ts';
import { resetDailyQuests } from './requests.ts';
import { acknowledgeInit } from './start.ts';

/* What the network package makes happen in the game. */

const callbacks = {
  initAcknowledge: (message) => acknowledgeInit(message),
  resetDailyQuests: () => resetDailyQuests(),

  addCash({ cashReward, questId, round, roundLength }) {
    const coins = Util.safeInt(cashReward);
    if (questId === undefined || coins <= 0) return;
    const claim = { quest: `${questId}`, round: Util.safeInt(round), length: Util.safeInt(roundLength), coins };
    if (GameEconomy.payClaim(claim, 'quest_center')) noteClaim(claim);
    SoundController.playSound('coin_grant.mp3');
  },

  showQuestAnim({ description, questId, section }) {
    if (description === undefined) return;
    const toast = { text: `${description}`, questId: `${questId}`, section: `${section ?? ''}` };
    VexoFeatures.record.toastMessages.push(toast);
    if (GameUIController.isDailyChallengeScreen()) showQuestToast();
    else checkAndShowToaster();
  },

  updateNotifs({ completedQuests }) {
    VexoFeatures.showDotNotif.value = Util.safeInt(completedQuests) > 0;
  },

  updateNewTag() {
    VexoFeatures.showNewTag.value = true;
  },

  showCoinStore() {
    SoundController.playSound('button_tap.mp3');
    TrackUtil.sendDialogTracking('quest_center', 'store');
    navigation.push(ScreenTransition.storeScreenRoute('quest_center'));
  },

  playSound({ sound }) {
    if (sound === 'tap') SoundController.playSound('button_tap.mp3');
  },

  updateQuestNotifs({ shouldShowDailyQuestNotif, isDailyQuestCompleted }) {
    VexoFeatures.record.shouldShowDailyQuestNotif = shouldShowDailyQuestNotif === true;
    VexoFeatures.record.isDailyQuestCompleted = isDailyQuestCompleted === true;
  },

  deleteQuestFromQuestCompletedConfig({ deleteQuestComepleteToaster }) {
    const claimed = parseJson(`${deleteQuestComepleteToaster}`);
    if (!isMap(claimed)) return;
    const { record } = VexoFeatures;
    record.toastMessages = record.toastMessages.filter(({ questId }) => questId !== claimed.questId);
  },

  exitQuestCenter() {
    SoundController.playSound('button_tap.mp3');
    TrackUtil.sendDialogTracking('quest_center', 'back', '', whereFrom());
    VexoFeatures.isOpenedFromDailyChallenge.value = false;
  },

  toastHandler({ msg }) {
    if (msg !== undefined) CustomToasterController.showToaster(`${msg}`);
  },
} satisfies Partial<Record<GameCallback, (message: Section) => void>>;

/** The quests' own file is never so many claims behind the game. */
const NOTED = 30;

function noteClaim(claim: Claim): void {
  const { record } = VexoFeatures;
  record.claims = writeClaims([...readClaims(record.claims), claim].slice(-NOTED));
}

/** By the names under which the package looks for them. */
export function getCallbacks(): Section {
  return Object.fromEntries(Object.entries(callbacks).map(([name, callback]) => [name, callbackTo(callback)]));
}

export function whereFrom(): string {
  return VexoFeatures.isOpenedFromDailyChallenge.peek() ? 'daily_challenge' : 'puzzle';
}
