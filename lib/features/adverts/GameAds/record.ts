import { bool, int, layout, may, type Section } from '../../../../platform/record.ts';
import { signalOf } from '../../../../platform/signalOf.ts';

const saved = layout({
  isW2eInfoAccepted: may('w2eu', bool),
  isW2eUnlocked: may('w2eia', bool),
  firstW2eStartTimestamp: may('fw2est', int),
  w2eViewedCount: may('w2evc', int),
  interstitialsViewedTodayCount: may('ivc', int),
  hasUserSeenFirstLifetimeInterstitial: may('fis', bool),
});

/** What the saved game holds of adverts. */
export const record = saved.empty();

/** The player wants to start videos without an explanation. */
export const isW2eInfoAccepted = signalOf(record, 'isW2eInfoAccepted');
export const interstitialsViewedTodayCount = signalOf(record, 'interstitialsViewedTodayCount');
export const hasUserSeenFirstLifetimeInterstitial = signalOf(record, 'hasUserSeenFirstLifetimeInterstitial');

export function saveData(): Section {
  return saved.write(record);
}

export function loadData(section: Section): void {
  Object.assign(record, saved.read(section));
}
