import { signal } from '@preact/signals';
import { after } from '../../../../platform/clock.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { bool, int, layout, may, type Section, text } from '../../../../platform/record.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPController from '../../../game/LLPController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as AutoSurfacingController from '../../tutorials/AutoSurfacingController.ts';

/* When the puzzle screen may ask players for stars, and what they gave. */

const saved = layout({
  dailySurfacingCount: may('dsc', int),
  lifetimeSurfacingCount: may('lsc', int),
  lastRatedBuildVersion: may('lrb', text),
  lastRating: may('lrt', int),
  canSurfaceRateUsOnPuzzleScreen: may('csr', bool),
});

/** How often a player may be asked, each day and in all; −1 is without end. */
let dailySurfacingLimit = 1;
let lifetimeSurfacingLimit = 6;
/** The level of a country on which players are asked, from 1. */
let surfacingPuzzlePostCountryComplete = 3;

/** A puzzle was solved, and nothing has come over the next one yet. */
export const canSurfaceRateUsOnPuzzleScreen = signal(false);
export const isRateUsDrawerOpen = signal(false);
/** How often the player was asked, today and in all. */
export const dailySurfacingCount = signal(0);
let lifetimeSurfacingCount = 0;
/** From 1 to 5, 0 before the first, and the build that it was for. */
let lastRating = 0;
let lastRatedBuildVersion = '';

export function saveData(): Section {
  return saved.write({
    dailySurfacingCount: dailySurfacingCount.peek(),
    lifetimeSurfacingCount,
    lastRatedBuildVersion,
    lastRating,
    canSurfaceRateUsOnPuzzleScreen: canSurfaceRateUsOnPuzzleScreen.peek(),
  });
}

export function loadData(section: Section): void {
  const record = saved.read(section);
  ({ lifetimeSurfacingCount, lastRatedBuildVersion, lastRating } = record);
  dailySurfacingCount.value = record.dailySurfacingCount;
  canSurfaceRateUsOnPuzzleScreen.value = record.canSurfaceRateUsOnPuzzleScreen;
}

export function updateRuntimes(): void {
  const [daily, lifetime, level] = QVRuntime.getFields('rus');
  if (daily !== undefined) dailySurfacingLimit = Util.safeInt(daily);
  if (lifetime !== undefined) lifetimeSurfacingLimit = Util.safeInt(lifetime);
  if (level !== undefined) surfacingPuzzlePostCountryComplete = Util.safeInt(level);
}

export function shouldAutoSurfaceRateUs(): boolean {
  const obstacle = findObstacle();
  Log.d(`ratedb: ${obstacle ?? 'can show rate us'}`);
  return obstacle === undefined;
}

/** Why the player isn't asked now. */
function findObstacle(): string | undefined {
  const level = GameController.levelsCompletedInCurrentCountry.peek() + 1;
  const today = dailySurfacingCount.peek();
  if (!canSurfaceRateUsOnPuzzleScreen.peek()) return 'not first time puzzle screen visit';
  if (GameController.puzzleData.currentPuzzle === GameController.puzzleAtSessionStart.peek()) {
    return "can't show because fist puzzle of the session";
  }
  if (LLPController.getCurrentLevelCountry() <= 3) return 'not enought countries completed';
  if (!GameController.isGameScreen.peek()) return 'not game screen';
  if (lastRating === 5) return 'already 5 star rated';
  if (lastRating !== 0 && lastRatedBuildVersion === Util.buildVersionCode) {
    return `already rated on this build ${lastRating} ${lastRatedBuildVersion}`;
  }
  if (today >= dailySurfacingLimit) return `daily surfacing limit reached ${today} ${dailySurfacingLimit}`;
  if (lifetimeSurfacingLimit !== -1 && lifetimeSurfacingCount >= lifetimeSurfacingLimit) {
    return `lifetime surfacing limit reached ${lifetimeSurfacingCount} ${lifetimeSurfacingLimit}`;
  }
  if (level !== surfacingPuzzlePostCountryComplete) {
    return `haven't reached surfacingPuzzlePostCountryComplete ${level} ${surfacingPuzzlePostCountryComplete}`;
  }
}

/** The puzzle screen asks by itself. */
export function showRateUs(): void {
  dailySurfacingCount.value++;
  lifetimeSurfacingCount++;
  GameController.saveData();
  TrackUtil.sendProgressTracking('dialog', 'rate_us', 'view', '', 'puzzle');
  openRateUs('puzzle');
}

/** Asks the player for stars, once whatever is open has gone. Who has gone on to something else isn't followed. */
export function openRateUs(source: string): void {
  const screen = CustomRouteObserver.screenName.peek();
  after(500, async () => {
    if (CustomRouteObserver.screenName.peek() !== screen || BasePopup.getIsAnyPopupOpen()) return;
    isRateUsDrawerOpen.value = true;
    await navigation.showSheet({ view: 'RateUs', props: { source } }).closed;
    isRateUsDrawerOpen.value = false;
    GameAds.checkToShowBannerAds(CustomRouteObserver.screenName.peek());
    AutoSurfacingController.checkAndAutoSurface({ forceSurfaceBetweenPuzzle: true });
  });
}

/** The player has given stars. */
export async function updateRatingAndBuild(rating: number): Promise<void> {
  lastRating = rating;
  lastRatedBuildVersion = await Util.getBuildVersion();
  GameController.saveData();
}
