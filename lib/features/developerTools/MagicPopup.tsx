import * as User from '../../core/identity/User/index.ts';
import * as SoundController from '../../game/SoundController.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { PopupHeader } from '../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import css from './MagicPopup.module.css';
import { actions, goToPuzzle, setCoins, setMusicLevel, setSoundsLevel } from './MagicPopupState.ts';

export function MagicPopup({ popup, completePuzzle }: { popup: Popup; completePuzzle: () => void }) {
  return (
    <PopupFrame popup={popup} height={2200}>
      <PopupHeader>Magic Popup</PopupHeader>
      <div class={css.content}>
        <p class={css.ids}>
          {User.getSyncId()} {User.getTrackingId()}
        </p>
        <div class={css.actions}>
          {Object.entries({ ...actions, 'Complete Puzzle': completePuzzle }).map(([label, action]) => (
            <CustomButton
              key={label}
              name={label}
              class={css.action}
              onTap={() => {
                popup.close();
                action();
              }}
            >
              {label}
            </CustomButton>
          ))}
        </div>
        <Field label="Puzzle No" submit={goToPuzzle} />
        <Field label="Coins" submit={setCoins} />
        <Slider label="Bg music controller" level={SoundController.bgMusicSoundLevel.value} set={setMusicLevel} />
        <Slider label="Other music controller" level={SoundController.otherSoundsLevel.value} set={setSoundsLevel} />
      </div>
    </PopupFrame>
  );
}

function Field({ label, submit }: { label: string; submit: (text: string) => void }) {
  const take = (form: HTMLFormElement) => {
    submit(String(new FormData(form).get(label)));
    form.reset();
    (document.activeElement as HTMLElement | null)?.blur();
  };
  return (
    <form
      class={css.field}
      onSubmit={(event) => {
        event.preventDefault();
        take(event.currentTarget);
      }}
    >
      <input name={label} placeholder={label} inputMode="numeric" autocomplete="off" />
      <button type="submit">Submit</button>
    </form>
  );
}

function Slider({ label, level, set }: { label: string; level: number; set: (level: number) => void }) {
  return (
    <label class={css.slider}>
      {label} {level.toFixed(2)}
      <input
        type="range"
        min="0"
        max="1"
        step="0.0001"
        value={level}
        onInput={({ currentTarget }) => set(currentTarget.valueAsNumber)}
      />
    </label>
  );
}
