import { bool, layout, may, type Section } from '../../../platform/record.ts';
import * as QVServerTime from '../../core/QVServerTime.ts';

const saved = layout({ usesClientTime: may('stc', bool) });

/** What developers have set stays set. */
export function saveData(): Section {
  return saved.write({ usesClientTime: QVServerTime.useClientTimeForTesting.peek() });
}

export function loadData(section: Section): void {
  QVServerTime.useClientTimeForTesting.value = saved.read(section).usesClientTime;
}
