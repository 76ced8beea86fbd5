import type { ViewKey } from '../../../../platform/ViewKey.ts';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as EconomySpecific from '../../../game/EconomySpecific.ts';
import * as GameController from '../../../game/GameController/index.ts';
import type { PictureName } from '../../../game/QVThemes.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import * as HintLogic from '../HintLogic/index.ts';
import * as HintsBarKeys from './HintsBarKeys.ts';

/** Video, wind, burst and normal hint, rotate, quest centre, daily challenge, and the way back from there. */
export type ButtonCode = 'W2E' | 'WH' | 'BH' | 'NH' | 'RT' | 'QC' | 'DC' | 'MPR';

/** What the buttons do on a screen. */
export type HintsBarActions = Readonly<Partial<Record<ButtonCode, () => void>>>;

interface Button {
  icon: PictureName;
  /** What it says to a player who can't see it. */
  label: string;
  getKey(): ViewKey;
  isVisible(): boolean;
  /** If not, the button is pale, and still acts: it tells why. */
  isEnabled(): boolean;
  /** Stands under the icon, a price with its coin. */
  getText(): string;
  /** The hint whose stock, discount and booster its badges show. */
  getHint?(): HintLogic.hints.Hint;
}

const always = () => true;
const noText = () => '';

export const uiConfig: Readonly<Record<ButtonCode, Button>> = {
  W2E: {
    icon: 'icon_w2e_white.png',
    label: 'Watch a video',
    getKey: () => HintsBarKeys.w2eKey,
    isVisible: () => GameAds.isEligibleToSeeW2eIcon.value,
    isEnabled: () => !GameAds.getIsW2eLimitReached(),
    getText: () => 'GET',
  },
  WH: {
    icon: 'icon_hint_fan_white.png',
    label: 'Wind hint',
    getKey: () => HintsBarKeys.windHintKey,
    isVisible: () => GameController.showWindHintButton(),
    isEnabled: () => HintLogic.hints.wind.isEnabled(),
    getText: () => (EconomySpecific.isBoosterActive('autoWindHint') ? 'FREE' : priceOf(HintLogic.hints.wind)),
    getHint: () => HintLogic.hints.wind,
  },
  BH: {
    icon: 'icon_hint_burst_white.png',
    label: 'Burst hint',
    getKey: () => HintsBarKeys.burstHintKey,
    isVisible: () => GameController.showBurstHintButton(),
    isEnabled: () => HintLogic.hints.burst.isEnabled(),
    getText: () => priceOf(HintLogic.hints.burst),
    getHint: () => HintLogic.hints.burst,
  },
  NH: {
    icon: 'icon_hint_normal_white.png',
    label: 'Hint',
    getKey: () => HintsBarKeys.normalHintKey,
    isVisible: () => GameController.showNormalHintButton(),
    isEnabled: () => HintLogic.hints.normal.isEnabled(),
    getText: () => priceOf(HintLogic.hints.normal),
    getHint: () => HintLogic.hints.normal,
  },
  RT: {
    icon: 'icon_rotate.png',
    label: 'Rotate',
    getKey: () => HintsBarKeys.rotateKey,
    isVisible: () => GameController.showRotateButton(),
    isEnabled: always,
    getText: noText,
  },
  QC: {
    icon: 'icon_qc.png',
    label: 'Quests',
    getKey: () => HintsBarKeys.questCentreKey,
    isVisible: () => VexoFeatures.isUserEligbleToSeeQuestCentre(),
    isEnabled: always,
    getText: noText,
  },
  DC: {
    icon: 'icon_dc_white.png',
    label: 'Daily challenge',
    getKey: () => HintsBarKeys.dailyChallengeKey,
    isVisible: () => DailyChallengeController.canUserPlayDailyChallenge(),
    isEnabled: () => DailyChallengeController.isDailyChallengeButtonActive(),
    getText: noText,
  },
  MPR: {
    icon: 'icon_main_puzzle.png',
    label: 'Main puzzle',
    getKey: () => HintsBarKeys.mainPuzzleRedirect,
    isVisible: () => ExperimentManager.getChosenVariant('dc_redirect_opts') >= 1 && !GameController.isContentOver(),
    isEnabled: always,
    getText: noText,
  },
};

/** What the next hint costs. Nothing is written there as long as the player has some: a badge tells how many. */
function priceOf(hint: HintLogic.hints.Hint): string {
  if (hint.isFirst()) return 'FREE';
  return EconomySpecific.getSpecialHintInventory(hint.kind) > 0 ? '' : String(HintLogic.costOf(hint));
}
