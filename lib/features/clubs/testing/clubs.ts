import type { Section } from '../../../../platform/record.ts';

/* Clubs as the servers tell of them, and what the app says of all. */

/** What the app sends whenever it opens the clubs. */
export const teamConfig = {
  cash: '500',
  bg: 'background.webp',
  minScores: '0:1000:5000',
  scoreText: 'Leaves',
  creationPrice: '100',
  maxMembers: '30',
  teamBadges: '1:2:3',
  matchmakingId: '0',
  giftType: 'normal_hint',
  nextGiftRequestAt: '0',
  giftRequestCoolDown: '3600',
  numGiftsPerRequest: '3',
  giftRequestExpiry: '86400',
  giftCurInventory: '2',
  giftInventoryLimit: '0',
  defaultPicNetwork: '0',
};

export const member = (id: string, more: Section = {}) => ({
  u: id,
  n: id,
  p: 'owl.png',
  e: 0,
  r: 10,
  j: 5,
  l: 5,
  w: 12,
  ...more,
});

/** Of a club, what the servers answer to whoever joins it, or has lost their record of it. */
export const club = (id: string, members: Section[], more: Section = {}) => ({
  t: { t: id, n: `Club ${id}`, s: `club${id}`, b: '2', j: 1, l: members[0]?.u, ca: 5, lu: 5, w: 12, ...more },
  s: { s: 100, h: 10, c: 20 },
  m: members,
});
