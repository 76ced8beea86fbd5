import { describeGames, makersGames } from '../../wire/makersGames.ts';

/** From the second day on, when the day's first 15 banners were seen 30 times and the later ones 75 times. */
const multipliers = '0=0.0^3.5_2.0|1.5^3.0_1.8|3.0^2.5_1.5&16=0.0^2.5_1.5|2.0^2.2_1.2|3.0^2.0_1.5';
const bannerCeiling = `2:0_16:0^30&16^75:0^30&16^75:${multipliers}:${multipliers}:10:1.0:0.0`;

/** What the game is tuned with, by the names under which it asks. A value may hold neither "," nor ";". */
export const runtimes: Record<string, string> = {
  /** For Android and iOS: 2 makes builds that are too old update before the game goes on, 0 only offers updates. */
  upis: '0:0',
  /** The builds that are too old: from, to, and single ones joined by "^". */
  fura: '1:89:',
  /** Those that are offered an update; after how many days again, and at which start of a day. */
  sura: '90:99::2:1',
  /** Coins for a finished country, for the normal, the wind and the strong hint, and for a social login. */
  eco_con: '50:100:150:200:150',
  /** Words that fill the bonus meter, level by level, and the coins in it. */
  bw: '60-80-100-120-140-160-180-200:25-25-25-25-25-25-25-25',
  /**
   * The first puzzle with hidden words, and how many puzzles there are from one to the next. At the end the coins, in
   * percent of a word's length: for players with more than 200 coins, and for the others.
   */
  hw1: '35:2:::0:100:200:100',
  /**
   * The store with bundles: first for players who haven't paid before, then for payers. 1 opens it with a few packs,
   * and 0 with all; `lib/features/store/DealsLogic/settings.ts` says what the rest is.
   */
  st1: '1:1:1:1:200:14:1:1:600:72:2:1:600',
  stp1: '1:1:1:1:200:14:1:1:600:72:2:1:600',
  /** How often a game without adverts may be offered unasked, once a day; -1 is without end. */
  na: '3',
  /** After how many puzzles adverts begin between them, then how many puzzles and seconds lie between two. */
  id: '25:2:180:0',
  /** From which level on there are banners; with 1, after the first launch everywhere. */
  bd: '20:0:0',
  /**
   * Videos for coins: the level with which they begin, fewer than how many coins bring them sooner, in how many minutes
   * there are how many, and the coins for each.
   */
  w2ed: '14:100:60:4:25',
  /**
   * The videos that an outro offers: from which level on; how many puzzles lie between two offers, for players who have
   * been here for so many days; 0 for better hints, 1 for wind hints, or 2 for coins, and for how many minutes. Then the
   * country's coins and the prices of normal and wind hints for these players, whether such videos count for quests and
   * towards the most in an hour, and the price of strong hints.
   */
  w2eo1: '10:0-8-15-31-60-121:4-4-4-4-4-4:0:15:50:100:150:1:1:200',
  /** The gift boxes, day by day: coins, hints of each kind, then minutes for which each kind costs half. */
  dr: '10:20:0-1:10:20:10:10:20:0-0-1:10:20:10:10:20',
  /** The days in a row that pay more, every how many days do after them, and the rewards: the last one for all others. */
  drm: `7-15-30-50-75-100:25:${['15-1-----20', '15-1-----20', ...Array(5).fill('15-----20-20')].join(':')}`,
  /** The last level with a welcome gift, fewer than how many coins it takes before and on that level, and its coins. */
  wr: '38:100:500:200',
  /** The country at whose end players are shown that stamps tell something, where hints come early: `ftue_v3`. */
  sff: '1',
  /** The last levels of a country, in percent, after which players are told what its end brings. */
  sto: '20',
  /** The level with which daily challenges begin, and the levels solved in a day after which players are led to one. */
  dcep: '25',
  dcp: '4',
  /** The days of the milestone bar, where days in a row don't count, and what each pays. */
  dcmr: '5:0:0:0:0:150-1-0-0-0-20-0',
  /** Where they do: after how many days there is a shield, by variant. */
  dcs: '3-1000',
  /**
   * How the price ceiling for a player's banners follows from what earlier ones have earned. Each value has entries for
   * some variants of "taviq_banner_max"; `taviq/max/PriceCeilingBanner/` says what is in them.
   */
  ampcb_control: `0:${bannerCeiling}`,
  ampcb_var: `1_2:${bannerCeiling}`,
  /** The level with which quests begin. */
  qcep: '21',
  /** The version of the quests, for Android and iOS (1). With another one, games load them anew. */
  vexo_qc_ab_0: '1',
  vexo_qc_ab_1: '1',
  vexo_qc_ab_2: '1',
  /**
   * The versions of the files that the game renews, by the names in `assets/configs/downloader.json`. One that the app is
   * packaged with needs a version above its own, which `lib/GameDownloadManager.ts` knows: others are fetched for nothing.
   */
  dicv: '3',
  cofv: '1',
  cobv: '1',
  stav: '1',
  frav: '1',
};

/** What quests are tuned with. */
export const questRuntimes: Record<string, string> = {
  /** The days from the install until there are daily quests: for players who have paid, and for the others. */
  dqut: '2:2',
  ...describeGames(makersGames),
};
