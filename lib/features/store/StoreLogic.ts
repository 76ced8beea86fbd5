import { signal } from '@preact/signals';
import { int, layout, listOf, may, type Section, section, text } from '../../../platform/record.ts';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as GameController from '../../game/GameController/index.ts';
import type { Assortment, Pack, Row } from './catalogue.ts';
import * as DealsLogic from './DealsLogic/index.ts';

/* The store's settings, and what it saves. */

interface Catalogue {
  /** What the plain store sells. */
  rows: readonly Row[];
  /** What the store with bundles sells to players who have paid before, and to all others. */
  payers: Assortment;
  others: Assortment;
}

/** Loaded after the first puzzle, which doesn't need it. Until then nothing is sold, delivered or offered. */
export const catalogue = signal<Catalogue | undefined>();

const saved = layout({
  /** The pack of the last purchase that was started, as it stood in the catalogue. */
  lastPurchasePackData: may('pd', section),
  /** In unix seconds. */
  lastPurchaseTimestamp: may('lp', int),
  runtimeString: may('r', text),
  /** Orders that were granted: the phone's store may report them again. */
  deliveredOrders: may('o', listOf(text)),
  /** What the app around the game has given and taken last, by its ids. */
  appChanges: may('a', listOf(text)),
});
export const record = saved.empty();

/** The same for the whole run: 0 is the plain store, from 1 on it has bundles and deals. */
let iapBundleExpVariant: number | undefined;
/** Whether the store with bundles first shows only a few packs. */
export let ministoreSwitch = true;

export function saveData(): Section {
  return saved.write(record);
}

export function loadData(section: Section): void {
  Object.assign(record, saved.read(section));
}

export function setIAPBundleExpVariantForTheSession(): void {
  iapBundleExpVariant = ExperimentManager.getChosenVariant('iap_bundles');
}

export function hasBundles(): boolean {
  return (iapBundleExpVariant ?? 0) >= 1;
}

/** Reads the settings of store and deals. A running deal keeps those that it began with, even over a restart. */
export function updateRuntimes(): void {
  if (iapBundleExpVariant === undefined) return;
  const isDealOn = DealsLogic.activeDealType.peek() !== '';
  const text = isDealOn ? record.runtimeString : QVRuntime.getRawRuntime(getRuntimeName());
  if (!text) return;
  record.runtimeString = text;
  const fields = text.split(':');
  ministoreSwitch = fields[0] === '1';
  DealsLogic.updateRuntimes(fields);
}

function getRuntimeName(): string {
  return `${GameController.puzzleData.isPayer ? 'stp' : 'st'}${iapBundleExpVariant === 2 ? 2 : 1}`;
}

/** What the store with bundles sells to this player. */
export function storeScreenData(): Assortment | undefined {
  return GameController.puzzleData.isPayer ? catalogue.value?.payers : catalogue.value?.others;
}

export function getPackgeInfo(key: string): Pack | undefined {
  return storeScreenData()?.packs[key];
}

/** How tracking names the way to the store: with bundles, it adds whether a deal is running. */
export function getUpdatedTrackGenus(source: string): string {
  if (!hasBundles()) return source;
  return `${source}_${DealsLogic.activeDealType.peek() ? 'Y' : 'N'}`;
}
