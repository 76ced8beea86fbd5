import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as EconomySpecific from '../../../game/EconomySpecific.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import * as PuzzleSteps from '../../tutorials/PuzzleSteps.ts';
import type { HintStage } from './actions.ts';
import { type Hint, wind } from './hints.ts';

/** How the player gets a hint. */
export interface Offer {
  /** As the rows name it. */
  kind: 'notif' | 'free_ftue' | 'inventory' | 'auto_applied' | 'coins';
  isBoosted: boolean;
  pay(): void;
}

/** The first way that is open: a tutorial's gift, a booster, a hint in stock, coins. Nothing when there is none. */
export function getOffer(hint: Hint, { puzzle, isMain }: HintStage): Offer | undefined {
  const { kind, name } = hint;
  const isBoosted = isBoostedNow(hint);
  if (FtueController.showFtueOnScreen.peek() || hint.isFirst()) {
    const pay = () => {
      GameEconomy.addSpecialHints(kind, PuzzleSteps.freeFtueHintsToGrant(kind), 'free_ftue');
      hint.markTried();
    };
    return { kind: 'free_ftue', isBoosted, pay };
  }
  const isInStock = EconomySpecific.getSpecialHintInventory(kind) > 0;
  if (isBoosted && hint === wind) {
    const pay = () => EconomySpecific.sendCustomCashSpendTracking();
    const unstocked = isMain ? 'auto_applied' : 'coins';
    return { kind: isInStock ? 'inventory' : unstocked, isBoosted, pay };
  }
  const reason = isBoosted ? `boosted_${name}` : name;
  if (isInStock) return { kind: 'inventory', isBoosted, pay: () => GameEconomy.useSpecialHints(kind, reason) };
  const cost = costOf(hint);
  if (GameEconomy.cash.peek() < cost) return;
  const pay = () => {
    GameEconomy.useCash(cost, isDiscounted(hint) ? `discount_${name}` : reason);
    puzzle.updatePuzzleCashSpent(cost);
  };
  return { kind: 'coins', isBoosted, pay };
}

/** In coins, as the player pays them now. */
export function costOf(hint: Hint): number {
  return isDiscounted(hint) ? Math.floor(hint.getCost() / 2) : hint.getCost();
}

function isDiscounted(hint: Hint): boolean {
  return !isBoostedNow(hint) && EconomySpecific.isDiscountActive(hint.kind);
}

function isBoostedNow({ booster }: Hint): boolean {
  return booster !== undefined && EconomySpecific.isBoosterActive(booster);
}

/** For a player who has come back. The books show the gift as coins that came and went. */
export function getGreeting(hint: Hint): Offer {
  const pay = () => GameEconomy.passCash(hint.getCost(), `${hint.name}_notif`);
  return { kind: 'notif', isBoosted: false, pay };
}
