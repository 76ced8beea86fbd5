import { Fitted, GradientText } from '../../../../platform/painting/effects.tsx';
import { Outline } from '../../../../platform/painting/Outline.tsx';
import * as FramesLogic from '../../../controller/FramesLogic.ts';
import * as GameController from '../../../controller/GameController/index.ts';
import * as QVThemes from '../../../controller/QVThemes.ts';
import * as SoundController from '../../../controller/SoundController.ts';
import * as RiverRace from '../../../events/riverRace/controller/RiverRace.ts';
import { AnimatedButton } from '../../CustomWidgets/AnimatedButton.tsx';
import * as QVGestureDetector from '../../CustomWidgets/QVGestureDetector.ts';
import { CountryCard } from './CountryCard.tsx';
import { type LandingPageState, llpProfileEditButtonKey, trackProfileCard } from './LandingPageRevamp.ts';
import { llpProfileShape } from './LLPProfileShape.ts';
import css from './ProfileBlock.module.css';

/** Who plays, and how far he has travelled. */
export function ProfileBlock({ page }: { page: LandingPageState }) {
  const open = (source: 'profile' | 'username') => () => {
    SoundController.playSound('button_tap.mp3');
    page.openProfile(source);
  };
  return (
    <div class={css.place} ref={page.profileFade}>
      <Outline class={css.block} shape={llpProfileShape} fill="linear-gradient(#fff, #e2f8ff)" shadow={SHADOW}>
        <div class={css.card} ref={QVGestureDetector.press(trackProfileCard)}>
          <div class={css.picture}>
            <img
              class={css.avatar}
              data-key="avatar"
              src={QVThemes.url(GameController.getProfilePictureName())}
              alt=""
              ref={QVGestureDetector.press(open('profile'))}
            />
            <SeasonFrame />
            <AnimatedButton class={css.edit} ref={llpProfileEditButtonKey.ref} onTap={() => page.openProfile('edit')}>
              <img src={QVThemes.url('icon_edit.png')} alt="Edit" />
            </AnimatedButton>
          </div>
          <Fitted class={css.greeting}>
            {GameController.getGreeting()},{' '}
            <span data-key="username" ref={QVGestureDetector.press(open('username'))}>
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

const SHADOW = '0 0 calc(20 * var(--px)) #00000064';

/** The best frame of the last season that the player has raced in. */
function SeasonFrame() {
  const season = RiverRace.lastSeasonIdPlayed;
  if (!RiverRace.isValidRiverRaceV2Exp() || FramesLogic.isNoFrameCollectedForSeasonId(season)) return null;
  const name = FramesLogic.getBestFrameCollectedImageNameForSeasonId(season);
  return <img class={css.frame} src={FramesLogic.getFrameImageProvider(name)} alt="" />;
}
