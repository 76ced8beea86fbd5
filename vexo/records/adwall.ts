import { bool, int, later, layout, listOf, lowerText, may, type Of, tableOf, text } from '../../platform/record.ts';
import { VexoCallbackInfo } from './VexoCallbackInfo.ts';

const callback = later(() => VexoCallbackInfo);

/* The wall with the maker's other games. */

/** How the game starts it. */
export const AdwallInitParams = layout({
  gameId: may('gameId', int, -1),
  gameName: may('gameName', text),
  /** 1 is iOS. */
  clientId: may('clientId', int, -1),
  callbacks: may('callbacks', tableOf(callback)),
  isTablet: may('isTablet', bool),
  country: may('country', lowerText),
  isPayer: may('isPayer', bool),
  /** In seconds since 1970; 0 when nobody knows. */
  installTime: may('installTime', int),
  /** It may open by itself. */
  enableAutoTrigger: may('enableAutoTrigger', bool),
  /** It may open at all. */
  viewEnabled: may('viewEnabled', bool, true),
  build: may('build', int),
  /** The game wants to know when it has opened by itself. */
  relayAdwallStateInfo: may('relayAdwallStateInfo', bool),
});
export type AdwallInitParams = Of<typeof AdwallInitParams>;

/** Stands beside a configuration, and says how new that is. */
export const AdwallV2VersionConfig = layout({ version: may('version', int, -1) });

/** A game as all others may promote it. */
const AdwallV2GlobalQuests = layout({
  questId: may('questId', text),
  /** The game's name. */
  description: may('d', text),
  client: may('cli', int, -1),
  /** "installXGame" leads to the store. */
  questType: may('qt', text),
  /** Where it may show; none stands for everywhere. */
  countries: may('col', listOf(text)),
  gameHosted: may('gh', int, -1),
  /** The way to the store: "appId", "appLink" and "appPkg". */
  params: may('pa', tableOf(text)),
  relatedQuests: may('rq', listOf(text)),
  /** Pictures in place of the usual ones: "adwall_icon", "adwall_carousel" and "carousel_tab". */
  creatives: may('cr', tableOf(text)),
});
export type AdwallV2GlobalQuests = Of<typeof AdwallV2GlobalQuests>;

export const AdwallV2Global = layout({
  version: may('configVersion', int),
  quests: may('quests', tableOf(AdwallV2GlobalQuests)),
});

/** What this game does with it. */
const AdwallV2LocalQuests = layout({
  /** The smallest comes first. */
  priority: may('priority', int, 10_000),
  /** 1 is yes. */
  enabled: may('enabled', int),
  minBuild: may('minBuild', int),
  reward: may('re', text),
  custom: may('custom', tableOf(text)),
});
export type AdwallV2LocalQuests = Of<typeof AdwallV2LocalQuests>;

/** The games by the place where they are shown. */
export const AdwallV2Local = layout({
  version: may('configVersion', int),
  features: may('features', tableOf(layout({ contents: may('contents', tableOf(AdwallV2LocalQuests)) }))),
});

/** Both together, as the game hears of it. */
export const AdwallV2Config = layout({
  questType: may('qt', text),
  questId: may('id', text),
  description: may('d', text),
  gameHosted: may('gh', int),
  params: may('pa', tableOf(text)),
  countries: may('col', listOf(text)),
  creatives: may('creatives', tableOf(text)),
  client: may('cl', int),
  relatedQuests: may('r', listOf(text)),
  priority: may('p', int),
  enabled: may('enabled', int),
  minBuild: may('min_build', int),
  reward: may('re', text),
  custom: may('custom', tableOf(text)),
});
export type AdwallV2Config = Of<typeof AdwallV2Config>;

/** What the wall shows of a game; pictures are addresses. */
export interface AdwallGameInfo {
  icon: string;
  name: string;
  carousel: string;
  id: number;
}

export interface AdwallGames {
  games: readonly AdwallGameInfo[];
  /** Of the game around the wall. */
  gameIcon: string;
  gameName: string;
}
