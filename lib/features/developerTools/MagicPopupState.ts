import * as AdMonetization from '../../../taviq/AdMonetization.ts';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as GameSync from '../../core/GameSync/index.ts';
import * as Analytics from '../../core/tracking/Analytics.ts';
import * as Util from '../../core/Util/index.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as GameContent from '../../game/GameContent.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as GameUtil from '../../game/GameUtil/index.ts';
import * as SoundController from '../../game/SoundController.ts';
import * as GameScreen from '../puzzle/gameScreen/GameScreen.ts';
import * as FtueController from '../tutorials/FtueController.ts';

/** Each closes the popup. */
export const actions: Readonly<Record<string, () => void>> = {
  'Force Sync Game': () => GameSync.syncToServer(true),
  'Force Sync Runtime': () => QVRuntime.fetchFromServer(),
  Mediation: () => void AdMonetization.route({ action: 'flutterGameCall', method: 'showMediationDebugger' }),
  sendTestNotif: () => Util.isAndroid() && GameUtil.makeGameSpecificNativeCall('sendTestNotif'),
  'Force Crash': () => Analytics.testCrash(),
  'Content 0': () => ExperimentManager.assignExperiment('0'),
  'Content 1': () => ExperimentManager.assignExperiment('1'),
};

export function setCoins(text: string): void {
  GameEconomy.cash.value = Util.safeInt(text);
}

export function goToPuzzle(text: string): void {
  const puzzle = Util.safeInt(text);
  if (puzzle < 1 || puzzle >= GameContent.puzzleContent.size) return;
  GameController.puzzleData.currentPuzzle = puzzle;
  GameController.puzzleData.progressToRestore = false;
  GameController.updateCurrentPuzzleMeta();
  GameScreen.gameScreenState.peek()?.initPuzzle();
  FtueController.hideFtue(true);
}

export function setMusicLevel(level: number): void {
  SoundController.bgMusicSoundLevel.value = level;
  SoundController.muteBgMusic();
  SoundController.playMusic(CustomRouteObserver.screenName.peek());
}

export function setSoundsLevel(level: number): void {
  SoundController.otherSoundsLevel.value = level;
}
