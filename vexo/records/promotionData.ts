import { int, layout, may, section, text } from '../../platform/record.ts';

/* Counters that the promotions keep for the game, which alone knows what they mean. */

export const XpromoCoolDowns = layout({
  viewCount: may('viewCount', int),
  clickCount: may('clickCount', int),
});

export const XpromoClicks = layout({
  timestamp: may('ts', int),
  questId: may('questId', text),
  rewards: may('reward', int),
});

export const XplayClicks = layout({
  timestamp: may('ts', int),
  target: may('target', int),
  rewards: may('rewards', int),
});

export const XpromoDelayedGrantData = layout({
  rewardData: may('rewardData', section),
});
