import { now, wait } from '../../../../platform/clock.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import type { Section } from '../../../../platform/record.ts';
import { PATIENCE } from '../../../../platform/waitPatiently.ts';
import { answersTo } from '../../../../vexo/records/VexoCallbackInfo.ts';
import * as Vexo from '../../../../vexo/Vexo.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import type { Screen } from '../../../game/screens.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as EocScreen from '../../journey/ends/EocScreen.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as VexoFeatures from '../VexoFeatures.ts';
import { whereFrom } from './callbacks.ts';
import { getBaseParams, getProgressParams } from './params.ts';
import { isStarted, onceStarted } from './start.ts';

/* The package's screens, and the way back from them. */

/** In ms. Without a network, only what is on the phone can come. */
const PATIENCE_OFFLINE = 3000;

/** Settles when the package can open a screen, or has had its time for that. */
export async function whenReady(screen: 'quests' | 'adwall'): Promise<boolean> {
  const isReady = screen === 'quests' ? Vexo.isQuestCenterReady : Vexo.isAdwallReady;
  await new Promise<void>(onceStarted);
  const since = now();
  while (!isReady()) {
    if (now() - since >= (Util.isOnline() ? PATIENCE : PATIENCE_OFFLINE)) return false;
    await wait(100);
  }
  return true;
}

function leaveRoomForNotch(): void {
  Vexo.setPositionOverides({ notch: Math.max(0, Positioning.paddingNotch.peek()) });
}

// The quest centre.

/** From which screen it was opened. */
let qcVisitSource: Screen | '' = '';

export async function showQuestCenter(): Promise<void> {
  const from = CustomRouteObserver.screenName.peek();
  Vexo.setExitHandler(leaveQuestCenter);
  leaveRoomForNotch();
  Vexo.route({
    controller: 'quests',
    action: 'showQuestCenter',
    ...getBaseParams(Util.isOnline()),
    ...getProgressParams(),
    ...answersTo(
      (view) => openQuestCenter(view, from),
      () => TrackUtil.sendPuzzleTracking('quests_unavailable'),
    ),
  });
}

function openQuestCenter(view: navigation.ViewName, from: Screen | ''): void {
  // Whoever has tapped twice is there already, and others have gone elsewhere meanwhile.
  if (CustomRouteObserver.screenName.peek() !== from) return;
  TrackUtil.sendDialogTracking('quest_center', 'view', '', whereFrom());
  qcVisitSource = from;
  navigation.replaceAll(ScreenTransition.questScreenRoute('/QuestCenter', view));
  VexoFeatures.showNewTag.value = false;
}

function leaveQuestCenter(): void {
  if (qcVisitSource === '/DailyChallengeScreen') DailyChallengeController.openDailyChallenge({ viaLoading: false });
  // The day may have ended there.
  if (CustomRouteObserver.screenName.peek() === '/QuestCenter') playOn();
}

/** At the main puzzle, or where all are solved. */
export function playOn(): void {
  if (GameController.isContentOver()) EocScreen.showEOCScreen();
  else navigation.replaceAll(ScreenTransition.gameScreenRoute());
}

// The wall with the maker's other games.

const isAdwallOpen = () => CustomRouteObserver.screenName.peek() === '/Adwall';

/** Of two taps on the way back, the second finds the player gone. */
function onAdwallExit(action: () => void): void {
  Vexo.setExitHandler(() => {
    if (isAdwallOpen()) action();
  });
}

export function adwallIconTapAction(source: string): void {
  onAdwallExit(leaveAdwall);
  showAdwall(source, {}, (reason) => {
    if (reason !== undefined) TrackUtil.sendPuzzleTracking('adwall_unavailable');
  });
}

/** Shows it before the first screen, if it is due, and goes on with the game afterwards. */
export function adwallAutoPop(onExit: () => void): void {
  onAdwallExit(onExit);
  if (isStarted() && !Util.isIOS()) showAdwall('auto_pop', { autoTrigger: true }, onExit);
  else {
    onExit();
    missAdwall();
  }
}

/** The first screen was there before the package. The start counts for the wall all the same. */
export function missAdwall(): void {
  if (!Util.isIOS()) onceStarted(() => showAdwall('auto_pop', { autoTrigger: true, isTooLate: true }, () => {}));
}

/** Whether it may open by itself at the next start. */
export function isAdwallDue(): boolean {
  return isStarted() ? !Util.isIOS() && Vexo.isAdwallDue() : VexoFeatures.record.isAdwallDue;
}

function showAdwall(source: string, more: Section, onFailure: (reason: unknown) => void): void {
  leaveRoomForNotch();
  const open = (view: navigation.ViewName) => {
    // Whoever has tapped twice is there already, and couldn't go back to where they came from.
    if (isAdwallOpen()) return;
    navigation.replaceAll(ScreenTransition.questScreenRoute('/Adwall', view));
  };
  Vexo.route({
    controller: 'adwall',
    action: 'showAdwall',
    isFlutterApp: true,
    source,
    autoTrigger: false,
    ...more,
    ...answersTo(open, onFailure),
  });
}

function leaveAdwall(): void {
  const { llpScreenRoute, dailyChallengeLandingScreenRoute, collectionScreenRoute, homeScreenRoute, gameScreenRoute } =
    ScreenTransition;
  const ways: Partial<Record<Screen | '', () => navigation.Page>> = {
    '/LandingPageRevamp': llpScreenRoute,
    '/DailyPuzzleLandingScreen': dailyChallengeLandingScreenRoute,
    '/CollectionScreen': collectionScreenRoute,
    '/HomeScreen': homeScreenRoute,
  };
  const way = ways[CustomRouteObserver.lastScreenName.peek()] ?? gameScreenRoute;
  navigation.replaceAll(way());
}
