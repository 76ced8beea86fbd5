import * as navigation from '../../../../platform/navigation/index.ts';
import { GradientText } from '../../../../platform/painting/effects.tsx';
import * as DailyRewardsController from '../../../controller/DailyRewardsController.ts';
import * as DealsLogic from '../../../controller/DealsLogic.ts';
import * as NoAdsController from '../../../controller/NoAdsController.ts';
import * as QVThemes from '../../../controller/QVThemes.ts';
import * as ScreenTransition from '../../../controller/ScreenTransition.ts';
import * as LLPController from '../../../coreQV/llp/LLPController/index.ts';
import { QVTimer } from '../../../coreQV/supplemental/ui/QVTimer.tsx';
import * as WisdomTournament from '../../../events/leaderboard/controller/WisdomTournament.ts';
import * as LBEventStartPopup from '../../../events/leaderboard/popups/LBEventStartPopup.ts';
import * as RiverRace from '../../../events/riverRace/controller/RiverRace.ts';
import { IconFooter } from '../../../events/riverRace/screens/IconFooter.tsx';
import * as TrackUtil from '../../../TrackUtil/index.ts';
import * as VexoFeatures from '../../../VexoFeatures.ts';
import { CustomTrophy } from '../../CustomWidgets/CustomTrophy.tsx';
import { DealsIcon } from '../../CustomWidgets/DealsIcon.tsx';
import { SideButton } from '../../CustomWidgets/SideButton.tsx';
import look from '../../look.module.css';
import * as DailyRewardPopup from '../../popups/dailyReward/DailyRewardPopup.ts';
import type { LandingPageState } from './LandingPageRevamp.ts';
import css from './SideButtons.module.css';

/** What goes on beside the puzzles, around the profile block. A feature that is off leaves its place empty. */
export function SideButtons({ page }: { page: LandingPageState }) {
  const deal = DealsLogic.activeDealType();
  return (
    <>
      <div class={css.events}>
        {WisdomTournament.shouldShowEventsUI() && <Tournament />}
        {RiverRace.shouldShowEventsUI() && <Race />}
      </div>
      <div class={css.offer} ref={page.fade}>
        {deal ? <DealsIcon activeDealType={deal} /> : <NoAds />}
      </div>
      <div class={css.reward} ref={page.fade}>
        {DailyRewardsController.shouldSurfaceDailyRewards() && <DailyReward />}
      </div>
      <div class={css.games} ref={page.fade}>
        {VexoFeatures.canShowAdwallIcon() && <MoreGames />}
      </div>
    </>
  );
}

function Tournament() {
  const event = WisdomTournament.wisdomTournamentEventObj;
  const hasEnded = event?.hasEventEnded() ?? false;
  const isUnlocked = WisdomTournament.hasUserClearedEligibilityPuzzle;
  const sign = hasEnded ? '?' : String(event?.leaderboardData.userRank ?? '');
  const isRunning = WisdomTournament.getIsEventStartedOnClient() && !hasEnded;
  const open = () => {
    const screen = TrackUtil.getCurrentScreenTracking();
    TrackUtil.sendDialogTracking(screen, 'leaderboard', WisdomTournament.getEventStatusTracking());
    if (isUnlocked) navigation.replaceAll(ScreenTransition.leaderboardScreenRoute());
    else LBEventStartPopup.show();
  };
  return (
    <SideButton
      name="leaderboardButton"
      // What is over makes room for what isn't.
      class={isRunning ? '' : css.last}
      label={isUnlocked ? <TimeLeft hasEnded={hasEnded} /> : 'New'}
      onTap={open}
    >
      <CustomTrophy class={css.trophy ?? ''} iconOnTrophy={isUnlocked ? sign : 'leaf'} />
    </SideButton>
  );
}

function TimeLeft({ hasEnded }: { hasEnded: boolean }) {
  if (hasEnded) return 'Results';
  return (
    <QVTimer eventStarted timeAtStart={WisdomTournament.getTimeLeftForEventEnd()} timeFormat={3} timeUp="Results" />
  );
}

function Race() {
  const open = () => {
    TrackUtil.sendDialogTracking('linear_progression', 'river_race', RiverRace.getEventStatusTracking());
    navigation.replaceAll(ScreenTransition.riverRaceScreenRoute());
  };
  return (
    <SideButton name="riverRaceButton" label={<IconFooter />} onTap={open}>
      <img class={css.wheel} src={QVThemes.url('icon_wheel_2.png')} alt="" />
      <GradientText class={css.rank} fill="linear-gradient(#a6440f, #5f190f)">
        {RiverRace.riverRaceEventObj?.leaderboardData.userRank}
      </GradientText>
    </SideButton>
  );
}

function NoAds() {
  if (!NoAdsController.isBuilt || NoAdsController.isNoAdsPackageBuyer.value) return null;
  const buy = () => {
    TrackUtil.sendDialogTracking(TrackUtil.getCurrentScreenTracking(), 'no_ads');
    NoAdsController.buyNoAdsPackage();
  };
  return (
    <SideButton name="noAdsButton" onTap={buy}>
      <img class={css.noAds} src={QVThemes.url('icon_no_ads.png')} alt="No ads" />
    </SideButton>
  );
}

function DailyReward() {
  const isWaiting = !DailyRewardsController.isRewardClaimedForToday();
  const open = () => {
    DailyRewardsController.fireDailyRewardButtonTapTracking(isWaiting);
    DailyRewardPopup.show(false);
  };
  return (
    <SideButton ref={LLPController.dailyRewardButtonKey.ref} onTap={open}>
      <img class={css.gift} src={QVThemes.url('gift_box.png')} alt="Daily reward" />
      {isWaiting && <i class={`${look.dot} ${css.dot}`} />}
    </SideButton>
  );
}

function MoreGames() {
  return (
    <SideButton name="moreGamesButton" onTap={() => VexoFeatures.adwallIconTapAction('linear_progression')}>
      <img class={css.pad} src={QVThemes.url('ad_wall_icon_1.png')} alt="" />
      <img class={css.shade} src={QVThemes.url('ad_wall_gradient.png')} alt="" />
      <span class={css.more}>
        More
        <br />
        games!
      </span>
    </SideButton>
  );
}
