import { useOwned } from '../../../../platform/Owner.ts';
import * as FacebookController from '../../../coreQV/supplemental/standalone/FacebookController.ts';
import { CustomButton } from '../../CustomWidgets/CustomButton.tsx';
import { LoginButton } from '../../CustomWidgets/LoginButton.tsx';
import { TitleScenery } from '../../CustomWidgets/TitleScenery.tsx';
import look from '../../look.module.css';
import { SettingsButton } from '../llpScreen/LLPTopBar.tsx';
import css from './HomeScreen.module.css';
import { changes, HomeScreenState, login, openSettings, play } from './HomeScreen.ts';

/** Where the game begins, for who comes back to it. */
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
        <div class={`${css.main} ${isLoginOffered ? css.login : css.play}`} ref={screen.mainButton}>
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
