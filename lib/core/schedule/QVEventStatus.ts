import {
  anything,
  bool,
  int,
  isMap,
  later,
  layout,
  listOf,
  mapOf,
  may,
  must,
  parseJson,
  type Section,
  text,
} from '../../../platform/record.ts';
import * as Config from '../Config.ts';
import * as RemoteFiles from '../downloads/RemoteFiles.ts';
import * as Log from '../Log.ts';
import * as QVServerTime from '../QVServerTime.ts';
import * as Settings from '../Settings.ts';
import * as Track from '../tracking/Track/index.ts';
import {
  EventDetails,
  getEventEndTimestamp,
  getEventId,
  getEventPreStartTimestamp,
  getEventStartTimestamp,
  getTime,
  isEventRunning,
} from './EventDetails.ts';

/*
 * Starts and ends the game's events by a schedule from the servers and by their clock. Of each type the device runs one
 * event at a time: the next one starts when the schedule says so and the event's owner has completed the last one.
 */

interface EventConfig {
  validEventTypeUuids: string[];
  isValidNextEvent(type: string, details: EventDetails): boolean;
  startNextEventCallback(type: string, details: EventDetails): void;
  /** Asked again every ten seconds, until the owner marks the event as completed. */
  completeCurrentEventCallback(type: string, details: EventDetails): void;
  /** Whether the details are to take the place of those that the device has of the event. */
  updateCurrentEventDetailsCallback(type: string, details: EventDetails): boolean;
}

const FILE = 'QVEventStatus.json';

const typeSchedule = layout({
  columns: must('schema', listOf(text)),
  rows: must('config', listOf(listOf(anything))),
  version: may('version', int),
});
const saved = layout({
  /** The event that this device runs or has run last, by type. */
  events: may('cedm', mapOf(later(() => EventDetails))),
  areCompleted: may('cecm', mapOf(bool)),
});

let config: EventConfig | undefined;
let state = saved.empty();
const schedules = new Map<string, EventDetails[]>();
/** Those that wait for their start, by type. */
const nextEvents = new Map<string, EventDetails | undefined>();
const lastTracked = new Map<string, string>();

export const saveData = (): Section => saved.write(state);

export function loadData(section: Section): void {
  state = saved.read(section);
}

const getTypes = () => config?.validEventTypeUuids ?? [];

export function init(given: EventConfig): void {
  config = given;
  try {
    readSchedules(RemoteFiles.copyOf(FILE).readFile());
  } catch {
    // Missing or damaged: the next one is on its way.
  }
  updateAllEvents();
  fetchFromServer();
}

export function fetchFromServer(): void {
  track('event_file', 'download_start');
  const path = `${Settings.get().eventEnvironment}/events/${Config.gid}/config.json`;
  RemoteFiles.fetchFile(path, storeDownloadedFile);
}

function storeDownloadedFile(json: string): void {
  try {
    const version = readSchedules(json);
    RemoteFiles.copyOf(FILE).writeFile(json);
    track('event_file', 'download_done', version);
  } catch (error) {
    track('event_file', 'download_error', Log.reasonOf(error).slice(0, 50));
    throw error;
  }
  updateAllEvents();
}

/** Takes over the types that the file has, and tells its version. */
function readSchedules(json: string): string {
  const file = parseJson(json);
  if (!isMap(file)) throw new TypeError('not a schedule');
  const found = getTypes().flatMap((type) => (file[type] ? [[type, readSchedule(file[type])] as const] : []));
  for (const [type, events] of found) schedules.set(type, events);
  return `${file.version ?? ''}`;
}

function readSchedule(schedule: unknown): EventDetails[] {
  const { columns, rows, version } = typeSchedule.read(schedule);
  return rows.map((row) => ({
    configMap: Object.fromEntries(columns.slice(0, row.length).map((column, i) => [column, row[i]])),
    endTimeOffset: 0,
    useServerTime: true,
    version,
  }));
}

/** The first such event of the schedule, for the device to change as it likes. */
function find(type: string, isMeant: (details: EventDetails) => boolean): EventDetails | undefined {
  const found = schedules.get(type)?.find(isMeant);
  return found && { ...found };
}

function updateAllEvents(): void {
  if (QVServerTime.isServerTimeAvailable()) getTypes().forEach(updateEventStatus);
}

/** Starts and ends events by the schedule. The time is in unix seconds. */
export function checkAndUpdateEventStatus(now: number): void {
  if (!QVServerTime.isServerTimeAvailable()) return;
  for (const type of getTypes()) if (isDue(type, now)) updateEventStatus(type);
}

/** Whether an event has just ended or waits for being completed, or the next one begins. */
function isDue(type: string, now: number): boolean {
  const current = state.events[type];
  if (current) {
    const secondsOver = QVServerTime.getServerTime() - getEventEndTimestamp(current);
    if (secondsOver <= 0) return false;
    if (secondsOver === 1) return true;
    if (!isCompleted(type)) return secondsOver % 10 === 0;
  }
  let next = nextEvents.get(type);
  if (now % 10 === 0 && (!next || getEventEndTimestamp(next) < getTime(next))) {
    next = findNextEvent(type);
    nextEvents.set(type, next);
  }
  return next !== undefined && isEventRunning(next);
}

function findNextEvent(type: string): EventDetails | undefined {
  const current = state.events[type];
  const lastId = current ? getEventId(current) : -1;
  return find(type, (details) => {
    const now = getTime(details);
    const isOpen = getEventPreStartTimestamp(details) <= now && now <= getEventEndTimestamp(details);
    return isOpen && isWelcome(type, details) && getEventId(details) !== lastId;
  });
}

function isWelcome(type: string, details: EventDetails): boolean {
  return config?.isValidNextEvent(type, details) ?? false;
}

function isCompleted(type: string): boolean {
  return state.areCompleted[type] ?? true;
}

function updateEventStatus(type: string): void {
  const current = state.events[type];
  const running = find(type, isEventRunning);
  if (!current && !running) return;
  const wasCompleted = isCompleted(type);
  const isSame = current && running && getEventId(current) === getEventId(running);
  if (isSame) running.endTimeOffset = current.endTimeOffset;
  const isOver = current !== undefined && !(isSame && isEventRunning(running));
  const isNext = running !== undefined && !isSame;

  if (isSame && !isOver && config?.updateCurrentEventDetailsCallback(type, running)) {
    track('event_status', 'update_current_2', type, labelOf(current));
    setCurrentEvent(type, running);
  }
  if (isOver && !wasCompleted) {
    Log.d('events: event status: updateEventStatus - end event');
    config?.completeCurrentEventCallback(type, current);
  }
  if (isNext && wasCompleted && isWelcome(type, running)) {
    Log.d('events: event status: updateEventStatus - start event');
    setCurrentEvent(type, running);
    state.areCompleted[type] = false;
    config?.startNextEventCallback(type, running);
  }

  const status = [isOver, isNext, wasCompleted].join('_');
  const label = running ? labelOf(running) : '';
  if (lastTracked.get(type) === label + status) return;
  lastTracked.set(type, label + status);
  track('event_status', 'update_status', type, label, status);
}

/** From now on the event goes by the device's clock, as all that the player sees of it. */
function setCurrentEvent(type: string, details: EventDetails): void {
  details.useServerTime = false;
  state.events[type] = details;
  track('event_status', 'update_current', type, labelOf(details));
}

/** The event's owner has done all that was to be done. */
export function markCurrentEventCompleted(type: string, details: EventDetails): void {
  const current = state.events[type];
  if (!current || getEventId(current) !== getEventId(details)) return;
  state.areCompleted[type] = true;
  track('event_status', 'mark_end', type, 'true');
}

/** Ends the current event earlier on this device. */
export function setEventEndTimeOffset(type: string, seconds: number): void {
  const current = state.events[type];
  if (current) current.endTimeOffset = seconds;
}

function labelOf(details: EventDetails): string {
  const times = [getEventStartTimestamp(details), getEventEndTimestamp(details)];
  return [getEventId(details), ...times, details.version].join('_');
}

function track(subject: string, what: string, ...more: string[]): void {
  Track.trackCounter('debug', subject, what, ...more);
}
