import { computed, signal } from '@preact/signals';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as Util from '../../core/Util/index.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as GameAds from '../adverts/GameAds/index.ts';
import * as DailyChallengeController from '../dailyChallenge/DailyChallengeController/index.ts';
import { type ButtonCode, uiConfig } from '../puzzle/hintsBar/HintsBarConfig.ts';
import * as VexoFeatures from '../quests/VexoFeatures.ts';
import * as FtueController from './FtueController.ts';

/*
 * Each button of the hints bar with something new behind it draws the eye. What tells of that are signals: the bar, which
 * asks whenever it is drawn, is drawn anew by itself.
 */

/** A glow, or else a ring around the button. */
export let isGlow = true;
/** Whether it moves. */
export let isAnimated = true;
/** After a video, the next one isn't pressed on the player for so many seconds. */
let w2eTimerCooldownTime = 180;
const w2eTimer = signal(0);
const isCoolingDown = computed(() => w2eTimer.value > 0);

/** As the bar was last drawn, in the order in which the rows tell of it. */
const isNudged = { DC: false, QC: false, W2E: false };

const isNew: Readonly<Record<keyof typeof isNudged, () => boolean>> = {
  // Its tutorial points at it already.
  DC: () => DailyChallengeController.getShowNewTag() && FtueController.ftueToBeShown.value !== 'DC',
  QC: () => uiConfig.QC.isVisible() && (VexoFeatures.getShowDotNotif() || VexoFeatures.showNewTag.value),
  W2E() {
    const canWatch = uiConfig.W2E.isVisible() && uiConfig.W2E.isEnabled();
    return canWatch && !isCoolingDown.value && GameAds.isW2eAddAvailableLocal.value > 0;
  },
};

export function init(): void {
  const [style, motion] = QVRuntime.getFields(getVariant() === 2 ? 'bn2' : 'bn1');
  if (getVariant() === 0 || style === undefined) return;
  isGlow = Util.safeInt(style) === 0;
  if (motion !== undefined) isAnimated = Util.safeInt(motion) === 0;
  const cooldown = QVRuntime.getRawRuntime('bnw2e');
  if (cooldown !== undefined) w2eTimerCooldownTime = Util.safeInt(cooldown);
}

function getVariant(): number {
  return ExperimentManager.getChosenVariant('button_nudge');
}

export function checkAndShowButtonNudge(button: ButtonCode): boolean {
  if (!canBeNudged(button) || getVariant() < 1) return false;
  const wasNudged = isNudged[button];
  isNudged[button] = isNew[button]();
  if (button === 'W2E' && isNudged.W2E && !wasNudged) sendButtonNudgeTracking();
  return isNudged[button];
}

function canBeNudged(button: ButtonCode): button is keyof typeof isNudged {
  return button in isNudged;
}

/** The player has watched a video for coins. */
export function resetW2eTimer(): void {
  w2eTimer.value = w2eTimerCooldownTime;
}

export function updateW2eTimer(): void {
  if (isCoolingDown.peek()) w2eTimer.value--;
}

export function sendButtonNudgeTracking(): void {
  const screen = CustomRouteObserver.screenName.peek();
  if (screen !== '/GameScreen' && screen !== '/DailyChallengeScreen') return;
  const buttons = Object.values(isNudged).map((isOne) => (isOne ? 'Y' : 'N'));
  const [style, motion] = [isGlow ? 'glow' : 'gradient', isAnimated ? 'animation' : 'static'];
  TrackUtil.sendNudgeTracking(TrackUtil.getCurrentScreenTracking(), buttons.join('_'), style, motion);
}

const trackingNames = { DC: 'daily_challenge', QC: 'quest_center', W2E: 'w2e' };

/** A button is tapped. */
export function sendButtonNudgeRuntimeTracking(button: ButtonCode): void {
  if (!canBeNudged(button)) return;
  const nudge = isNudged[button] ? 'nudge' : 'no_nudge';
  TrackUtil.sendRuntimeTracking(TrackUtil.getCurrentScreenTracking(), trackingNames[button], nudge);
}
