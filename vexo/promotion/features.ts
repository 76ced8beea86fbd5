import { reasonOf } from '../../platform/reasonOf.ts';
import type { Section } from '../../platform/record.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import type { Feature } from './Feature.ts';
import { makeFeatures } from './featureTable.ts';

let made: ReturnType<typeof makeFeatures> | undefined;
const all = (): readonly Feature<unknown>[] => made?.features ?? [];

/** What is kept for notifications about other games. */
export const getXpromoNotifs = () => made?.xpromoNotifs.record;

/** The player's file is read: each promotion takes what is its own. What is damaged costs no other. */
export function initialize(saved: Section): void {
  made = makeFeatures();
  for (const feature of all()) attempt(() => feature.load(saved));
}

/** Puts their records back into the player's file, before it is written. */
export function keep(): void {
  for (const feature of all()) feature.keep();
}

/** Hands the game's changes to the promotions that they belong to. */
export function handleSaveRequest(request: Section): void {
  for (const feature of all()) attempt(() => feature.handleSaveRequest(request));
}

/** A new day. */
export function updateDailyData(): void {
  for (const feature of all()) feature.updateDailyData();
}

export function inSessionResetData(): void {
  for (const feature of all()) feature.inSessionResetData();
}

function attempt(step: () => void): void {
  try {
    step();
  } catch (error) {
    VexoUtils.sendTracking('debug', 'playerDataFailure', reasonOf(error), 'quest_center', '', 'view_flutter');
  }
}
