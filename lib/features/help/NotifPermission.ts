import type { Action, Heard } from '../../../platform/contractTypes.ts';
import { bool, int, layout, may, must, text } from '../../../platform/record.ts';
import { StoredRecord } from '../../../platform/StoredRecord.ts';
import * as Log from '../../core/Log.ts';
import { pathOf } from '../../core/storage/FileManager.ts';
import * as Util from '../../core/Util/index.ts';

/*
 * From Android 13 on, a game may only notify players who have allowed it. The app around the game asks them; when and how
 * often is decided here.
 */

interface NotifPermissionConfig {
  trackingCB(row: Record<string, string>): void;
  /** After how many days of play the question may come again, and how often in all: "3:5". */
  fetchRuntime(): string;
  /** Hears whether the prompt still stands there. */
  statusCB(isShown: boolean): void;
}

const record = new StoredRecord(
  () => pathOf('notifPermission.json'),
  layout({
    /** Since the question was last shown. */
    userDauDaysCount: must('dauCounts', int),
    nativeNotifPermPopupViewCount: must('nativePCount', int),
    nativePerSeenToday: must('nativePSToday', bool),
    lastOSversionStr: may('lastOsVersionStr', text, '-1'),
    /** 1 is granted, 0 isn't, −1 isn't known. So is every status here. */
    previousOsNotifPermStatus: must('pnpStatus', int, -1),
  }),
);
const { data } = record;

/** The prompt may show now. */
export let isEligibleForNotifPermission = false;
let config: NotifPermissionConfig | undefined;
let statusOfNotifPermAndroid = -1;
/** Why the last answer was no. */
let trackC = '';
/** The app had nothing to show: in this run it isn't asked again. */
let hasFailed = false;

export function init(given: NotifPermissionConfig): void {
  config = given;
  record.load();
}

export function saveData(): void {
  record.save();
}

async function ask(question: Action<'QVNotifPermAndroid'>): Promise<boolean> {
  return (await Util.makeNativeCall('QVNotifPermAndroid', { a: question })) === 'true';
}

export const areNotificationsEnabled = () => ask('areNotificationsEnabled');
const tappedOnDontAllowOnce = () => ask('tappedOnDontAllowOnce');

async function getStatusOfNotifPermAndroid(): Promise<number> {
  if (statusOfNotifPermAndroid === -1) statusOfNotifPermAndroid = Number(await ask('isNotifPermGrantedAndroid'));
  return statusOfNotifPermAndroid;
}

/** Whether the prompt may show now. */
export async function elgbForNotifPerm(): Promise<boolean> {
  if (!config || !Util.isAndroid() || hasFailed) return false;
  const obstacle = await findObstacle(config.fetchRuntime());
  trackC = obstacle || trackC;
  Log.d(`notif permission: ${obstacle || 'eligible'}`);
  return !obstacle;
}

async function findObstacle(runtime: string): Promise<string> {
  const shown = data.nativeNotifPermPopupViewCount;
  const [, days = 0, most = 1] = runtime.match(/^(\d+):(\d+)$/) ?? [];
  if (Util.safeDouble(await Util.getOsVersion()) < 13) return 'os_version';
  if (data.nativePerSeenToday) return 'daily_cap';
  if (shown > 0 && data.userDauDaysCount < Number(days)) return 'dau_days';
  if (shown >= Number(most)) return 'surfacing_cap';
  if ((await getStatusOfNotifPermAndroid()) === 1) return 'perm_granted';
  return (await tappedOnDontAllowOnce()) ? 'rationale_true' : '';
}

export async function updateIsEligibleForNotifPermission(): Promise<void> {
  isEligibleForNotifPermission = await elgbForNotifPerm();
}

/** Shows the question, if it may come. Whoever waits for it hears in any case when there is nothing to wait for. */
export async function checkAndShowNativeNotifPopup(): Promise<void> {
  const isEligible = await elgbForNotifPerm();
  const isShown = isEligible && (await ask('requestNotifPermissionPopup'));
  hasFailed ||= isEligible && !isShown;
  config?.statusCB(isShown);
  if (isShown) {
    data.nativeNotifPermPopupViewCount += 1;
    Object.assign(data, { userDauDaysCount: -1, nativePerSeenToday: true });
    saveData();
    trackDialog('view');
  }
  updateIsEligibleForNotifPermission();
}

function trackDialog(f: string): void {
  config?.trackingCB({ k: 'dialog', c: `${data.nativeNotifPermPopupViewCount}`, o: 'notif_permission', f });
}

/** The app tells what became of it. */
export function handleNativeCall({ action, permStatus }: Heard<'notifPermission'>): void {
  if (action === 'callBackOnRequestPermissionResult') callBackOnRequestPermissionResult(`${permStatus ?? -1}`);
  else Log.d(`notifPermission :- Case of no matches for action -> ${action}`);
}

async function callBackOnRequestPermissionResult(status: string): Promise<void> {
  trackDialog('close');
  statusOfNotifPermAndroid = /^-?\d+$/.test(status) ? Number(status) : -1;
  config?.statusCB(false);
  if (status === '1') {
    trackDialog('allow');
    config?.trackingCB({ k: 'local', p: 'permission' });
  } else trackDialog((await tappedOnDontAllowOnce()) ? 'dont_allow' : 'swipe_away');
}

/** A day begins. */
export async function updateDataOnDayChange(): Promise<void> {
  if (!Util.isAndroid()) return;
  data.nativePerSeenToday = false;
  data.userDauDaysCount += 1;
  await fireTrackingOnOsUpdate();
  const [p, c] = (await elgbForNotifPerm()) ? ['notif_perm_eligible', ''] : ['notif_perm_ineligible', trackC];
  config?.trackingCB({ k: 'local', p, c, o: `${data.nativeNotifPermPopupViewCount}` });
}

/** A new system may ask anew, or not know the old answer. */
async function fireTrackingOnOsUpdate(): Promise<void> {
  const version = await Util.getOsVersion();
  if (version <= data.lastOSversionStr) return;
  const status = await getStatusOfNotifPermAndroid();
  const row = { k: 'local', p: 'os_update', c: data.lastOSversionStr, o: version, f: 'notif_permission' };
  config?.trackingCB({ ...row, g: `${data.previousOsNotifPermStatus}`, s: `${status}` });
  Object.assign(data, { lastOSversionStr: version, previousOsNotifPermStatus: status });
}
