import { effect } from '@preact/signals';
import { wait } from '../platform/clock.ts';
import { letFingersHaltLists } from '../platform/lists/flungList.ts';
import type { ViewName } from '../platform/navigation/index.ts';
import { stillness } from '../platform/stillness.ts';
import { PATIENCE } from '../platform/waitPatiently.ts';
import * as GameSync from './core/GameSync/index.ts';
import * as AppleController from './core/identity/AppleController.ts';
import * as FacebookController from './core/identity/FacebookController.ts';
import * as Profanity from './core/Profanity.ts';
import * as steps from './core/steps.ts';
import * as Util from './core/Util/index.ts';
import * as GameAds from './features/adverts/GameAds/index.ts';
import * as Help from './features/help/Help.ts';
import * as GameEventStatus from './features/leaderboard/events/GameEventStatus.ts';
import * as VexoFeatures from './features/quests/VexoFeatures.ts';
import { getGameSyncConfig } from './GameSyncConfig.ts';
import * as GameConstants from './game/GameConstants.ts';
import * as GameContent from './game/GameContent.ts';
import * as GameController from './game/GameController/index.ts';
import * as GameUtil from './game/GameUtil/index.ts';
import * as LLPController from './game/LLPController/index.ts';
import * as QVThemes from './game/QVThemes.ts';
import * as SoundController from './game/SoundController.ts';
import { delayedSetup } from './lifecycle.ts';
import * as NativeController from './NativeController.ts';
import { load } from './preloads.ts';

/*
 * What begins once the first puzzle stands. This file comes only then, and so does all that nothing else imports before: a
 * feature that is started here costs nobody any time.
 */

/** What can be opened on the way to the next puzzle. Whatever isn't in these lists loads when it is opened. */
const soon: ViewName[] = [
  'LandingPageRevamp',
  'OutroScreen',
  'StoreScreen',
  'BonusWordPopup',
  'SettingsPopup',
  'ProgressionViewScreen',
  'CollectionScreen',
  'StampOverlay',
  'CoinGrantAnimation',
  'ProfilePopup',
  'RateUs',
  'HomeScreen',
  'EocScreen',
];

/** What is for later days and levels, or comes by itself then: nobody is to wait for something that they haven't called. */
const later: ViewName[] = [
  'DailyChallengeLandingScreen',
  'DailyChallengeLoadingScreen',
  'DailyChallengeScreen',
  'DailyRewardPopup',
  'WelcomeRewardPopup',
  'LBEventStartPopup',
  'RiverRaceStartPopup',
  'WatchToEarnPopup',
  'NoAdsPopup',
  'DealPopup',
];

/** What follows the first puzzle, which takes some players three seconds: a slow network needs thirty for the rest. */
const nextPictures: QVThemes.PictureName[] = ['outro_blob.png', 'gift_box.png', 'icon_rotate.png'];

/*
 * The pictures and sounds of the way through a country after that. An app has them on the device; in a browser they would
 * come late, or not at all once the network is gone.
 */
const pictures: QVThemes.PictureName[] = [
  'burst_hint_highlight.png',
  'gift_box_gold.png',
  'icon_calendar.png',
  'icon_hint_normal_white.png',
  'icon_hint_burst_white.png',
  'arrow_ftue.png',
  'cloud.png',
  'stamps/IT_1_active.png',
  'stamp_frame_horizontal.png',
  'frame_shadow_horizontal.png',
  'cross_tag.png',
  'glow.png',
  'rays.png',
];
const sounds = [
  'puzzle_screen_open.mp3',
  'rotate.mp3',
  'popup_open.mp3',
  'pop_up_close.mp3',
  'bonus_word.mp3',
  'already_found_bonus_word.mp3',
  'normal_hint.mp3',
  'lightning_hint.mp3',
  'wind_hint.mp3',
  'coin_grant.mp3',
  'hint_nudge.mp3',
  'giftbox_outro_open.mp3',
  'outro_to_country.mp3',
  'country_transition.mp3',
];

/**
 * What stands around later puzzles, on the landing page, in settings, store and album, and around the day's puzzle. Then what
 * comes with more levels, from the golden letters of the tenth to the tournament of the sixtieth.
 */
const otherPictures: QVThemes.PictureName[] = [
  'icon_qc.png',
  'icon_dc_white.png',
  'icon_main_puzzle.png',
  'icon_w2e_white.png',
  'icon_dc_colored.png',
  'icon_home.png',
  'icon_collection.png',
  'icon_setting.png',
  'icon_edit.png',
  'icon_no_ads.png',
  'icon_star.png',
  'Star.png',
  'popup_header.png',
  'music.png',
  'sound.png',
  'share.png',
  'rate_us.png',
  'fb_icon.png',
  'red_tag.png',
  'ad_wall_icon_1.png',
  'ad_wall_icon_2.png',
  'ad_wall_gradient.png',
  'icon_hint_normal.png',
  'icon_hint_burst.png',
  'icon_hint_fan.png',
  'offer_tag_purple.png',
  'offer_tag_red.png',
  'coin_stack_1_2.png',
  'coin_stack_2_2.png',
  'coin_stack_3_2.png',
  'coin_stack_4_2.png',
  'coin_stack_5_2.png',
  'coin_bundle_1.png',
  'coin_bundle_2.png',
  'coin_bundle_3.png',
  'coin_bundle_4.png',
  'coin_bundle_5.png',
  'collection_bg.webp',
  'stamps/IT_1_silhouette.png',
  'stamps/US_1_silhouette.png',
  'stamps/BS_1_silhouette.png',
  'stamp_frame_vertical_small.png',
  'icon_lock.png',
  'icon_tick.png',
  'dc_bg.webp',
  'dc_sheet.webp',
  'calendar_ring.png',
  'dc_shield.png',
  'apps/letter_hunt.png',
  'apps/meadow.png',
  'apps/help.png',
  'icon_w2e.png',
  'star_banner.png',
  'popup_banner_red_1.png',
  'coin_stack_5.png',
  'sale_tag.png',
  'clock.png',
  'coin_chest_blue.png',
  'deals_popup_bg.png',
  'popup_banner_purple.png',
  'sparkle.png',
  'quote_note.png',
  'quote_tape.png',
  'stamps/US_1_active.png',
  'stamps/BS_1_active.png',
  'stamp_frame_vertical.png',
  'frame_shadow_vertical.png',
  'stamps/DE_1_active.png',
  'stamps/JP_1_active.png',
  'stamps/DE_1_silhouette.png',
  'stamps/JP_1_silhouette.png',
  'stamps/TR_1_silhouette.png',
  'popup_banner_red_2.png',
  'icon_clock.png',
  'trophy.png',
  'leaf_trophy.png',
  'leaf_gold.png',
  'frame_token.png',
];

/** Through so many, players get in an hour without a network. */
const COUNTRIES_AHEAD = 4;

let isStarted = false;

/** One thing after the other, the soonest needed first, so that the player's finger never waits for more than that. */
export async function startLate(): Promise<void> {
  // The loading bar comes back when the network has failed the first screen.
  if (isStarted) return;
  isStarted = true;
  // The first touch sounds.
  SoundController.initAudioPlayers();
  const next = [...nextPictures.map(QVThemes.url), GameController.flagImage.peek()];
  for (const address of next) loadPicture(address, 'high');
  letFingersHaltLists();
  // The player reads of it. On a slow phone, the words would be over before there is a view for them.
  if (GameAds.record.unpaidVideo) load('CustomToaster').then(GameAds.payLastVideo);
  await wait(300);
  startFeatures();
  await inTime(GameUtil.warmupFlare());
  GameUtil.paintFirstFlare();
  await stillness();
  // It says what can't be loaded, so it comes before that, and in a file of its own.
  await inTime(load('CustomToaster'));
  await inTime(load(...soon));
  await stillness();
  GameAds.startAds();
  await loadPictures([...pictures.map(QVThemes.url), ...LLPController.getNextCountryAssets(1)]);
  await steps.runInTurn(...sounds.map((sound) => () => SoundController.prepare([sound])));
  await stillness();
  await inTime(load(...later));
  await inTime(GameUtil.warmupOtherFlare());
  warmupPrices();
  await loadPictures([...GameConstants.profileImages, ...otherPictures].map(QVThemes.url));
  effect(() => {
    loadPictures([GameController.flagImage.value, ...LLPController.getNextCountryAssets(COUNTRIES_AHEAD)]);
  });
}

/** What players don't see, and the game needs. */
export async function startFeatures(): Promise<void> {
  steps.run(delayedSetup, AppleController.init, Profanity.readProfanityList);
  if (Util.isAndroid()) steps.run(FacebookController.init);
  const startSync = () => GameSync.init(getGameSyncConfig());
  await steps.runInTurn(
    GameContent.loadAllContent,
    startSync,
    NativeController.load,
    GameEventStatus.load,
    VexoFeatures.load,
    Help.load,
  );
}

/** Waits for what is being loaded, but not for good: a request that the network holds back keeps back nothing else. */
const inTime = (loading: Promise<void>) => Promise.race([loading, wait(PATIENCE)]);

/** One that the network holds back keeps back none of the others. */
function loadPictures(addresses: string[]): Promise<void> {
  return steps.runInTurn(...addresses.map((address) => () => loadPicture(address)));
}

/** Browsers keep back what isn't on the screen yet, for as long as anything else is on its way. */
function loadPicture(address: string, priority = 'auto'): Promise<unknown> {
  const picture = new Image();
  picture.setAttribute('fetchpriority', priority);
  picture.src = address;
  return new Promise((resolve) => {
    picture.onload = resolve;
    picture.onerror = resolve;
  });
}

/**
 * The first price in the player's language takes a slow phone 50 ms, whoever writes it: a worker does it before the store
 * opens.
 */
function warmupPrices(): void {
  new Worker('data:text/javascript,Intl.NumberFormat();close()');
}
