import { signal } from '@preact/signals';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import type { LandingPageState } from './LandingPageState.ts';

/** The landing page that is open, if there is one. */
export const llpState = signal<LandingPageState | undefined>();

// What the tutorial of the profile lights, and where it points.
export const profileBlockKey = new ViewKey('profile_block');
export const llpProfileEditButtonKey = new ViewKey('llp_profile_edit');
