import { bool, int, layout, listOf, may, type Of, optional, real, tableOf, text } from '../../platform/record.ts';

/*
 * How the quest centre looks, as the servers describe it. A picture is the name of a file in the pack that comes with it; an
 * empty one is none. Lengths are in the measures of `UiKit`, but for corners and shadows, which are in the page's pixels.
 */

/** Red, green and blue up to 255, and the opacity up to 1; an empty list gives no colour. */
const colour = listOf(real);
const pair = listOf(real);
const picture = text;

/** The bar with title and wallet. */
export const AppBarUiData = layout({
  appBarColor: may('app_bar_color', colour),
  appBarHeaderText: may('app_bar_header_text', text),
  /** Left and right of the title. */
  appBarHeaderContainerMargin: may('app_bar_header_container_margin', pair, [220, 75]),
  /** The title's letters are as large. */
  appBarHeaderContainerHeight: may('app_bar_header_container_height', int, 70),
  appBarHeaderContainerWidth: may('app_bar_header_container_width', int, 300),
  showAppBarHeaderShadow: may('show_app_bar_header_shadow', bool),
  appBarHeaderTextColor: may('app_bar_header_text_color', colour),
  coinWalletBgColor: may('coin_wallet_bg_color', colour),
  coinWalletTextColor: may('coin_wallet_text_color', colour),
  /** Nothing shows it, and yet no centre opens without it. */
  appBarQuestIcon: may('app_bar_quest_icon', picture),
  appBarBackIcon: may('app_bar_back_icon', picture),
  appBarCoinIcon: may('app_bar_coin_icon', picture),
  appBarStoreIcon: may('app_bar_store_icon', picture),
  /** 0, 1 or 2; as in all layouts here, any other number is 0. */
  walletLayout: may('wallet_layout', int),
  /** 1 has all parts stand at the bar's lower edge. */
  appBarCrossLayout: may('app_bar_cross_alignment_layout', int),
  appBarHeight: may('app_bar_height', int, 168),
  /** In milliseconds, for the wallet to count up. */
  coinAnimDuration: may('coin_anim_duration', int, 1000),
});
export type AppBarUiData = Of<typeof AppBarUiData>;

/** A tile with quests of one kind. */
export const QuestCenterSectionUIData = layout({
  sectionHeaderTextSize: may('section_header_text_size', int, 48),
  /** "daily", "weekly", "xpromo" or "legendary": the key under which it stands. */
  sectionType: may('section_type', text),
  sectionBgColor: may('section_bg_color', colour, [255, 255, 255, 1]),
  /** Without one, the tile has a single colour. */
  sectionGradientBgEnd: may('section_gradient_bg_end', colour),
  /** Without a title, the section has no header. */
  sectionHeaderText: may('section_header_text', text),
  sectionHeaderTextColor: may('section_header_text_color', colour),
  sectionSubHeaderText: may('section_sub_header_text', text),
  sectionSubHeaderTextColor: may('section_sub_header_text_color', colour),
  isSectionTimerShown: may('section_timer_shown', bool),
  sectionTimerTextColor: may('section_timer_text_color', colour),
  /** "cal_img" is the header's picture; "lock_img", "clock_img", "dq_button" and "claim_tick" are for daily quests. */
  sectionSpecificAssets: may('section_specific_asset', tableOf(picture)),
});
export type QuestCenterSectionUIData = Of<typeof QuestCenterSectionUIData>;

/** The screen, its sections and the rows in them. */
export const QuestListUIData = layout({
  /** Opacity, and how far it spreads. */
  questTileShadow: may('quest_tile_shadow', pair, [0.2, 0]),
  /** Above and below, and at the sides. */
  sectionHeaderMargin: may('section_header_margin', pair, [28, 27]),
  sectionTileCornerRadius: may('section_tile_corner_radius', real),
  /** Players who are too new for daily quests see when they will come. */
  shouldShowDQLockTimer: may('daily_quest_unlock_timer_shown', bool),
  dailyQuestToastEnabled: may('daily_quest_toast_enabled', bool),
  /** Quests of a section without a title stand in the one before it. */
  shouldMergeSections: may('should_merge_sections', bool),
  qcDefaultBg: may('qcDefaultBg', colour),
  qcBgImageMobile: may('qcBgImageMobile', picture),
  qcBgImageTab: may('qcBgImageTab', picture),
  questColorGradientStart: may('questColorGradientStart', colour),
  questColorGradientEnd: may('questColorGradientEnd', colour),
  buttonLayout: may('button_layout', int),
  timerLayout: may('timer_layout', int),
  progressBarBorderColor: may('progress_bar_border_color', colour, [0, 0, 0, 1]),
  progressBarLayout: may('progress_bar_layout', int),
  questTileCornerRadius: may('quest_tile_corner_radius', real, 10),
  showSectionHeaderShadow: may('show_section_header_shadow', bool),
  questDescriptionTextColor: may('quest_description_text_color', colour),
  questTimerTextColor: may('quest_timer_text_color', colour),
  /** Stands in for a quest's icon that can't be had. */
  hostGameImage: may('game_image', picture),
  /** The buttons: of what leads elsewhere, … */
  unclaimedButtonResource: may('unclaimed_button', picture),
  questListCoinIcon: may('quest_list_coin_icon', picture),
  /** … of a reward that waits, … */
  claimedButtonResource: may('claimed_button', picture),
  /** … and of all else. Without a picture it is drawn as an outline. */
  normalButtonResource: may('normal_button', picture),
  questTimerBanner: may('quest_timer_banner', picture),
  questTimerClockIcon: may('quest_timer_icon', picture),
  progressBarEmptyColor: may('progress_bar_empty_color', colour),
  progressBarFillColorStart: may('progress_bar_fill_color_gradient_start', colour),
  progressBarFillColorEnd: may('progress_bar_fill_color_gradient_end', colour),
  progressBarValueTextColor: may('progress_bar_value_text_color', colour),
  /** In parts of a row's height. */
  normalBtnRadius: may('normal_btn_radius', real),
  btnRewardFontSize: may('btn_reward_font_size', real),
  redirectionQuestTextColor: may('redirection_quest_text_color', colour),
  nonRedirectionQuestTextColor: may('non_redirection_quest_text_color', colour),
  completedQuestRewardTextColor: may('completed_quest_reward_text_color', colour),
  questCTATextColor: may('quest_CTA_text_color', colour),
  questSectionMap: may('quest_section_map', tableOf(QuestCenterSectionUIData)),
  /** "inter" is a typeface; any other word leaves the usual one. */
  fontToBeUsed: may('font', text, 'default'),
  /** At the sides, and above and below. */
  sectionMargin: may('section_margin', pair, [0, 0]),
});
export type QuestListUIData = Of<typeof QuestListUIData>;

/** The bar that leads back into the game. */
const BackToPuzzleData = layout({
  backToPuzzleBg: may('back_to_puzzle_bg', colour),
  backToPuzzleButtonResource: may('back_to_puzzle_button', picture),
});

export const QuestCenterUIData = layout({
  appBarUiData: may('appBarUIData', optional(AppBarUiData)),
  questListUiData: may('questListUIData', optional(QuestListUIData)),
  backToPuzzleData: may('backToPuzzleData', optional(BackToPuzzleData)),
});
export type QuestCenterUIData = Of<typeof QuestCenterUIData>;

export const QuestCenterUIMetaData = layout({
  version: may('version', int, -1),
  /** Where the pack is, and its name. Its pictures lie in a folder of that name, without the ".zip". */
  assetsUrl: may('assetsUrl', text),
  fileName: may('fileName', text),
  /** "qc_control" and, where something is tried out, one for each variant. */
  variantUIData: may('variantUIData', tableOf(QuestCenterUIData)),
  /** Where the pack lies on this device. The servers don't say it. */
  folder: may('folder', text),
});
export type QuestCenterUIMetaData = Of<typeof QuestCenterUIMetaData>;
