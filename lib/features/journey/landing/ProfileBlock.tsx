import { Fitted, GradientText } from '../../../../platform/painting/effects.tsx';
import { Outline } from '../../../../platform/painting/Outline.tsx';
import { refs } from '../../../../platform/refs.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import { SeasonFrame } from '../../collection/SeasonFrame.tsx';
import { CountryCard } from './CountryCard.tsx';
import { llpProfileEditButtonKey, profileBlockKey } from './LandingPageRevamp.ts';
import { type LandingPageState, trackProfileCard } from './LandingPageState.ts';
import css from './ProfileBlock.module.css';
import { profileBorder } from './profileBorder.ts';

/** The player's name and picture, and how far the journey has gone. */
export function ProfileBlock({ page }: { page: LandingPageState }) {
  return (
    <div class={css.place} ref={refs(profileBlockKey.ref, page.profileFade)}>
      <Outline
        class={css.block}
        shape={profileBorder}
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
            {getGreeting()},{' '}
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

/** By the player's own clock. */
function getGreeting(): string {
  const hour = Util.getCurrentTime().getHours();
  if (hour < 6 || hour >= 17) return 'Evening';
  return hour < 12 ? 'Morning' : 'Afternoon';
}
