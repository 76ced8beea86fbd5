/*
 * How the quest centre looks. A game takes over another look when its version is higher, and other pictures when they have
 * another address. Colours are red, green, blue and opacity.
 */

type Colour = [number, number, number, number];

const clear: Colour = [0, 0, 0, 0];
const white: Colour = [255, 255, 255, 1];
const ink: Colour = [29, 36, 51, 1];
const brown: Colour = [122, 68, 16, 1];
const grey: Colour = [115, 131, 168, 1];

const PACK = 'quest_center_pack';

const section = (type: string, heading: string, from: Colour, to: Colour, pictures: object, more = '') => ({
  section_type: type,
  section_header_text: heading,
  section_header_text_size: 48,
  section_header_text_color: white,
  section_sub_header_text: more,
  section_sub_header_text_color: white,
  section_bg_color: from,
  section_gradient_bg_end: to,
  section_specific_asset: pictures,
});

const purple: [Colour, Colour] = [
  [154, 123, 255, 1],
  [79, 53, 230, 1],
];

const dailyPictures = {
  cal_img: 'calendar.png',
  lock_img: 'lock.png',
  clock_img: 'clock.png',
  dq_button: 'daily_button.png',
  claim_tick: 'done.png',
};

/** `%content%` stands for the content server's address. */
export const questCenter = {
  version: 1,
  assetsUrl: `%content%/qv_core_web/vexo/27/${PACK}.zip`,
  fileName: `${PACK}.zip`,
  variantUIData: {
    qc_control: {
      appBarUIData: {
        app_bar_color: clear,
        app_bar_height: 168,
        app_bar_cross_alignment_layout: 0,
        app_bar_header_text: 'Quest Center',
        app_bar_header_text_color: white,
        app_bar_header_container_margin: [222, 30],
        app_bar_header_container_height: 47,
        app_bar_header_container_width: 360,
        show_app_bar_header_shadow: true,
        wallet_layout: 1,
        coin_wallet_bg_color: [0, 0, 0, 0.7],
        coin_wallet_text_color: white,
        coin_anim_duration: 1000,
        app_bar_quest_icon: 'quest_center.png',
        app_bar_back_icon: 'back.png',
        app_bar_coin_icon: 'coin.png',
        app_bar_store_icon: 'store.png',
      },
      questListUIData: {
        font: 'default',
        qcDefaultBg: [47, 109, 240, 1],
        qcBgImageMobile: 'background.jpg',
        qcBgImageTab: 'background_tablet.jpg',
        section_margin: [15, 0.35],
        section_tile_corner_radius: 17.5,
        section_header_margin: [10, 27],
        show_section_header_shadow: true,
        should_merge_sections: false,
        daily_quest_unlock_timer_shown: true,
        daily_quest_toast_enabled: true,
        questColorGradientStart: white,
        questColorGradientEnd: [227, 240, 255, 1],
        quest_tile_corner_radius: 12,
        quest_tile_shadow: [0.24, 4],
        quest_description_text_color: ink,
        game_image: 'game.png',
        timer_layout: 2,
        quest_timer_text_color: white,
        quest_timer_icon: 'clock.png',
        quest_timer_banner: 'timer_banner.png',
        progress_bar_layout: 1,
        progress_bar_border_color: grey,
        progress_bar_empty_color: grey,
        progress_bar_fill_color_gradient_start: [19, 143, 28, 1],
        progress_bar_fill_color_gradient_end: [88, 216, 52, 1],
        progress_bar_value_text_color: white,
        button_layout: 2,
        claimed_button: 'claim_button.png',
        unclaimed_button: 'go_button.png',
        normal_button: 'plain_button.png',
        quest_list_coin_icon: 'coin.png',
        redirection_quest_text_color: white,
        completed_quest_reward_text_color: white,
        non_redirection_quest_text_color: brown,
        quest_CTA_text_color: brown,
        quest_section_map: {
          daily: section('daily', 'Daily Quests', ...purple, dailyPictures, 'New quests tomorrow!'),
          weekly: section('weekly', 'Weekly Quests', ...purple, { cal_img: 'calendar.png' }),
          xpromo: section('xpromo', 'More Games', [255, 148, 23, 1], [232, 69, 26, 1], { cal_img: 'games.png' }),
          legendary: section('legendary', 'Legendary Quests', [8, 179, 173, 1], [6, 111, 140, 1], {
            cal_img: 'trophy.png',
          }),
        },
      },
      backToPuzzleData: {
        back_to_puzzle_bg: [38, 121, 231, 1],
        back_to_puzzle_button: 'back_to_puzzle.png',
      },
    },
  },
};

/** The pictures that it names, by their paths in the pack and in `art/served.json`. */
export function questCenterPictures(): string[] {
  const names = JSON.stringify(questCenter).match(/\w+\.(png|jpg)/g) ?? [];
  return [...new Set(names)].map((name) => `${PACK}/${name}`);
}
