// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';

export interface EventConfig {
  validEventTypeUuids: string[];
  isValidNextEvent(type: string, details: unknown): boolean;
  startNextEventCallback(type: string, details: unknown): void;
  completeCurrentEventCallback(type: string, details: unknown): void;
  updateCurrentEventDetailsCallback(type: string, details: unknown): boolean;
}

export const { loadData, saveData } = keepSection();

export async function init(_config: EventConfig): Promise<void> {}
export function fetchFromServer(): void {}
/** Starts and ends events by the schedule. The time is in unix seconds. */
export function checkAndUpdateEventStatus(_now: number): void {}
