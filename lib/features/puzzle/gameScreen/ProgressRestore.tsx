import * as QVThemes from '../../../game/QVThemes.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import type { Shown } from './GameScreenState.ts';
import css from './ProgressRestore.module.css';

/** Tells that a progress has been restored; it is in its place already. */
export function ProgressRestore({ screen: { showProgressRestoreScreen: isShown } }: Shown) {
  if (!isShown.value) return null;
  return (
    <div class={css.overlay}>
      <div class={css.badge}>
        <img src={QVThemes.url('icon_tick.png')} alt="" />
      </div>
      <h1>Progress Restored!</h1>
      <p>Congratulations! Your previous progress has been restored.</p>
      <CustomButton
        name="letsGoButton"
        btnColor="green"
        class={css.button}
        onTap={() => {
          isShown.value = false;
        }}
      >
        Let’s go!
      </CustomButton>
    </div>
  );
}
