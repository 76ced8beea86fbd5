import type { Ref } from '../../../platform/refs.ts';
import * as GameConstants from '../../game/GameConstants.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { SeasonFrame, WornFrame } from '../collection/SeasonFrame.tsx';
import type { LeaderboardUser } from './events/LeaderboardData.ts';
import { Medal } from './events/Medal.tsx';
import css from './RankingCard.module.css';
import * as tournament from './tournament/index.ts';

interface Props {
  user: LeaderboardUser;
  rank: number;
  /** On the player's own card: what marks the coins that it may win. */
  rewardRef?: Ref;
}

/** How wide the coins of a rank are. */
const heaps = [127, 125, 124, 118, 118];

/** A player with their rank, their leaves and what they win if it stays so. */
export function RankingCard({ user, rank, rewardRef }: Props) {
  const isMine = rewardRef !== undefined;
  return (
    <div class={`${css.card} ${isMine ? css.mine : ''}`}>
      <Medal rank={rank} class={css.rank} />
      <img class={css.face} src={QVThemes.url(GameConstants.profileImageOf(user.image))} alt="" />
      {isMine ? <SeasonFrame class={css.frame} /> : <WornFrame picture={user.gameSpecificData.f} class={css.frame} />}
      <b class={css.name}>{user.username}</b>
      <span class={css.score}>
        <img src={QVThemes.url('leaf_gold.png')} alt="" />
        {user.score}
      </span>
      {rank > tournament.getNumberOfRewardPositions() ? (
        <span class={css.nothing}>-</span>
      ) : (
        <span class={css.reward}>
          <img
            src={QVThemes.url(rank === 2 ? 'coin_stack_2.png' : 'coin_stack_1.png')}
            style={{ '--width': heaps[rank - 1] }}
            alt=""
            ref={rewardRef}
          />
          {tournament.getRewardForRank(rank)}
        </span>
      )}
    </div>
  );
}
