import { computed, signal } from '@preact/signals';
import { ScrollController } from '../../../platform/lists/ScrollController.ts';
import { moves } from '../../../platform/motion/moves.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { Owner } from '../../../platform/Owner.ts';
import { ViewKey } from '../../../platform/ViewKey.ts';
import * as Positioning from '../../core/Positioning.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as ScreenTransition from '../ScreenTransition.ts';
import * as ProfilePopup from '../settings/ProfilePopup.ts';
import type { LeaderboardUser } from './events/LeaderboardData.ts';
import { LeaderboardAnimations } from './LeaderboardAnimations.ts';
import { isResultCalculating } from './LeaderboardChangeNotifiers.ts';
import { leaderboardScreenState } from './LeaderboardScreen.ts';
import * as tournament from './tournament/index.ts';

/** A card with the space above it, and the rows that are seen at once, in units of the design's height. */
export const ROW = 240;
const VISIBLE_ROWS = 6;

/** One visit to the leaderboard. */
export class LeaderboardScreenState extends Owner {
  readonly animations = new LeaderboardAnimations(this);
  readonly scroll = new ScrollController();
  /** The room as it was when the player came, or as it is in the end: cards don't change places under their eyes. */
  readonly room = signal(copyRoom());
  readonly hasResults = signal(tournament.wisdomTournamentEventObj.leaderboardData.finalRefreshRespReceived);
  readonly cta = signal<'Continue' | 'Collect'>(tournament.isRewardDue() ? 'Collect' : 'Continue');
  /** The coins on the player's card in the list, and on its copy at the edge. */
  readonly rewardKey = new ViewKey('lb_reward');
  readonly stickyRewardKey = new ViewKey('lb_reward_sticky');
  private isGoingBack = false;

  /** At which edge of the list the player's card waits while it is out of sight. */
  readonly sticky = computed(() => {
    const place = (this.room.value.rank - 1) * ROW;
    const offset = this.scroll.offset / Positioning.getDefaultHeightDim(1);
    if (place < 0) return undefined;
    if (offset > place) return 'top';
    return offset <= place - VISIBLE_ROWS * ROW + 80 ? 'bottom' : undefined;
  });

  constructor() {
    super();
    this.register(leaderboardScreenState);
    this.own(() => this.scroll.dispose());
    this.own(navigation.onBack(() => this.goBack('back')));
    this.scroll.onMoved((towards) =>
      TrackUtil.sendDialogTracking('leaderboard', 'scroll', towards === 'begin' ? 'down' : 'up'),
    );
    this.after(160, () => this.animations.enter());
    if (tournament.shouldPlayFinalRankAnimation()) this.after(300, () => this.animations.celebrate());
    else if (this.cta.peek() === 'Collect') this.animations.skipCelebration();
    tournament.markOutroFtueSeen();
    // Another device of the player's may have paid them.
    if (tournament.isRewardDue()) tournament.wisdomTournamentEventObj.syncToServer(true);
  }

  refresh(): void {
    this.room.value = copyRoom();
  }

  /** The countdown has ended before the player's eyes. */
  endTime(): void {
    isResultCalculating.value = true;
    track('view');
  }

  /** The results have come while the player waited for them. */
  async showResults(): Promise<void> {
    this.hasResults.value = true;
    this.scroll.jumpTo(0);
    this.refresh();
    await this.animations.uncover();
    if (!tournament.isRewardDue()) return;
    this.cta.value = 'Collect';
    this.animations.celebrate();
  }

  /** The button at the bottom. */
  goOn(): void {
    if (this.cta.peek() === 'Continue') this.goBack('continue');
    else this.collect();
  }

  private async collect(): Promise<void> {
    if (!tournament.isRewardDue()) {
      if (tournament.wisdomTournamentEventObj.isRewardClaimedElsewhere()) this.goBack('continue');
      return;
    }
    const isTaken = tournament.grantLeaderboardReward();
    const { leaderboardData } = tournament.wisdomTournamentEventObj;
    const score = tournament.wisdomTournamentEventObj.getMyScore();
    tournament.trackingCallback('claim', `${leaderboardData.userRank}`, `${score}`);
    track('collect');
    if (isTaken) await this.animations.playCoinGrant(this.sticky.peek() ? this.stickyRewardKey : this.rewardKey);
    this.cta.value = 'Continue';
    this.animations.enter();
  }

  /** Back to where the player came from, but not without the coins that they have won. */
  goBack(source: 'back' | 'continue'): void {
    if (tournament.isRewardDue() || this.isGoingBack) return;
    this.isGoingBack = true;
    track(source);
    if (!navigation.pop()) navigation.replaceAll(ScreenTransition.lastScreenRoute());
  }

  readonly openProfile = (): void => {
    track('self_card_tap');
    ProfilePopup.show();
  };

  /** It grows when it comes in, and again when there is something to collect. */
  readonly button = moves({
    scale: () => {
      const { collectSize, entrySize } = this.animations;
      return entrySize() * (this.cta.value === 'Collect' ? collectSize() : 1);
    },
    opacity: () => {
      const { collectPresence, coverPresence } = this.animations;
      return this.cta.value === 'Collect' ? collectPresence() : this.presenceOf(coverPresence());
    },
  });

  readonly backButton = moves({
    opacity: () => {
      const { backPresence, coverPresence } = this.animations;
      return this.cta.value === 'Collect' ? backPresence() : this.presenceOf(coverPresence());
    },
  });

  /** Whoever has won coins can't leave without them: the ways out go with what covers the ranks. */
  private presenceOf(cover: number): number {
    return tournament.isRewardDue() ? cover : 1;
  }
}

function copyRoom(): { users: readonly LeaderboardUser[]; rank: number } {
  const { lbUsersMap, userRank } = tournament.wisdomTournamentEventObj.leaderboardData;
  return { users: [...lbUsersMap.values()].map((user) => ({ ...user })), rank: userRank };
}

export function track(action: string): void {
  const from = TrackUtil.getLastScreenTracking();
  TrackUtil.sendDialogTracking('leaderboard', action, tournament.getEventStatusTracking(), from);
}
