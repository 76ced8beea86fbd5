import { int, layout, may } from '../../platform/record.ts';
import { StoredRecord } from '../../platform/StoredRecord.ts';
import * as QuestRuntimes from '../config/QuestRuntimes.ts';
import * as ExperimentController from '../controllers/ExperimentController.ts';
import type { AdwallInitParams } from '../records/adwall.ts';
import { state } from '../state.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import { arePicturesThere } from './adwallGames.ts';

/* Whether the wall may open by itself. It seldom does: whoever is new, pays or has just closed it is left alone. */

/** Moments are seconds since 1970. */
const AdwallPlayerData = layout({
  /** When the 24 hours have begun in which it has opened so many times. */
  firstShown: may('firstShown', int),
  shownCount: may('shownCount', int),
  lastShown: may('lastShown', int),
  /** How many starts of the game could have led to it, on the day that began then. */
  sessionCount: may('sessionCount', int),
  dayStartTs: may('dayStartTs', int),
});
const stored = new StoredRecord(() => VexoUtils.pathOf('adwall_state.json'), AdwallPlayerData);

export function load({ enableAutoTrigger, relayAdwallStateInfo }: AdwallInitParams, given: unknown): void {
  if (!enableAutoTrigger && !relayAdwallStateInfo) return;
  stored.clear();
  Object.assign(stored.data, AdwallPlayerData.read(given ?? {}));
  stored.load();
  tellGame();
}

function tellGame(): void {
  if (!state.adwall?.relayAdwallStateInfo) return;
  const adwallStateString = JSON.stringify(AdwallPlayerData.write(stored.data));
  VexoUtils.callFeature('adwall', 'initialiseState', { adwallStateString });
}

/** Counts a start of the game, and says what keeps the wall closed. */
export function findObstacle(): string | undefined {
  const { adwall: init } = state;
  if (!init?.viewEnabled || !init.enableAutoTrigger) return 'unknown';
  const variant = ExperimentController.getChosenVariant('adwall');
  const refuse = (reason: string, detail = `${variant}`) => {
    VexoUtils.sendTracking('Xpromo', '', '', 'Adwall', 'adwall_failed', reason, detail);
    return reason;
  };
  if (variant === 0) return refuse('experiment_off');
  if (variant <= 2 && !isForPayer(init.isPayer)) return refuse('payer_status_fail');
  if (!arePicturesThere()) return refuse('images_not_downloaded');

  const { data } = stored;
  const now = VexoUtils.getCurrentTimestamp();
  const day = VexoUtils.getDateTimeAtDayStart(now).getTime() / 1000;
  if (day !== data.dayStartTs) Object.assign(data, { dayStartTs: day, sessionCount: 0 });
  data.sessionCount += 1;
  const isEarly = data.sessionCount < VexoUtils.safeInt(QuestRuntimes.getRuntime('awr'));
  const reason = isEarly ? 'session_count_fail' : findWait(init, now);
  const detail = isEarly ? undefined : `${variant}_${now - data.lastShown}_${data.lastShown}`;
  stored.save();
  return reason && refuse(reason, detail);
}

/** Whether only the number of starts may keep it closed at the next one. */
export function isDue(): boolean {
  const { adwall: init } = state;
  if (!init?.viewEnabled || !init.enableAutoTrigger) return false;
  const variant = ExperimentController.getChosenVariant('adwall');
  return (variant > 2 || (variant > 0 && isForPayer(init.isPayer))) && !findWait(init, VexoUtils.getCurrentTimestamp());
}

/** It has opened by itself. */
export function countOpening(): void {
  const { data } = stored;
  const now = VexoUtils.getCurrentTimestamp();
  if (now - data.firstShown > VexoUtils.DAY) Object.assign(data, { firstShown: now, shownCount: 0 });
  data.shownCount += 1;
  data.lastShown = now;
  stored.save();
}

/** 2 is for all, 1 for payers and 0 for the others. */
function isForPayer(isPayer: boolean): boolean {
  const meant = VexoUtils.safeInt(QuestRuntimes.getRuntime('adnip'));
  return meant === 2 || meant === (isPayer ? 1 : 0);
}

/** The servers' settings for iPhones stand behind those for all others, and so do the most days at the end. */
const places = { iOS: [3, 4, 5, 7], others: [0, 1, 2, 6] };

/** It comes neither too soon again nor too often, and neither to new players nor to very old ones. */
function findWait({ clientId, installTime }: AdwallInitParams, now: number): string | undefined {
  const { data } = stored;
  const [cooldown = 0, most = 0, leastDays = 0, mostDays = 0] = (clientId === 1 ? places.iOS : places.others).map(
    (place) => VexoUtils.safeInt(QuestRuntimes.getRuntime('aw', place)),
  );
  const age = installTime > 0 ? now - installTime : undefined;
  const rules: [fault: string, isKept: boolean][] = [
    ['cooldown_fail', now - data.lastShown > 60 * cooldown],
    ['day_limit_fail', now - data.firstShown > VexoUtils.DAY || data.shownCount < most],
    ['install_days_fail', age !== undefined && age > leastDays * VexoUtils.DAY],
    ['install_days_max_fail', mostDays === 1000 || (age !== undefined && age < mostDays * VexoUtils.DAY)],
  ];
  return rules.find(([, isKept]) => !isKept)?.[0];
}
