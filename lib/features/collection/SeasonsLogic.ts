import { later, layout, may, type Section } from '../../../platform/record.ts';
import * as QVServerTime from '../../core/QVServerTime.ts';
import { Season } from './Season.ts';

const saved = layout({
  currentSeason: may(
    'cs',
    later(() => Season.kind),
  ),
});

/** None until the servers have said what time it is. */
export let currentSeason: Season | undefined;

export function saveData(): Section {
  return saved.write({ currentSeason });
}

export function loadDataAndInit(section: Section): void {
  ({ currentSeason } = saved.read(section));
}

/** Seasons change at the same moment for everybody, whatever a device's clock shows. */
export function checkAndSetCurrentSeason(): void {
  if (!QVServerTime.isServerTimeAvailable()) return;
  const now = QVServerTime.getServerTime();
  if (!currentSeason?.isTimestampInCurrentSeason(now)) currentSeason = Season.at(now);
}
