import { useState } from 'preact/hooks';
import { keepKeyboard, limited } from '../../../platform/fields.ts';
import * as frame from '../../../platform/frame.ts';
import { Outline } from '../../../platform/painting/Outline.tsx';
import type { Shape } from '../../../platform/painting/shapes.ts';
import { refs } from '../../../platform/refs.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameConstants from '../../game/GameConstants.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import look from '../../widgets/look.module.css';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import { SeasonFrame } from '../collection/SeasonFrame.tsx';
import css from './ProfilePopup.module.css';
import { Profile, track } from './ProfilePopupState.ts';

/** The player's name and picture. */
export function ProfilePopup({ popup }: { popup: Popup }) {
  const [profile] = useState(() => new Profile(popup));
  return (
    <PopupFrame popup={popup} height={1700} class="" closeButton={{ x: 15, y: 270 }}>
      <Outline
        shape={border}
        fill="linear-gradient(#fff, #ecffff)"
        shadow="0 calc(10 * var(--px)) calc(20 * var(--px)) #000c"
        class={css.panel}
      >
        <div class={css.picture}>
          <img src={QVThemes.url(profile.picture.value)} alt="" />
          <SeasonFrame class={css.frame} />
        </div>
        <NameField profile={profile} />
        <Pictures profile={profile} />
        <SaveButton profile={profile} />
      </Outline>
    </PopupFrame>
  );
}

function NameField({ profile }: { profile: Profile }) {
  const [ref] = useState(() => refs(focus, limited(Util.cleanText, GameConstants.LONGEST_NAME)));
  return (
    <input
      class={`${look.field} ${look.written} ${css.name}`}
      data-key="nameField"
      placeholder="What can we call you?"
      defaultValue={profile.name.peek()}
      autocapitalize="none"
      autocomplete="off"
      enterkeyhint="done"
      ref={ref}
      onFocus={() => track('username', 'click')}
      onInput={({ currentTarget }) => profile.type(currentTarget.value)}
      onKeyDown={({ key }) => key === 'Enter' && frame.hideKeyboard()}
    />
  );
}

/** The popup makes room for the keyboard by itself. */
function focus(field: HTMLInputElement): undefined {
  field.focus({ preventScroll: true });
}

function Pictures({ profile }: { profile: Profile }) {
  return (
    <div class={`${look.field} ${css.choice}`}>
      <h2>Tap to select</h2>
      <div class={css.pictures}>
        {GameConstants.profileImages.map((picture) => (
          <img
            key={picture}
            data-key={picture}
            class={picture === profile.picture.value ? css.chosen : undefined}
            src={QVThemes.url(picture)}
            alt=""
            ref={QVGestureDetector.tap({
              up() {
                frame.hideKeyboard();
                profile.choose(picture);
              },
            })}
          />
        ))}
      </div>
    </div>
  );
}

function SaveButton({ profile }: { profile: Profile }) {
  const isEnabled = profile.isSaveEnabled.value;
  return (
    <CustomButton
      name="saveButton"
      btnColor="green"
      class={css.save}
      isEnabled={isEnabled}
      ref={keepKeyboard}
      onTap={() => profile.save()}
    >
      <span style={{ opacity: isEnabled ? 1 : 0.6 }}>Save</span>
    </CustomButton>
  );
}

/** A panel whose upper edge rises to a dome for the picture. */
const border: Shape = [
  [0.65, 0.11],
  [0.67, 0.11],
  [0.7, 0.11, 0.72, 0.13, 0.73, 0.14],
  [0.74, 0.15, 0.75, 0.16, 0.77, 0.16],
  [0.92, 0.16],
  [0.97, 0.16, 1, 0.19, 1, 0.22],
  [1, 0.98],
  [1, 0.991, 0.987, 1, 0.97, 1],
  [0.03, 1],
  [0.013, 1, 0, 0.991, 0, 0.98],
  [0, 0.22],
  [0, 0.19, 0.03, 0.16, 0.08, 0.16],
  [0.23, 0.16],
  [0.25, 0.16, 0.26, 0.15, 0.27, 0.14],
  [0.28, 0.13, 0.3, 0.11, 0.33, 0.11],
  [0.35, 0.11],
  [0.35, 0.05, 0.42, 0, 0.5, 0],
  [0.58, 0, 0.65, 0.05, 0.65, 0.11],
];
