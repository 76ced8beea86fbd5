// Not built yet.
import { keepSection } from '../../../platform/keepSection.ts';
import type { EventDetails } from './EventDetails.ts';

export interface EventConfig {
  validEventTypeUuids: string[];
  isValidNextEvent(type: string, details: EventDetails): boolean;
  startNextEventCallback(type: string, details: EventDetails): void;
  completeCurrentEventCallback(type: string, details: EventDetails): void;
  /** Whether the details are to take the place of those that the device has of the event. */
  updateCurrentEventDetailsCallback(type: string, details: EventDetails): boolean;
}

export const { loadData, saveData } = keepSection();

export function init(_config: EventConfig): void {}
export function fetchFromServer(): void {}
/** Starts and ends events by the schedule. The time is in unix seconds. */
export function checkAndUpdateEventStatus(_now: number): void {}
export function markCurrentEventCompleted(_type: string, _details: EventDetails): void {}
export function setEventEndTimeOffset(_type: string, _seconds: number): void {}
