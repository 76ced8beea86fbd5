import { bool, int, layout, type Section, soft } from '../../../../platform/record.ts';
import { signalOf } from '../../../../platform/signalOf.ts';

const saved = layout({
  /** In days. */
  streak: soft('s', int),
  /** The player has a shield as soon as the streak is as long as this. */
  shieldDay: soft('sd', int),
  /** The midnight of the day last solved, in milliseconds: what older versions of the game count from. */
  lastDCSolvedMidnightTs: soft('ls', int),
  hasStreakEverStarted: soft('ss', bool),
  // What the landing page has to tell.
  isShieldUsed: soft('su', bool),
  isRestoreOffered: soft('sb', bool),
  /** The player has seen the offer and not answered it. */
  shieldBreakPending: soft('sp', bool),
});

export const record = saved.empty();
export const streak = signalOf(record, 'streak');
export const shieldDay = signalOf(record, 'shieldDay');
export const hasStreakEverStarted = signalOf(record, 'hasStreakEverStarted');

export function saveData(): Section {
  return saved.write(record);
}

export function loadData(section: Section): void {
  Object.assign(record, saved.read(section));
}
