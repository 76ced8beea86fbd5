/**
 * The variant that every player here gets of each experiment: the one under which there is something to see. For
 * another one, change the number and start the servers anew; games that run have it a minute later.
 */
export const experiments: Record<string, number> = {
  /**
   * Stays at 0. Which series of puzzles a new player gets is drawn before any server answers, by the shares in
   * `assets/configs/hardCodedExp.json`; without this line, each start would draw anew.
   */
  content: 0,
  /** Some puzzles from the 35th on hide words that pay coins; 2 has settings of its own. */
  hidden_words: 1,
  /** What a found word is praised for: 0 for its length, 1 for having taken long. */
  gratification_logic: 0,
  /** How many players are said to have solved a level: ever fewer, or with 1 nearly all. */
  solved_by_logic: 0,
  /** The wind blows all useless letters away at once. */
  wind_hint_opts: 1,
  /** The strong hint comes earlier. */
  ftue_v3: 1,
  /** Players who are stuck are pointed at a word. */
  ux_nudges: 1,
  /** Buttons move when there is something new behind them. */
  button_nudge: 1,
  /** The player is shown where to change name and picture. */
  profile_ftue: 1,
  /** Players who have turned notifications down are asked again. */
  notif_perm_resurfacing: 1,

  /** A puzzle for each day; 2 also offers it after main puzzles. */
  daily_challenge: 1,
  /** Days in a row count. */
  dc_streak: 1,
  /** The daily puzzle has a button that leads back to the main ones. */
  dc_redirect_opts: 1,
  /** Countries have stamps to collect. */
  stamp_collection: 1,

  /** The tournament of the week. */
  wisdom_tournament: 1,
  /** Its rooms have 25 players, of whom three win coins; with 1 they have 50, and five win. */
  wt_lb_size: 0,
  /** The race down the river. */
  river_race: 1,
  /** With 1 it begins with fewer than five players, too. */
  rr_funnel: 0,
  /** It is also for the season's frames; 2 gives no coins beside them. */
  river_race_v2: 1,

  /** A gift for each day. */
  daily_reward: 1,
  /** A gift for a new player. */
  welcome_reward: 1,
  /** The store has bundles, and there are deals. */
  iap_bundles: 1,
  /** A purchase ends the adverts. */
  no_ads: 1,
  /** For ten dollars instead of six. */
  no_ads_pricing: 0,

  /** Adverts between puzzles. */
  taviq_interstitial: 1,
  /** They come before the outro, not with the next puzzle. */
  intl_surfacing: 0,
  /** Adverts below the puzzle. */
  taviq_banner: 1,
  /** And below every popup. */
  banner_surfacing: 0,
  /** Coins for watching an advert. */
  taviq_w2e: 1,
  /** Which banners, adverts between puzzles and videos there are. */
  taviq_banner_max: 1,
  taviq_inter_max: 1,
  taviq_w2e_max: 1,
  /** They are offered after a puzzle. */
  w2e_outro: 1,
  /** They are offered to players who leave the store. */
  watch_to_earn: 1,

  /** Quests, for rewards in this game and others. */
  quest_centre: 1,
  /** The wall that shows the other games. */
  adwall: 1,
};
