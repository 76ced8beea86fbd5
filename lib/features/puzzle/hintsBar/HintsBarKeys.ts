import { ViewKey } from '../../../../platform/ViewKey.ts';

/** The buttons of the hints bar, for tutorials that point at them. */
export const w2eKey = new ViewKey('w2e');
export const windHintKey = new ViewKey('wh');
export const burstHintKey = new ViewKey('bh');
export const normalHintKey = new ViewKey('nh');
export const rotateKey = new ViewKey('rotate');
export const questCentreKey = new ViewKey('qcKey');
export const dailyChallengeKey = new ViewKey('dcKey');
export const mainPuzzleRedirect = new ViewKey('mp_redirect');
