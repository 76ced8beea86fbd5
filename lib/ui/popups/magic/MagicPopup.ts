import * as AdMonetization from '../../../../taviq/AdMonetization.ts';
import * as CustomRouteObserver from '../../../CustomRouteObserver.ts';
import * as FtueController from '../../../controller/FtueController.ts';
import * as GameContent from '../../../controller/GameContent.ts';
import * as GameController from '../../../controller/GameController/index.ts';
import * as SoundController from '../../../controller/SoundController.ts';
import * as ExperimentManager from '../../../coreQV/supplemental/ExperimentManager.ts';
import * as GameEconomy from '../../../coreQV/supplemental/gamemodel/GameEconomy/index.ts';
import * as GameSync from '../../../coreQV/supplemental/gamemodel/GameSync/index.ts';
import * as Settings from '../../../coreQV/supplemental/Settings.ts';
import * as Analytics from '../../../coreQV/supplemental/standalone/Analytics.ts';
import * as QVRuntime from '../../../coreQV/supplemental/standalone/QVRuntime.ts';
import * as Util from '../../../coreQV/supplemental/Util/index.ts';
import * as GameUtil from '../../../GameUtil/index.ts';
import * as GameScreen from '../../screens/gameScreen/GameScreen.ts';
import * as BasePopup from '../BasePopup.ts';

/** For developers and testers: the game that players get doesn't open it. */
export function show(completePuzzle: () => void): void {
  if (!Settings.get().isDeveloperToolsOn) return;
  let isCompleted = false;
  const completeOnce = () => {
    if (!isCompleted) completePuzzle();
    isCompleted = true;
  };
  BasePopup.show({ name: 'MAGIC_POPUP', view: 'MagicPopup', props: { completePuzzle: completeOnce } });
}

/** Each closes the popup. */
export const actions: Readonly<Record<string, () => void>> = {
  'Force Sync Game': () => GameSync.syncToServer(true),
  'Force Sync Runtime': () => QVRuntime.fetchFromServer(),
  Mediation: () => void AdMonetization.route({ action: 'flutterGameCall', method: 'showMediationDebugger' }),
  sendTestNotif: () => GameUtil.sendTestNotif(),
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
