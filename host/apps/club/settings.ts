import {
  EMBLEMS,
  GIFT,
  GIFTS_PER_REQUEST,
  MOST_MEMBERS,
  PRICE,
  REQUEST_COOL_DOWN,
  REQUEST_LIFETIME,
} from '../../../wire/clubs.ts';
import { savedGame, savedPlayer } from '../../savedGame.ts';

/* What the app tells the game about clubs, and about the player in them. */

interface Rules {
  /** In unix seconds. */
  nextGiftRequestAt: number;
  areRulesKnown: boolean;
  /** The club opens on its chat. */
  onChat: boolean;
}

/** All of it is texts. */
export function teamConfig({ areRulesKnown, nextGiftRequestAt, onChat }: Rules): string {
  const { coins, normalHints } = savedGame();
  const config = {
    cash: coins,
    bg: 'club_bg.webp',
    minScores: '0:500:1000:2500:5000:10000:20000',
    scoreText: 'Leaves',
    creationPrice: PRICE,
    maxMembers: MOST_MEMBERS,
    teamBadges: Array.from({ length: EMBLEMS }, (_, i) => i + 1).join(':'),
    matchmakingId: 0,
    giftType: GIFT,
    nextGiftRequestAt,
    giftRequestCoolDown: REQUEST_COOL_DOWN,
    numGiftsPerRequest: GIFTS_PER_REQUEST,
    giftRequestExpiry: REQUEST_LIFETIME,
    giftCurInventory: normalHints,
    // Players may have as many as they like.
    giftInventoryLimit: 0,
    isTeamPopupFtueShown: areRulesKnown,
    defaultTeamBadge: 1,
    defaultPic: 'profile_image_1.png',
    defaultPicNetwork: 0,
    openSource: onChat ? '' : 'title',
  };
  return JSON.stringify(Object.fromEntries(Object.entries(config).map(([key, value]) => [key, `${value}`])));
}

export function profile() {
  const { name, picture, score } = savedGame();
  const { qvId, syncId } = savedPlayer();
  return {
    refId: qvId,
    userName: name || (syncId ? `Guest_${syncId}` : 'Guest'),
    picId: picture || 'profile_image_1.png',
    network: 0,
    score,
    country: 'us',
  };
}

/** How clubs that may suit a player are found: those of the last weeks have a group of their own, the fourth. */
export const matchmaking = {
  numMatchmaking: '1',
  matchmakingConfig: JSON.stringify([
    {
      keys: ['quiet', 'friendly', 'eager', 'young'],
      scoresRange: [0, 100, 500],
      scoresMultiplier: [1, 5, 1],
      maxMatches: 20,
      minMatches: 20,
      addMatchFunc: 'ADD_TEAM_IN_MATCH',
      matchDetailsFunc: 'GET_TEAM_MATCH_DETAILS',
    },
  ]),
};
