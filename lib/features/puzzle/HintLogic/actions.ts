import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as CustomToasterController from '../../../widgets/CustomToasterController.ts';
import * as DealsLogic from '../../store/DealsLogic/index.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as ScreenActions from '../gameScreen/ScreenActions.ts';
import type { HintedLetter, HintedPuzzle } from './HintedPuzzle.ts';
import * as hints from './hints.ts';
import { getGreeting, getOffer, type Offer } from './offers.ts';

/** A hint that comes alone, one that a booster has doubled, and one that shows several letters at once. */
export type Rhythm = 'normal' | 'boosted' | 'burst';

/** Where a puzzle's hints are seen. */
export interface HintStage {
  readonly puzzle: HintedPuzzle;
  /** The main puzzle, or the day's: the rows tell them apart. */
  readonly isMain: boolean;
  /** One hint at a time. */
  isPlaying(): boolean;
  /** The puzzle's record has changed, and with it prices and stock. */
  refresh(): void;
  showLetters(letters: readonly HintedLetter[], rhythm: Rhythm): void;
  /** The cells of the letters that fly away, and of those that only fade. */
  blowAway(flying: readonly number[], fading: readonly number[]): void;
}

/** Shows a letter, if there is one left and the player can pay for it. The source "notif" greets a returning player. */
export function normalHintAction(stage: HintStage, source?: 'notif'): void {
  const offer = begin(hints.normal, stage, source);
  if (!offer) return;
  const { isBoosted } = offer;
  const plain = stage.isMain ? 'no' : '';
  const letters = show(isBoosted ? 2 : 1, hints.normal, offer, stage, isBoosted ? 'yes' : plain);
  if (letters.length > 0) stage.showLetters(letters, isBoosted ? 'boosted' : 'normal');
}

export function burstHintAction(stage: HintStage): void {
  const offer = begin(hints.burst, stage);
  if (!offer) return;
  const letters = show(3, hints.burst, offer, stage);
  if (letters.length > 0) stage.showLetters(letters, 'burst');
}

/** Each of a puzzle's wind hints takes its share of the letters that belong to no answer; some take all at once. */
export function windHintAction(stage: HintStage): void {
  const offer = begin(hints.wind, stage);
  if (!offer) return;
  const { puzzle } = stage;
  const { totalWindHintsAvailable: total, windHintsUsed: used, windHintDummyLetterPos: gone } = puzzle.record;
  const rest = Util.shuffled(puzzle.getDummies().filter((cell) => !gone.includes(cell)));
  if (rest.length === 0) return;
  const flying = rest.splice(0, Math.ceil(rest.length / (total - used)));
  const isAll = GameController.isInWindHintOptsVariant() || offer.isBoosted;
  const [letters, hintsInPuzzle] = isAll ? [flying.length + rest.length, 1] : [flying.length, total];
  TrackUtil.sendPuzzleTracking('wind_hint', String(letters), `${hintsInPuzzle}_${used + 1}`, offer.kind);
  puzzle.incWindHintUsed(isAll);
  const fading = isAll ? rest : [];
  gone.push(...flying, ...fading);
  settle(hints.wind, offer, stage);
  stage.blowAway(flying, fading);
}

/** How the player gets the hint. If there is no way, the game says why, or offers coins. */
function begin(hint: hints.Hint, stage: HintStage, source?: 'notif'): Offer | undefined {
  GameController.setLastGameActionTime();
  if (!hint.isEnabled()) {
    CustomToasterController.showToaster(hint.usedUp);
    TrackUtil.sendPuzzleTracking(`${hint.name}_out`, 'ooh');
    return;
  }
  if (stage.isPlaying()) return;
  const offer = source ? getGreeting(hint) : getOffer(hint, stage);
  if (offer) return offer;
  TrackUtil.sendPuzzleTracking(`${hint.name}_out`, 'ooc');
  DealsLogic.checkAndSetDealSeenThroughOOC();
  if (!DealsLogic.checkAndShowDealsPopupThroughOOC()) ScreenActions.storeScreenAction(hint.storeSource);
}

/** Notes up to so many letters as shown. Without any, nothing is paid. */
function show(most: number, hint: hints.Hint, offer: Offer, stage: HintStage, genus = ''): HintedLetter[] {
  const letters = Array.from({ length: most }, () => stage.puzzle.showNextLetter()).filter(
    (shown) => shown !== undefined,
  );
  if (letters.length === 0) return [];
  const isLetterByLetter = letters.some(({ letter }) => letter !== undefined);
  const names = letters.map(({ word, letter }) => (isLetterByLetter ? `${word}_${letter}` : word));
  const isOnGrid = GameController.showHintOnPuzzleGrid.peek() ? 'Y' : 'N';
  const kind = isLetterByLetter ? `${offer.kind}_${isOnGrid}` : offer.kind;
  TrackUtil.sendPuzzleTracking(hint.name, names.join('_'), genus, kind);
  settle(hint, offer, stage);
  return letters;
}

/** What the hint has shown and what it has cost are saved together, before anything moves. */
function settle(hint: hints.Hint, offer: Offer, stage: HintStage): void {
  offer.pay();
  FtueController.hideFtue(false);
  SoundController.playSound(hint.sound);
  GameController.saveData();
  stage.refresh();
}
