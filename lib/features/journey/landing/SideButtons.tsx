import * as LLPController from '../../../game/LLPController/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import look from '../../../widgets/look.module.css';
import { OfferButton, RaceButton, SideButton, TournamentButton } from '../../../widgets/SideButton.tsx';
import * as LeaderboardChangeNotifiers from '../../leaderboard/LeaderboardChangeNotifiers.ts';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import * as DailyRewardPopup from '../../rewards/DailyRewardPopup.ts';
import * as DailyRewardsController from '../../rewards/DailyRewardsController.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import * as NoAdsController from '../../store/NoAdsController.ts';
import type { LandingPageState } from './LandingPageRevamp.ts';
import css from './SideButtons.module.css';

/** What goes on beside the puzzles, around the profile block. A feature that is off leaves its place empty. */
export function SideButtons({ page }: { page: LandingPageState }) {
  page.changes.value;
  LeaderboardChangeNotifiers.toggleForRebuiltEventsUI.value;
  const tournament = WisdomTournament.wisdomTournamentEventObj;
  const isTournamentLive = WisdomTournament.getIsEventStartedOnClient() && !tournament?.hasEventEnded();
  return (
    <>
      <div class={`${css.events} ${isTournamentLive ? '' : css.raceFirst}`}>
        {WisdomTournament.shouldShowEventsUI() && <TournamentButton iconOnTrophy={getStringForIconOnTrophy()} />}
        {RiverRace.shouldShowEventsUI() && <RaceButton rank={RiverRace.riverRaceEventObj?.leaderboardData.userRank} />}
      </div>
      <div class={css.offer} ref={page.fade}>
        <OfferButton isNoAdsOffered={NoAdsController.isBuilt && !NoAdsController.isNoAdsPackageBuyer.value} />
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

function getStringForIconOnTrophy(): string {
  const event = WisdomTournament.wisdomTournamentEventObj;
  if (!event || !WisdomTournament.hasUserClearedEligibilityPuzzle) return 'leaf';
  return event.hasEventEnded() ? '?' : String(event.leaderboardData.userRank);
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
