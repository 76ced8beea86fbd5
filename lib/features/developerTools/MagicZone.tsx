import * as Settings from '../../core/Settings.ts';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import * as MagicPopup from './MagicPopup.ts';
import css from './MagicZone.module.css';

/** Where developers touch a puzzle screen for their tools: unseen, at the middle of its upper edge. */
export function MagicZone({ completePuzzle }: { completePuzzle: () => void }) {
  if (!Settings.get().isDeveloperToolsOn) return null;
  const open = () => MagicPopup.show(completePuzzle);
  return <div class={css.zone} data-key="magicZone" ref={QVGestureDetector.press(open)} />;
}
