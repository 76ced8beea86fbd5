import { wait } from '../../platform/clock.ts';
import { int, layout, may, type Section } from '../../platform/record.ts';
import * as QVRuntime from './experiments/QVRuntime.ts';
import * as Log from './Log.ts';
import * as Track from './tracking/Track/index.ts';
import * as Util from './Util/index.ts';

/*
 * Lets the app around the game offer an update. Runtime values say which builds have to take it before the game goes
 * on, and which are only asked now and then. Only Android can update an app that runs.
 */

interface UpdateConfig {
  isValidUpdateInfraExp: boolean;
  androidForceUpdateRuntimeName: string;
  androidSoftUpdateRuntimeName: string;
  updateSwitchRuntimeName: string;
  continueWithGameCallback(): void;
}

/** How the app is to ask. */
const SOFT = '1';
const FORCED = '2';
/** In milliseconds. */
const PATIENCE = 1000;
const DAY = 86_400;

const saved = layout({
  /** The build that last looked whether it should ask. */
  build: may('lsubv', int),
  /** When the player was last asked, in unix seconds. */
  askedAt: may('lsust', int),
  /** The day of the last start, and how many there were on it. */
  day: may('llfui', int),
  starts: may('snfui', int),
});
let state = saved.empty();

let config: UpdateConfig | undefined;
let isGameContinued = false;
let endWait = () => {};
/** Newer values have come, or can't be had now. */
const whenFetched = new Promise<void>((resolve) => {
  endWait = resolve;
});

let build = 0;
/** 2 is for all builds that must update, 1 only for players in the experiment; 0 lets the game ask. */
let updateSwitch = 0;
let forced: string[] = [];
let soft: string[] = [];

export const saveData = (): Section => saved.write(state);

export function loadData(section: Section): void {
  state = saved.read(section);
}

/** Settles which values hold for this start. */
export async function init(given: UpdateConfig): Promise<void> {
  config = given;
  build = Util.safeInt(await Util.getBuildVersion());
  if (QVRuntime.shouldFetchAgain) await Promise.race([whenFetched, wait(PATIENCE)]);
  updateSwitch = Util.safeInt(getFields(given.updateSwitchRuntimeName, 2)[0]);
  forced = getFields(given.androidForceUpdateRuntimeName, 3);
  soft = getFields(given.androidSoftUpdateRuntimeName, 5);
}

/** A value with fewer fields counts as missing. */
function getFields(name: string, least: number): string[] {
  const fields = QVRuntime.getFields(name);
  return fields.length < least ? [] : fields;
}

export function afterRuntimeDownload(): void {
  endWait();
}

/** "100:120:95^97" means the builds from 100 to 120 and two older ones. */
function isBuildMeant([min, max, others = '']: string[]): boolean {
  const isInRange = Util.safeInt(min) <= build && build <= Util.safeInt(max);
  return build > 0 && (isInRange || others.split('^').map(Util.safeInt).includes(build));
}

/** Goes on with the game, unless this build has to be updated first. */
export async function checkAndShowForceUpdate(): Promise<void> {
  const answer = isEligibleForForcedUpdate() ? await showUpdateFlow(FORCED) : undefined;
  // An app that can't update itself answers nothing. All others tell when the game may go on.
  if (answer === undefined || answer === null) resumeGameFlow();
}

function isEligibleForForcedUpdate(): boolean {
  if (!Util.isAndroid()) return false;
  let reason = 'not_eligible';
  if (!isBuildMeant(forced)) reason = 'build_update_not_eligible';
  else if (updateSwitch === 2) reason = 'switch_on';
  else if (updateSwitch === 1 && config?.isValidUpdateInfraExp) reason = 'experiment_on';
  Track.trackCounter('debug', 'qv_update_infra', reason, 'force', `${build}`);
  return reason.endsWith('_on');
}

function showUpdateFlow(type: typeof SOFT | typeof FORCED): Promise<unknown> {
  Log.d('force update: making native call to show update flow');
  return Util.makeNativeCall('qvutil', { a: 'forceUpdate', type });
}

export function resumeGameFlow(): void {
  if (!config || isGameContinued) return;
  isGameContinued = true;
  config.continueWithGameCallback();
}

/** Offers the player the update when it is time, once each start. */
export function checkAndShowSoftUpdate(): void {
  if (!Util.isAndroid()) return;
  countStart();
  const obstacle = findObstacle();
  if (obstacle) {
    Log.d(`force update: returning from soft update due to ${obstacle}`);
  } else {
    state.askedAt = Util.getCurrentTimestamp();
    showUpdateFlow(SOFT);
  }
  state.build = build;
  // An update that was downloaded earlier may be waiting to be installed.
  Util.makeNativeCallQVUtil('checkForPendingInstall');
}

function countStart(): void {
  const today = Util.getDayOfYear();
  state.starts = today === state.day ? state.starts + 1 : 1;
  state.day = today;
}

function findObstacle(): string | undefined {
  const [, , , cooldownInDays = '2', start = '1'] = soft;
  const secondsSince = Math.abs(Util.getCurrentTimestamp() - state.askedAt);
  if (updateSwitch !== 0 || !config?.isValidUpdateInfraExp) return 'the switch';
  if (state.starts !== Util.safeInt(start)) return 'not being the session to show update flow on';
  if (!Util.isOnline()) return 'internet not available';
  if (secondsSince <= Util.safeInt(cooldownInDays) * DAY) return 'cooldown not meeting';
  if (!isBuildMeant(soft)) return 'build number not eligible';
}
