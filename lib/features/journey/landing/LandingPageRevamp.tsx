import { useComputed } from '@preact/signals';
import * as navigation from '../../../../platform/navigation/index.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { FooterArea } from '../../../widgets/FooterArea.tsx';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import { LlpDCBanner } from '../../dailyChallenge/LlpDCBanner.tsx';
import { Ftue } from '../../tutorials/Ftue.tsx';
import { CountryPicture } from '../CountryPicture.tsx';
import { LLPTopBar } from '../LLPTopBar.tsx';
import { NavBar } from '../NavBar.tsx';
import css from './LandingPageRevamp.module.css';
import { LandingPageState, openSettings, openStore } from './LandingPageState.ts';
import { ProfileBlock } from './ProfileBlock.tsx';
import { SideButtons } from './SideButtons.tsx';

/** Between two puzzles: the country, the player, and the ways on. */
export function LandingPageRevamp() {
  const page = useOwned(() => new LandingPageState());
  const { enter, covered } = navigation.useRoute();
  // As long as another page is still seen, a second tap was meant for a button there.
  const isUntouchable = useComputed(
    () => page.isBusy.value || enter.status !== 'completed' || covered.status !== 'dismissed',
  );
  page.changes.value;
  const hasNavBar = DailyChallengeController.isEligibleForDailyChallenge();
  const isContentOver = GameController.isContentOver();
  return (
    <main class={css.screen} inert={isUntouchable}>
      <CountryPicture />
      <LLPTopBar
        onBack={() => page.goBack()}
        onSettings={openSettings}
        onStore={openStore}
        backRef={page.fade.back}
        settingsRef={page.fade.settings}
        storeRef={page.fade.store}
      />
      <ProfileBlock page={page} />
      <LlpDCBanner page={page} />
      <div ref={page.fade.page}>
        <FooterArea
          ctaText={isContentOver ? 'Stay tuned!' : `Play Level ${GameController.getCurrentPuzzleLevel()}`}
          ctaTapFunction={() => page.play()}
          isActiveCTA={!isContentOver}
          isCTATextDisabled={isContentOver}
          isNavBarShown={hasNavBar}
        />
      </div>
      <SideButtons page={page} />
      {hasNavBar && <NavBar selectedIndex={1} fade={page.fade.tabs} />}
      <Ftue />
    </main>
  );
}
