import { Fitted, GradientText } from '../../../../platform/painting/effects.tsx';
import { Outline } from '../../../../platform/painting/Outline.tsx';
import type { Shape } from '../../../../platform/painting/shapes.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import { SeasonFrame } from '../../collection/SeasonFrame.tsx';
import { CountryCard } from './CountryCard.tsx';
import { llpProfileEditButtonKey } from './LandingPageRevamp.ts';
import { type LandingPageState, trackProfileCard } from './LandingPageState.ts';
import css from './ProfileBlock.module.css';

/** The player's name and picture, and how far the journey has gone. */
export function ProfileBlock({ page }: { page: LandingPageState }) {
  return (
    <div class={css.place} ref={page.profileFade}>
      <Outline
        class={css.block}
        shape={border}
        fill="linear-gradient(#fff, #e2f8ff)"
        shadow="0 0 calc(20 * var(--px)) #00000064"
      >
        <div class={css.card} ref={QVGestureDetector.press(trackProfileCard)}>
          <div class={css.picture}>
            <img
              class={css.avatar}
              data-key="avatar"
              src={QVThemes.url(GameController.getProfilePictureName())}
              alt=""
              ref={QVGestureDetector.soundingPress(() => page.openProfile('profile'))}
            />
            <SeasonFrame class={css.frame} />
            <AnimatedButton class={css.edit} ref={llpProfileEditButtonKey.ref} onTap={() => page.openProfile('edit')}>
              <img src={QVThemes.url('icon_edit.png')} alt="Edit" />
            </AnimatedButton>
          </div>
          <Fitted class={css.greeting}>
            {GameController.getGreeting()},{' '}
            <span data-key="username" ref={QVGestureDetector.soundingPress(() => page.openProfile('username'))}>
              <GradientText fill="linear-gradient(var(--top), var(--bottom))">
                {GameController.getUserName()}!
              </GradientText>
            </span>
          </Fitted>
          <CountryCard />
        </div>
      </Outline>
    </div>
  );
}

/** A card with two shoulders, and between them the dome that holds the player's picture. */
const border: Shape = [
  [0.68, 0.22],
  [0.7, 0.22],
  [0.74, 0.22, 0.76, 0.25, 0.78, 0.28],
  [0.79, 0.3, 0.8, 0.32, 0.82, 0.32],
  [0.91, 0.32],
  [0.96, 0.32, 1, 0.38, 1, 0.45],
  [1, 0.95],
  [1, 0.98, 0.98, 1, 0.96, 1],
  [0.04, 1],
  [0.02, 1, 0, 0.98, 0, 0.95],
  [0, 0.45],
  [0, 0.38, 0.04, 0.32, 0.09, 0.32],
  [0.18, 0.32],
  [0.2, 0.32, 0.21, 0.3, 0.22, 0.28],
  [0.24, 0.25, 0.26, 0.22, 0.3, 0.22],
  [0.32, 0.22],
  [0.33, 0.1, 0.41, 0, 0.5, 0],
  [0.59, 0, 0.67, 0.1, 0.68, 0.22],
];
