import { signal } from '@preact/signals';
import { bool, int, layout, may, type Section, text } from '../../../../platform/record.ts';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import type { Pack } from '../catalogue.ts';
import * as DealPopup from '../DealPopup.ts';
import * as StoreLogic from '../StoreLogic.ts';
import { beginCooldown, endCooldown } from './popups.ts';
import { settings } from './settings.ts';

const types = ['ld', 'rd'] as const;
export type DealType = (typeof types)[number];

const kind = (isActive: string, expiresAt: string, packIndex: string, packKey: string) =>
  layout({
    isActive: may(isActive, bool),
    /** In unix seconds, like all times here. */
    expiresAt: may(expiresAt, int),
    /** Position of the last pack in the rotation; −1 before the first. */
    packIndex: may(packIndex, int, -1),
    packKey: may(packKey, text),
  });
const kinds = { ld: kind('la', 'et', 'li', 'cl'), rd: kind('ra', 'rx', 'ri', 'cr') };
const shared = layout({
  isDealSeenForToday: may('st', bool),
  popupShownCountForTheDay: may('pc', int),
  lastPopupShownTimestamp: may('lt', int),
  /** When the last deal began. */
  lastDealShownTimestamp: may('dst', int),
  isLastLightningDealPurchasedByPayer: may('lp', bool),
});

const deals = { ld: kinds.ld.empty(), rd: kinds.rd.empty() };
/** The game is open on this day. */
let hasDayBegun = false;
export const state = shared.empty();
/** Empty if none is running. */
export const activeDealType = signal<DealType | ''>('');

export function saveData(): Section {
  const active = activeDealType.peek();
  const parts = types.map((type) => kinds[type].write({ ...deals[type], isActive: type === active }));
  return Object.assign(shared.write(state), ...parts);
}

export function loadData(section: Section): void {
  Object.assign(state, shared.read(section));
  for (const type of types) deals[type] = kinds[type].read(section);
  activeDealType.value = types.find((type) => deals[type].isActive) ?? '';
}

/** Called at every start of the game, and on a new day. */
export function init(isNewDay: boolean): void {
  state.lastDealShownTimestamp ||= Util.getCurrentTimestamp();
  handleRouteChange();
  StoreLogic.updateRuntimes();
  // A deal that runs past midnight still counts for the day before.
  if (isNewDay && !activeDealType.peek()) {
    Object.assign(state, { isDealSeenForToday: false, popupShownCountForTheDay: 0, lastPopupShownTimestamp: 0 });
  }
  hasDayBegun = true;
  goOnWithDay();
}

/** Offers the day's deal, if there is one. The catalogue may come later than the day, and calls it then. */
export function goOnWithDay(): void {
  if (!hasDayBegun) return;
  checkAndStartLightningDeal();
  checkAndStartReactivationDeal();
  const type = activeDealType.peek();
  if (type) beginCooldown(settings[`${type}PuzzlesToClear`]);
}

/** Also called whenever coins are spent. */
export function checkAndStartLightningDeal(): void {
  const obstacle = findObstacle('ld');
  Log.d(`lddb: ${obstacle ? `not starting ld ${obstacle}` : 'starting ld'}`);
  if (!obstacle) start('ld');
}

function checkAndStartReactivationDeal(): void {
  const obstacle = findObstacle('rd');
  Log.d(`rddb: ${obstacle ? `not starting rd because ${obstacle}` : 'starting rd'}`);
  if (!obstacle) start('rd');
}

/** Why no deal may start now, as the log says it. */
function findObstacle(type: DealType): string | undefined {
  const lastOffer = Math.max(state.lastDealShownTimestamp, StoreLogic.record.lastPurchaseTimestamp);
  const isRested = Util.getCurrentTimestamp() - lastOffer >= settings.rdCooldown * 3600;
  const isShortOfCoins = GameEconomy.cash.peek() < settings.coinThreshold;
  const isFarEnough = GameController.puzzleData.currentPuzzle >= settings.eligibilityPuzzle;
  const conditions = [
    { isMet: canShow(type), ld: 'because user not eligble', rd: 'user not eligble' },
    { isMet: StoreLogic.catalogue.peek() !== undefined, ld: 'because nothing is known', rd: 'nothing is known' },
    { isMet: !activeDealType.peek(), ld: 'or rd already active', rd: 'deal already active' },
    { isMet: isFarEnough, ld: 'because puzzle eligibility not met', rd: 'puzzle eligibility not met' },
    { isMet: isShortOfCoins === (type === 'ld'), ld: 'because cash eligibility not met', rd: 'cash condition not met' },
    {
      isMet: type === 'ld' ? !state.isDealSeenForToday : isRested,
      ld: 'because already seen for today',
      rd: 'in purchase cooldown',
    },
  ];
  return conditions.find(({ isMet }) => !isMet)?.[type];
}

const canShow = (type: DealType) => StoreLogic.hasBundles() && settings[`${type}Switch`] === 1;

function start(type: DealType): void {
  const now = Util.getCurrentTimestamp();
  const packKey = turnTo(type);
  const minutes = StoreLogic.getPackgeInfo(packKey)?.duration ?? 0;
  Object.assign(deals[type], { packKey, expiresAt: now + minutes * 60 });
  Object.assign(state, { isDealSeenForToday: true, lastDealShownTimestamp: now });
  activeDealType.value = type;
  handleRouteChange();
  GameController.saveData();
}

/** Moves on in the rotation, and answers the pack's key. A lightning deal that a payer has bought is offered again. */
function turnTo(type: DealType): string {
  const { isPayer } = GameController.puzzleData;
  const keys = { ld: isPayer ? ['ld6', 'ld5', 'ld4'] : ['ld1', 'ld2', 'ld3'], rd: ['rd2', 'rd1'] }[type];
  const last = deals[type].packIndex in keys ? deals[type].packIndex : -1;
  const isAgain = type === 'ld' && isPayer && state.isLastLightningDealPurchasedByPayer && last >= 0;
  if (isAgain) state.isLastLightningDealPurchasedByPayer = false;
  deals[type].packIndex = isAgain ? last : (last + 1) % keys.length;
  return keys[deals[type].packIndex] ?? '';
}

/** Ends the running deal if its time is over or deals were switched off. */
export function handleRouteChange(): void {
  followClock();
  const type = activeDealType.peek();
  if (type && (getTimeLeft() === 0 || !canShow(type))) end(type);
}

/** The phone's clock was ahead when the last deal began. Otherwise it would run, and the next one wait, until then. */
export function followClock(): void {
  const ahead = state.lastDealShownTimestamp - Util.getCurrentTimestamp();
  if (ahead <= 0) return;
  state.lastDealShownTimestamp -= ahead;
  const type = activeDealType.peek();
  if (type) deals[type].expiresAt -= ahead;
}

function end(type: DealType): void {
  Object.assign(deals[type], { packKey: '', expiresAt: 0 });
  activeDealType.value = '';
  endCooldown();
  GameController.saveData();
}

/** Ends a deal that was bought. Called before a first purchase makes the player a payer. */
export function handleDealPurchase(pid: string): void {
  const type = types.find((type) => pid.startsWith(type));
  if (!type) return;
  const { isPayer } = GameController.puzzleData;
  if (!isPayer) deals[type].packIndex = -1;
  else if (type === 'ld') state.isLastLightningDealPurchasedByPayer = true;
  if (type !== activeDealType.peek()) return;
  DealPopup.close();
  end(type);
}

/** The key of the running deal's pack. */
export function getPackKey(): string {
  const type = activeDealType.peek();
  return type && deals[type].packKey;
}

export function getPack(): Pack | undefined {
  return StoreLogic.getPackgeInfo(getPackKey());
}

/** In seconds; 0 if none is running. */
export function getTimeLeft(): number {
  const type = activeDealType.peek();
  return type ? Math.max(0, deals[type].expiresAt - Util.getCurrentTimestamp()) : 0;
}
