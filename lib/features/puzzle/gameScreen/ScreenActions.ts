import * as navigation from '../../../../platform/navigation/index.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as GameAds from '../../adverts/GameAds/index.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import * as DealsLogic from '../../store/DealsLogic/index.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as GameScreen from './GameScreen.ts';

/* Where the buttons of the main puzzle's screen lead; the day's shares some of them. */

type Way = 'puzzle' | 'daily_challenge' | 'ooc_normal_hint' | 'ooc_burst_hint';

/** Opens the store: for a look, or because the coins don't suffice for a hint. */
export function storeScreenAction(source: Way): void {
  if (GameScreen.isOutroShown() || FtueController.showFtueOnScreen.peek()) return;
  if (!source.startsWith('ooc')) SoundController.playSound('button_tap.mp3');
  GameController.setLastGameActionTime();
  const deal = DealsLogic.activeDealType.peek() ? 'Y' : 'N';
  TrackUtil.sendPuzzleTracking('store', String(GameEconomy.cash.peek()), '0_0_0', deal);
  navigation.push(ScreenTransition.storeScreenRoute(source));
}

export function questCenterAction(): void {
  TrackUtil.sendPuzzleTracking('quest_center', VexoFeatures.getShowDotNotif() ? 'jewel_notif' : '');
  VexoFeatures.isOpenedFromDailyChallenge.value = GameUIController.isDailyChallengeScreen();
  VexoFeatures.showQuestCenter();
}

export function openDailyChallenge(): void {
  FtueController.hideFtue(false);
  const isActive = DailyChallengeController.isDailyChallengeButtonActive();
  const reason = DailyChallengeController.isUserOnEOCOfDailyChallenge() ? 'eoc' : 'dc_complete';
  TrackUtil.sendPuzzleTracking(
    'daily_challenge',
    badgeOfDailyChallenge(),
    isActive ? 'N' : 'Y',
    isActive ? '' : reason,
  );
  DailyChallengeController.openDailyChallenge({ viaLoading: true });
}

function badgeOfDailyChallenge(): string {
  if (DailyChallengeController.getShowNewTag()) return 'new_tag';
  return DailyChallengeController.getShowDotNotif() ? 'jewel_notif' : '';
}

/** Coins for a video. */
export function w2e(): void {
  GameAds.checkAndShowVideoAd('w2e', 'click', true);
}

/** For developers: the puzzle counts as solved, in no time. */
export function forcePuzzleComplete(): void {
  const { foundWords } = GameController.puzzleData;
  for (const word of GameController.answerWords.peek()) foundWords[word] ??= '1';
  GameController.resetHintData();
  GameController.resetPuzzleTime();
  GameScreen.gameScreenState.peek()?.completion.begin();
}
