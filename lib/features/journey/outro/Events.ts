import { signal } from '@preact/signals';
import type { Timeline } from '../../../../platform/motion/Timeline.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import * as SoundController from '../../../game/SoundController.ts';
import { whenFree } from '../../attention.ts';
import { afterEnd } from '../../leaderboard/events/afterEnd.ts';
import type { QVLeaderboardEvents } from '../../leaderboard/events/QVLeaderboardEvents.ts';
import * as LeaderboardChangeNotifiers from '../../leaderboard/LeaderboardChangeNotifiers.ts';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import type { Moments } from './entry.ts';
import * as OutroScreen from './OutroScreen.ts';

/** Tournament and river race, as far as the solved puzzle concerns them. */
export class Events {
  readonly burst = new Player();
  readonly trophyShine = new Player();
  readonly raceShine = new Player();
  /** The tournament still counts. Its trophy then stands above the race's wheel, otherwise below. */
  readonly isTournamentLive: boolean;
  readonly hasLeaves: boolean;
  readonly hasWheel: boolean;
  readonly isUpInTournament = WisdomTournament.shouldPlayRankUpAnimationOnOutro();
  readonly isUpInRace: boolean;
  /** As the race's button shows it: players see themselves move up. */
  readonly riverRaceRank;

  constructor(
    private readonly owner: Owner,
    private readonly shown: OutroScreen.Parameters,
    isEntering: boolean,
  ) {
    this.isTournamentLive = shown.shouldShowEventsUI && WisdomTournament.shouldShowEventsUiOnPuzzleScreen();
    this.hasLeaves = isEntering && this.isTournamentLive;
    this.hasWheel = isEntering && shown.shouldShowRiverRaceUI && RiverRace.shouldPlayWheelFlyAnimForRiverRace();
    this.isUpInRace = isEntering && RiverRace.shouldPlayRankUpAnimationOnOutro();
    this.riverRaceRank = signal(this.isUpInRace ? RiverRace.getOldRank() : rankIn(RiverRace.riverRaceEventObj));
    // The leaves bring a better rank. Where none fly, it is there from the beginning.
    LeaderboardChangeNotifiers.setTrophyStateOnOutro(this.hasLeaves);
    afterEnd(WisdomTournament.wisdomTournamentEventObj, owner, () => {
      LeaderboardChangeNotifiers.setTrophyStateOnOutro(false);
      OutroScreen.refreshScreen();
    });
    afterEnd(RiverRace.riverRaceEventObj, owner, OutroScreen.refreshScreen);
  }

  /** What happens at the buttons while the outro comes in. */
  join(timeline: Timeline, { blob, flights }: Moments, isLastOfCountry: boolean): void {
    if (this.hasLeaves) {
      timeline.cue(flights + 350, () => SoundController.playSound('lb_leaf_anim_Sound.mp3'));
      if (this.isUpInTournament) timeline.cue(flights + 1133, () => this.moveUpInTournament());
      timeline.cue(flights + (this.isUpInTournament ? 1953 : 1633), () => this.shine(this.trophyShine));
    }
    if (!this.shown.shouldShowRiverRaceUI) return;
    timeline.cue(flights, () => this.shine(this.raceShine));
    timeline.cue(flights + 745, () => {
      this.riverRaceRank.value = rankIn(RiverRace.riverRaceEventObj);
    });
    const calm = this.hasWheel ? flights + (this.isUpInRace ? 2145 : 1245) : blob + 300;
    timeline.cue(calm, () => whenFree(this.owner, () => RiverRace.checkAndForceShowRiverRaceScreen(isLastOfCountry)));
  }

  private moveUpInTournament(): void {
    LeaderboardChangeNotifiers.trophyStateOnOutro.value = String(rankIn(WisdomTournament.wisdomTournamentEventObj));
    this.burst.play('particle_burst');
  }

  private shine(player: Player): void {
    const play = () => void player.play('particle_shine');
    play();
    this.owner.every(6000, play);
  }
}

function rankIn(event: QVLeaderboardEvents | undefined): number {
  return event?.leaderboardData.userRank ?? 0;
}
