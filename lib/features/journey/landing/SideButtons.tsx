import * as LeaderboardChangeNotifiers from '../../leaderboard/LeaderboardChangeNotifiers.ts';
import { TournamentButton } from '../../leaderboard/TournamentButton.tsx';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import { MoreGamesButton } from '../../quests/MoreGamesButton.tsx';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import { DailyRewardButton } from '../../rewards/DailyRewardButton.tsx';
import * as DailyRewardsController from '../../rewards/DailyRewardsController/index.ts';
import { RaceButton } from '../../riverRace/RaceButton.tsx';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import * as NoAdsController from '../../store/NoAdsController.ts';
import { OfferButton } from '../../store/OfferButton.tsx';
import type { LandingPageState } from './LandingPageState.ts';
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
        {WisdomTournament.shouldShowEventsUI() && (
          <TournamentButton iconOnTrophy={WisdomTournament.getTrophyStateOnOutro(false)} />
        )}
        {RiverRace.getIsEventStartedOnClient() && (
          <RaceButton rank={RiverRace.riverRaceEventObj?.leaderboardData.userRank} />
        )}
      </div>
      <div class={css.offer} ref={page.fade.page}>
        <OfferButton isNoAdsOffered={!NoAdsController.isNoAdsPackageBuyer.value} />
      </div>
      <div class={css.reward} ref={page.fade.page}>
        {DailyRewardsController.shouldSurfaceDailyRewards() && <DailyRewardButton />}
      </div>
      <div class={css.games} ref={page.fade.page}>
        {VexoFeatures.canShowAdwallIcon() && <MoreGamesButton />}
      </div>
    </>
  );
}
