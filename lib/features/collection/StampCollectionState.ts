import { afterFrame } from '../../../platform/clock.ts';
import { ScrollController } from '../../../platform/lists/ScrollController.ts';
import { Owner } from '../../../platform/Owner.ts';
import * as QVDownloadManager from '../../core/downloads/QVDownloadManager.ts';
import * as Positioning from '../../core/Positioning.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as LLPController from '../../game/LLPController/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as CustomToasterController from '../../widgets/CustomToasterController.ts';
import * as StampCollectionController from './StampCollectionController/index.ts';

/** In units of the design's height: a set that is open with the space above it, and one that is locked. */
const CARD = 660;
const BAR = 192;
/** Below the first set, for the way back to the game. */
const FOOT = 1100;

/** One for each visit, by turns. */
const lines = [
  'Play, explore and collect all the stamps!',
  'Tap on the stamps to learn interesting facts!',
  'Collect a stamp on completing the country tour!',
];

/** One look at the stamps. */
export class StampCollectionState extends Owner {
  readonly line = lines[StampCollectionController.takeCopyIndex()];
  /** The set that has just been completed; empty when there is none. */
  readonly newSet = StampCollectionController.getLastCompletedSetNameForToaster();
  readonly scroll;

  constructor() {
    super();
    const sets = StampCollectionController.getSetNames();
    const newest = this.newSet ? sets.indexOf(this.newSet) : sets.findLastIndex(StampCollectionController.isActiveSet);
    const below = newest === -1 ? sets.length - 1 : newest;
    this.scroll = new ScrollController(Positioning.getDefaultHeightDim(below * CARD));
    this.own(() => this.scroll.dispose());
    this.scroll.onMoved((towards) => {
      track(`scroll_${towards === 'begin' ? 'down' : 'up'}`);
      QVDownloadManager.checkAndDownloadFiles();
    });
    this.own(afterFrame(() => this.greet()));
  }

  private greet(): void {
    if (this.newSet) {
      const text = `You have completed the ${this.newSet} set! Keep playing to collect more!`;
      // Above what is written in the dusk.
      CustomToasterController.showToaster(text, { yOffset: Positioning.getDefaultHeightDim(-140) });
    }
    StampCollectionController.markStampScreenVisited();
    // The stamps that are in view now would stay grey for up to a minute.
    QVDownloadManager.checkAndDownloadFiles();
  }
}

/** Of a set in the list, in pixels. Above the last one there may be a word. */
export function rowLength(index: number): number {
  const setName = StampCollectionController.getSetNames()[index];
  const length = setName === undefined ? 135 : isSetLocked(setName) ? BAR : CARD;
  return Positioning.getDefaultHeightDim(index === 0 ? length + FOOT : length);
}

/** The player hasn't come to its first country. */
export function isSetLocked(setName: string): boolean {
  return GameController.puzzleData.currentPuzzle < getFirstLevel(setName);
}

export function getFirstLevel(setName: string): number {
  const [first = ''] = StampCollectionController.getCountryCodesForStamps(setName);
  return StampCollectionController.getStampData(first).firstLevel;
}

/** How far it is to the current country's stamp, for whatever that is called. */
export function tellWay(stamp: string): string {
  const levels = LLPController.getCurrentCountryTotalLevels() - LLPController.getLevelsCompletedInCurrentCountry();
  return `Play ${levels} more ${levels > 1 ? 'levels' : 'level'} to collect ${stamp}!`;
}

export function track(family: string, genus?: string): void {
  TrackUtil.sendDialogTracking('stamps', family, genus);
}
