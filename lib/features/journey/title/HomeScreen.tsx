import { useOwned } from '../../../../platform/Owner.ts';
import * as FacebookController from '../../../core/identity/FacebookController.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import look from '../../../widgets/look.module.css';
import { LoginButton } from '../../settings/LoginButton.tsx';
import { SettingsButton } from '../LLPTopBar.tsx';
import { TitleScenery } from '../TitleScenery.tsx';
import css from './HomeScreen.module.css';
import { changes } from './HomeScreen.ts';
import { HomeScreenState, login, openSettings, play } from './HomeScreenState.ts';

/** Where the game begins for players who come back to it. */
export function HomeScreen() {
  const screen = useOwned(() => new HomeScreenState());
  changes.value;
  const isLoginOffered = FacebookController.isLoginOffered();
  return (
    <TitleScenery titleRef={screen.title}>
      <div class={look.second}>
        <SettingsButton onTap={openSettings} />
      </div>
      <div ref={screen.buttons}>
        <div class={`${css.main} ${isLoginOffered ? css.login : css.play}`}>
          {isLoginOffered ? (
            <LoginButton onTap={login} />
          ) : (
            <CustomButton name="playButton" btnColor="green" class={css.button} onTap={play}>
              Let's Play!
            </CustomButton>
          )}
        </div>
        {isLoginOffered && (
          <CustomButton name="guestButton" btnColor="green" class={css.guest} onTap={play}>
            Play as Guest
          </CustomButton>
        )}
      </div>
    </TitleScenery>
  );
}
