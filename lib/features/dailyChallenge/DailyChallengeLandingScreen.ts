// Not built yet.
import { ViewKey } from '../../../platform/ViewKey.ts';

/** The way to the collection. */
export const collectionButtonKey = new ViewKey('dc_cln');

export function checkAndShowPopups(): void {}
export function refreshScreen(): void {}
