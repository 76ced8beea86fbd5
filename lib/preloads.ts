import { loadLate } from '../platform/LateFeature.ts';
import * as navigation from '../platform/navigation/index.ts';
import * as privacy from './features/settings/privacy.ts';
import * as QVThemes from './game/QVThemes.ts';

/** Has the picture behind the first puzzle on its way while the servers are asked for newer values. */
export function fetchFirstCountry(): void {
  if (typeof Image !== 'undefined') new Image().src = QVThemes.url('llp/bgs/1_IT.webp');
}

/** While the loading bar runs: it comes over the first puzzle at once. */
export function loadPrivacyPolicy(): void {
  if (privacy.shouldShowPrivacyPolicyPopup()) load('CCPAPrivacyPolicyPopup');
}

/** Once the game is open. */
export async function loadLateFeatures(): Promise<void> {
  (await loadLate(() => import('./late.ts'))).startLate();
}

/** What can't be had now is asked for again when it is opened. */
export async function load(...views: navigation.ViewName[]): Promise<void> {
  await navigation.preload(...views).catch(() => {});
}
