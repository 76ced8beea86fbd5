import * as QVDownloadManager from './core/downloads/QVDownloadManager.ts';
import * as Settings from './core/Settings.ts';
import * as SeasonFrames from './features/collection/SeasonFrames.ts';
import * as StampCollectionController from './features/collection/StampCollectionController/index.ts';
import * as GameContent from './game/GameContent.ts';
import * as GameController from './game/GameController/index.ts';
import * as LLPController from './game/LLPController/index.ts';
import * as LLPCountryData from './game/model/LLPCountryData.ts';
import * as NativeController from './NativeController.ts';

/** Which files may be newer on the servers than in the app. The table of downloads names the functions. */
export function getDownloadManagerConfig(): QVDownloadManager.DownloadConfig {
  return {
    filesToCheck: {
      'ws_content_0.json': 3,
      'ws_content_1.json': 3,
      'countriesInfo.json': 1,
      'dictionary.txt': 2,
      'storeScreen.json': 1,
      'store_data.json': 1,
      'downloader.json': 1,
      'dc_puzzles.json': 4,
      'dc_puzzles_1.json': 4,
      'quotes.json': 4,
      'stamp_collection.json': 1,
      'text_notif_config.json': 1,
      'frames_config.json': 1,
    },
    validSuccessCallBackFunctions: {
      PopulateDictionary: GameContent.loadDictionary,
      LoadMainPuzzleContent: GameContent.loadMainPuzzleContent,
      PopulateCountryInfo: LLPCountryData.loadCountryData,
      ShowCountry: GameController.updateCountryImage,
      ShowStamps: StampCollectionController.showNewPictures,
      ShowFrames: SeasonFrames.showNewPictures,
      HandOverTexts: NativeController.handOverTexts,
    },
    downloadCheckMethods: {
      VersionCheck: QVDownloadManager.versionCheck,
      IsCountryBgReadyToDownload: LLPController.isCountryBGReadyToDownload,
      StampAssetsVersionCheck: StampCollectionController.versionCheck,
      FrameAssetsDownloadCheck: SeasonFrames.frameAssetsDownloadCheck,
    },
    localFilePath: 'assets/configs/downloader.json',
    miscWebUrl: `${Settings.get().contentUrl}/misc_web_server/word_search/`,
  };
}
