import type { Ref } from '../../../platform/refs.ts';
import * as GameConstants from '../../game/GameConstants.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import * as FramesLogic from '../collection/FramesLogic/index.ts';
import { SeasonFrame } from '../collection/SeasonFrame.tsx';
import * as RiverRace from '../riverRace/RiverRace.ts';
import type { LeaderboardUser } from './events/LeaderboardData.ts';
import css from './RankingCard.module.css';
import * as tournament from './tournament/index.ts';

interface Props {
  user: LeaderboardUser;
  rank: number;
  /** On the player's own card: what marks the coins that it may win. */
  rewardRef?: Ref;
}

const medals = ['medal_gold.png', 'medal_silver.png', 'medal_bronze.png'] as const;
/** How wide the coins of a rank are. */
const heaps = [127, 125, 124, 118, 118];

/** A player with their rank, their leaves and what they win if it stays so. */
export function RankingCard({ user, rank, rewardRef }: Props) {
  const medal = medals[rank - 1];
  const isMine = rewardRef !== undefined;
  return (
    <div class={`${css.card} ${isMine ? css.mine : ''}`}>
      <span class={css.rank}>
        {medal && <img src={QVThemes.url(medal)} alt="" />}
        <b>{rank}</b>
      </span>
      <img class={css.face} src={QVThemes.url(pictureOf(user))} alt="" />
      {isMine ? <SeasonFrame class={css.frame} /> : <OthersFrame user={user} />}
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

/** Other players' games may name anything. */
function pictureOf({ image }: LeaderboardUser): GameConstants.ProfileImage {
  const { profileImages } = GameConstants;
  return profileImages.find((name) => name === image) ?? profileImages[0];
}

function OthersFrame({ user }: { user: LeaderboardUser }) {
  const frame = user.gameSpecificData.f;
  if (!frame || !RiverRace.isValidRiverRaceV2Exp()) return null;
  return <img class={css.frame} src={FramesLogic.getFrameImageProvider(frame)} alt="" />;
}
