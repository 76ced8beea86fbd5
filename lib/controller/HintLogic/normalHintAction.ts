import type { ViewKey } from '../../../platform/ViewKey.ts';
import * as GameEconomy from '../../coreQV/supplemental/gamemodel/GameEconomy.ts';
import * as EconomySpecific from '../../gamespecific/EconomySpecific.ts';
import * as TrackUtil from '../../TrackUtil.ts';
import * as CustomToasterController from '../CustomToasterController.ts';
import * as DealsLogic from '../DealsLogic.ts';
import * as FtueController from '../FtueController.ts';
import * as GameController from '../GameController/index.ts';
import * as GameUIController from '../GameUIController/index.ts';
import * as SoundController from '../SoundController.ts';
import { boostedNormalHint, getHintPos, isHintPlaying, nonBoostedNormalHint } from './index.ts';

/** For each answer the boxes of its letters, where revealed letters fly to. */
export type AnswerWordKeys = Readonly<Record<string, readonly ViewKey[]>>;

/** What a puzzle screen lends to a hint. */
export interface HintStage {
  answerWordKeys: AnswerWordKeys;
  openStore(source: string, playsTapSound: boolean): void;
}

/** Reveals a letter, if there is one left and the player can pay for it. The source "notif" gives it to a player who came back. */
export function normalHintAction({ answerWordKeys, openStore }: HintStage, source?: 'notif'): void {
  GameController.setLastGameActionTime();
  if (!GameUIController.normalHintButtonEnabled()) {
    CustomToasterController.showToaster('All the words are revealed!');
    TrackUtil.sendPuzzleTracking('normal_hint_out', 'ooh');
    return;
  }
  if (isHintPlaying.peek()) return;
  const offer = getOffer(source);
  if (!offer) {
    TrackUtil.sendPuzzleTracking('normal_hint_out', 'ooc');
    DealsLogic.checkAndSetDealSeenThroughOOC();
    if (!DealsLogic.checkAndShowDealsPopupThroughOOC()) openStore('ooc_normal_hint', false);
    return;
  }
  const position = getHintPos();
  const isCoreLoop = GameController.isPuzzleEligibleForCoreLoopChanges.peek();
  if (position.p === -1 || (isCoreLoop && position.li === -1)) return;
  offer.pay();
  FtueController.hideFtue(false);
  SoundController.playSound('normal_hint.mp3');
  isHintPlaying.value = true;
  if (offer.isBoosted) boostedNormalHint(offer.kind, answerWordKeys);
  else nonBoostedNormalHint(offer.kind, position);
}

interface Offer {
  /** How the rows name the way in which the hint was paid. */
  kind: string;
  isBoosted: boolean;
  pay(): void;
}

/** How the player would pay for the hint; nothing when he can't. */
function getOffer(source?: 'notif'): Offer | undefined {
  const price = GameController.normalHintCost.peek();
  if (source) return { kind: source, isBoosted: false, pay: () => recordGift(price) };
  const isBoosted = EconomySpecific.isBoosterActive(7);
  if (FtueController.showFtueOnScreen.peek()) {
    const gift = GameController.freeFtueHintsToGrant(1);
    return { kind: 'free_ftue', isBoosted, pay: () => GameEconomy.addSpecialHints(0, gift, 'free_ftue') };
  }
  const reason = isBoosted ? 'boosted_normal_hint' : 'normal_hint';
  if (EconomySpecific.getSpecialHintInventory(1) > 0) {
    return { kind: 'inventory', isBoosted, pay: () => GameEconomy.useSpecialHints(0, reason) };
  }
  const isDiscounted = !isBoosted && EconomySpecific.isDiscountActive(4);
  const cost = isDiscounted ? Math.floor(price / 2) : price;
  if (GameEconomy.cash.peek() < cost) return;
  const pay = () => {
    GameEconomy.useCash(cost, isDiscounted ? 'discount_normal_hint' : reason);
    GameController.updatePuzzleCashSpent(cost);
  };
  return { kind: 'coins', isBoosted, pay };
}

/** The books show the gift as coins that came and went. A full wallet takes none in, so there they go first. */
function recordGift(price: number): void {
  const come = () => GameEconomy.addCash(price, 'normal_hint_notif');
  const go = () => GameEconomy.useCash(price, 'normal_hint_notif');
  for (const move of GameEconomy.cash.peek() < price ? [come, go] : [go, come]) move();
}
