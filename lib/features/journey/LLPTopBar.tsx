import type { Ref } from '../../../platform/refs.ts';
import * as GameController from '../../game/GameController/index.ts';
import look from '../../widgets/look.module.css';
import { BackButton, IconButtonWidget } from '../../widgets/TopBarWidgets.tsx';
import { StoreIconBlock } from '../store/StoreIconBlock.tsx';
import css from './LLPTopBar.module.css';

interface Props {
  onBack: () => void;
  onSettings: () => void;
  onStore: () => void;
  /** What moves them when the screen comes or goes. */
  backRef?: Ref;
  settingsRef?: Ref;
  storeRef?: Ref;
}

/** Above the landing page, the collection and the daily challenge's landing page. */
export function LLPTopBar({ onBack, onSettings, onStore, backRef, settingsRef, storeRef }: Props) {
  return (
    <header>
      <div class={look.first} ref={backRef}>
        <BackButton onTap={onBack} />
      </div>
      <div class={look.second} ref={settingsRef}>
        <SettingsButton onTap={onSettings} />
      </div>
      <div class={look.last} ref={storeRef}>
        <StoreIconBlock onTap={onStore} />
      </div>
    </header>
  );
}

/** With a dot when the help centre has something new. */
export function SettingsButton({ onTap }: { onTap: () => void }) {
  return (
    <IconButtonWidget name="settingsButton" icon="icon_setting.png" iconSize={80} label="Settings" onTap={onTap}>
      {GameController.puzzleData.shouldShowHCJewelNotif && <i class={`${look.dot} ${css.dot}`} />}
    </IconButtonWidget>
  );
}
