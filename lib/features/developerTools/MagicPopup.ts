import * as Settings from '../../core/Settings.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';

/** For developers and testers: the game that players get doesn't open it. */
export function show(completePuzzle: () => void): void {
  if (!Settings.get().isDeveloperToolsOn) return;
  let isCompleted = false;
  const completeOnce = () => {
    if (!isCompleted) completePuzzle();
    isCompleted = true;
  };
  BasePopup.show({ name: 'MAGIC_POPUP', view: 'MagicPopup', props: { completePuzzle: completeOnce } });
}
