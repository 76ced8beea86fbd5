import { signal } from '@preact/signals';
import { bool, int, layout, listOf, may, must, type Section, text } from '../../../platform/record.ts';
import { type Claim, writeClaims } from '../../../wire/claims.ts';
import * as GameSync from '../GameSync/index.ts';
import * as Util from '../Util/index.ts';
import { boostHintTimer, followClock, specialHintDiscountTime } from './hintTimers.ts';

/*
 * The player's wallet. Coins and hints come and go here and nowhere else; the servers are told what has changed, not
 * how much there is, so that several devices can share an account.
 *
 * Each change is saved when the running step has ended. Whatever is granted is noted as granted in the same step: then
 * it is granted once, whenever the game is killed.
 */

/** Lists of counts have this order: here, in files, and on their way to the servers. */
export const hintKinds = ['normal', 'wind', 'burst'] as const;
export type HintKind = (typeof hintKinds)[number];

/** What was paid for with money. */
export interface Purchase {
  /** The product, and the order by which the store knows this purchase. */
  pid: string;
  oid: string;
  dollarValue: string;
}

interface EconomyConfig {
  /** Coins for logging in with the social network. */
  fbConnectReward(): number;
  sendEconomyTracking(source: string, amount: number, purchase?: Purchase): void;
  sendSpecialHintsEconomyTracking(kind: HintKind, change: number, source: string, details?: HintDetails): void;
  useCashGameCallback(): void;
  /** Answers whether the game is really kept. */
  saveDataCall(): Promise<boolean>;
}

export interface HintDetails {
  purchase?: Purchase;
  isDiscount?: boolean;
  isBoosted?: boolean;
}

/** What the servers don't know yet. */
interface Changes {
  cashIncrement: number;
  cashDecrement: number;
  specialHints: number[];
  /** What some of the coins were paid for, as `wire/claims.ts` writes them: each behind a ";". */
  claims: string;
}

const none = (): Changes => ({ cashIncrement: 0, cashDecrement: 0, specialHints: [0, 0, 0], claims: '' });

export const cash = signal(0);
/** No grant may lead to more, except what was paid for with money. */
const maxCashAllowed = 99_999;
export const specialHints = signal<readonly number[]>([0, 0, 0]);
/** The reward for the social network's login was granted to this account. */
export const collectedFbConnectCash = signal(false);

/** Since the servers last took in the wallet's changes. */
let pending = none();
/** Since the request left that isn't settled yet: it doesn't carry these changes. */
let meanwhile = none();

export let config: EconomyConfig | undefined;

export function init(given: EconomyConfig): void {
  config ??= given;
}

/** Grants coins. When the wallet would get too full, it takes none of them, and says so. Answers whether it has. */
export function addCash(amount: number, source: string, purchase?: Purchase): boolean {
  if (amount <= 0) return false;
  const isTaken = purchase !== undefined || hasRoomFor(amount);
  if (isTaken) moveCash(amount, source, purchase);
  else Util.showToastMiddleShort();
  return isTaken;
}

/** The same for what another device could pay, too. Whichever do, the servers book it once in each round. */
export function payClaim(claim: Claim, source: string): boolean {
  if (!addCash(claim.coins, source)) return false;
  unsent().claims += `;${writeClaims([claim])}`;
  return true;
}

/** A guest has come to an older account. What they have won until then counts there, also where that has won the same. */
export function forgetClaims(): void {
  pending.claims = '';
  meanwhile.claims = '';
}

export function hasRoomFor(amount: number): boolean {
  return cash.peek() + amount <= maxCashAllowed;
}

/** Spends coins. The caller has made sure that they are there. */
export function useCash(amount: number, source: string): void {
  if (amount <= 0) return;
  moveCash(-amount, source);
  config?.useCashGameCallback();
}

/** Coins that come and go at once, as when a hint is a gift: the books show both, and the wallet needs no room. */
export function passCash(amount: number, source: string): void {
  moveCash(amount, source);
  moveCash(-amount, source);
}

function moveCash(amount: number, source: string, purchase?: Purchase): void {
  cash.value += amount;
  if (amount > 0) unsent().cashIncrement += amount;
  else unsent().cashDecrement -= amount;
  config?.sendEconomyTracking(source, amount, purchase);
  config?.saveDataCall();
}

export function addSpecialHints(kind: HintKind, count: number, source: string, purchase?: Purchase): void {
  if (count > 0) moveHints(kind, count, source, purchase);
}

/** Uses one of the hints that the player has. */
export function useSpecialHints(kind: HintKind, source: string): void {
  moveHints(kind, -1, source);
}

function moveHints(kind: HintKind, change: number, source: string, purchase?: Purchase): void {
  specialHints.value = plus(specialHints.peek(), kind, change);
  unsent().specialHints = plus(unsent().specialHints, kind, change);
  config?.sendSpecialHintsEconomyTracking(kind, change, source, { purchase });
  config?.saveDataCall();
}

const plus = (counts: readonly number[], kind: HintKind, change: number) =>
  counts.map((count, i) => (hintKinds[i] === kind ? count + change : count));

const unsent = () => (GameSync.request ? meanwhile : pending);

// What the servers say.

/** Grants the reward for the social network's login, once. It waits until the wallet has room. */
export function grantFbConnectCash(): void {
  if (collectedFbConnectCash.peek() || !config) return;
  const reward = config.fbConnectReward();
  if (!hasRoomFor(reward)) return;
  collectedFbConnectCash.value = true;
  payClaim({ quest: 'fb_connect', round: 0, length: 1, coins: reward }, 'fb_connect');
  Util.showToast(`Congratulations! ${reward} coins have been added`);
  // Before the account's other devices ask for it too.
  GameSync.syncToServer(true);
}

/**
 * The servers have taken in what was pending, and say how much there is now. A count below 0 says nothing, and the
 * player's own stays.
 */
export function updateWallet(serverCash: number, serverHints: readonly number[]): void {
  const total = (count: number, serverCount: number, change: number) =>
    serverCount < 0 ? count : Math.max(0, serverCount + change);
  const { cashIncrement, cashDecrement, specialHints: changes } = meanwhile;
  cash.value = total(cash.peek(), serverCash, cashIncrement - cashDecrement);
  specialHints.value = specialHints.peek().map((count, i) => total(count, serverHints[i] ?? -1, changes[i] ?? 0));
  pending = meanwhile;
  meanwhile = none();
}

/** The servers have nothing of the player's any more: all of it has just come. Answers whether that is kept. */
export async function tellAll(): Promise<boolean> {
  pending = { ...pending, cashIncrement: cash.peek(), cashDecrement: 0, specialHints: [...specialHints.peek()] };
  return config?.saveDataCall() ?? false;
}

/** The servers have taken in nothing: the next request carries it all. */
export function transferTempChanges(): void {
  pending = {
    cashIncrement: pending.cashIncrement + meanwhile.cashIncrement,
    cashDecrement: pending.cashDecrement + meanwhile.cashDecrement,
    specialHints: pending.specialHints.map((change, i) => change + (meanwhile.specialHints[i] ?? 0)),
    claims: pending.claims + meanwhile.claims,
  };
  meanwhile = none();
}

/** What a request tells the servers. */
export function getEconomyObj(): Section {
  const { cashIncrement, cashDecrement, specialHints, claims } = pending;
  const [nhc, whc, bhc] = specialHints.map(String);
  const coins = { ci: `${cashIncrement}`, cd: `${cashDecrement}`, qcl: claims };
  return { ...coins, fc: collectedFbConnectCash.peek(), nhc, whc, bhc };
}

/** What the servers had when the game last heard from them: coins, then hints. */
export function getHeardWallet(): string {
  const { cashIncrement, cashDecrement, specialHints: changes } = pending;
  const hints = specialHints.peek().map((count, i) => count - (changes[i] ?? 0));
  return [cash.peek() - cashIncrement + cashDecrement, ...hints].join(':');
}

/** What a request tells them when they know of all changes. */
export const noChanges: Readonly<Section> = { ci: '0', cd: '0', qcl: '', nhc: '0', whc: '0', bhc: '0' };

export function getEconomyChanges(): boolean {
  const { cashIncrement, cashDecrement, specialHints } = pending;
  return [cashIncrement, cashDecrement, ...specialHints].some(Boolean);
}

/** For finding out where coins have gone. */
export function getCashIncrementInfo(): string {
  return [cash.peek(), pending.cashIncrement, meanwhile.cashIncrement].join(':');
}

export function getCashDecrementInfo(): string {
  return [pending.cashDecrement, meanwhile.cashDecrement].join(':');
}

// What is saved.

const counts = listOf(int);
const wallet = layout({
  cash: must('cash', int),
  cashIncrement: must('cashIncrement', int),
  cashDecrement: must('cashDecrement', int),
  tempCashIncrement: must('tempCashIncrement', int),
  tempCashDecrement: must('tempCashDecrement', int),
  collectedFbConnectCash: must('collectedFbConnectCash', bool),
  specialHints: must('specialHints', counts),
  specialHintChange: must('specialHintChange', counts),
  specialHintTempChange: must('specialHintTempChange', counts),
  specialHintDiscountTime: must('specialHintDiscountTime', counts),
  /** Follows from the time; older versions read it. */
  specialHintDiscountPercentage: must('specialHintDiscountPercentage', counts),
  boostHintTimer: must('boostHintTimer', counts),
  claims: may('claims', text),
  tempClaims: may('tempClaims', text),
  /** In unix seconds. */
  savedAt: may('savedAt', int),
});

export function saveData(): Section {
  return wallet.write({
    cash: cash.peek(),
    cashIncrement: pending.cashIncrement,
    cashDecrement: pending.cashDecrement,
    tempCashIncrement: meanwhile.cashIncrement,
    tempCashDecrement: meanwhile.cashDecrement,
    collectedFbConnectCash: collectedFbConnectCash.peek(),
    specialHints: [...specialHints.peek()],
    specialHintChange: pending.specialHints,
    specialHintTempChange: meanwhile.specialHints,
    specialHintDiscountTime: [...specialHintDiscountTime.peek()],
    specialHintDiscountPercentage: specialHintDiscountTime.peek().map((end) => (end > 0 ? 50 : 0)),
    boostHintTimer: [...boostHintTimer.peek()],
    claims: pending.claims,
    tempClaims: meanwhile.claims,
    savedAt: Util.getCurrentTimestamp(),
  });
}

/** What the section lacks stays as it is. */
export function loadData(section: Section): void {
  const saved = wallet.read({ ...saveData(), ...section });
  cash.value = saved.cash;
  collectedFbConnectCash.value = saved.collectedFbConnectCash;
  specialHints.value = saved.specialHints;
  specialHintDiscountTime.value = saved.specialHintDiscountTime;
  boostHintTimer.value = saved.boostHintTimer;
  followClock(saved.savedAt);
  pending = {
    cashIncrement: saved.cashIncrement,
    cashDecrement: saved.cashDecrement,
    specialHints: saved.specialHintChange,
    claims: saved.claims,
  };
  meanwhile = {
    cashIncrement: saved.tempCashIncrement,
    cashDecrement: saved.tempCashDecrement,
    specialHints: saved.specialHintTempChange,
    claims: saved.tempClaims,
  };
}
