import * as navigation from '../../../../platform/navigation/index.ts';
import { pageOf } from '../../../game/screens.ts';

/** The player has solved all there is. */
export function showEOCScreen(): void {
  navigation.replaceAll(pageOf('/EocScreen'));
}
