import type { Section } from '../../platform/record.ts';
import { CommonPromotionData, DailyQuestsReplacementData, XpromoDelayedGrantData } from '../records/promotionData.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import { Feature } from './Feature.ts';

/** In the order in which the game hears of them. */
const make = (): Feature<unknown>[] => [
  new Feature({ key: 'commonPromotionData', record: CommonPromotionData, isFlatInOldFiles: true }),
  new Feature({
    key: 'dailyQuestReplacementData',
    record: DailyQuestsReplacementData,
    isFlatInOldFiles: true,
    saveKey: 'dailyQuestsReplacement',
    callback: 'dailyQuestsReplacement',
  }),
  new Feature({
    key: 'xpromoDelayedGrant',
    record: XpromoDelayedGrantData,
    saveKey: 'xpromoDelayedGrant',
    callback: 'xpromoDelayedGrant',
    sessionFields: '',
  }),
];

let features: readonly Feature<unknown>[] = [];

/** The player's file is read: each promotion takes what is its own. What is damaged costs no other. */
export function initialize(saved: Section): void {
  features = make();
  for (const feature of features) attempt(() => feature.load(saved));
}

/** Puts their records back into the player's file, before it is written. */
export function keep(): void {
  for (const feature of features) feature.keep();
}

/** Hands the game's changes to the promotions that they belong to. */
export function handleSaveRequest(request: Section): void {
  for (const feature of features) attempt(() => feature.handleSaveRequest(request));
}

/** A new day. */
export function updateDailyData(): void {
  for (const feature of features) feature.updateDailyData();
}

export function inSessionResetData(): void {
  for (const feature of features) feature.inSessionResetData();
}

function attempt(step: () => void): void {
  try {
    step();
  } catch (error) {
    VexoUtils.sendTracking('debug', 'playerDataFailure', `${error}`, 'quest_center', '', 'view_flutter');
  }
}
