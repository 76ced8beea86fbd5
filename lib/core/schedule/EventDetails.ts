import { bool, int, layout, may, type Of, section } from '../../../platform/record.ts';
import * as QVServerTime from '../QVServerTime.ts';
import * as Util from '../Util/index.ts';

/** An event of the schedule. */
export const EventDetails = layout({
  /** The event's row of the schedule, by column. */
  configMap: may('config', section),
  /** By how many seconds it ends earlier on this device. */
  endTimeOffset: may('eto', int),
  /** Whose clock it goes by: the servers' or the device's. */
  useServerTime: may('ust', bool),
  /** Of the schedule that it stands in. */
  version: may('v', int),
});
export type EventDetails = Of<typeof EventDetails>;

export function getConfigValue({ configMap }: EventDetails, column: string): unknown {
  return configMap[column];
}

function getNumber({ configMap }: EventDetails, column: string, otherwise = 0): number {
  const value = configMap[column];
  return Number.isSafeInteger(value) ? (value as number) : otherwise;
}

export function getEventId(details: EventDetails): number {
  return getNumber(details, 'eventId', -1);
}

/** From then on it can be the next event. This and all other times are in unix seconds. */
export function getEventPreStartTimestamp(details: EventDetails): number {
  return getNumber(details, 'pre_start_time');
}

export function getEventStartTimestamp(details: EventDetails): number {
  return getNumber(details, 'st');
}

export function getEventEndTimestamp(details: EventDetails, { withoutOffset = false } = {}): number {
  return getNumber(details, 'et') - (withoutOffset ? 0 : details.endTimeOffset);
}

export function getTime({ useServerTime }: EventDetails): number {
  return useServerTime ? QVServerTime.getServerTime() : Util.getCurrentTimestamp();
}

export function isEventRunning(details: EventDetails): boolean {
  const now = getTime(details);
  return getEventStartTimestamp(details) <= now && now <= getEventEndTimestamp(details);
}
