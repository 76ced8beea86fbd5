import { hear } from '../../../../../platform/channels.ts';
import type { HuntOpening } from '../../../../../platform/contract.ts';
import type { FieldsOf, Heard, Hearing } from '../../../../../platform/contractTypes.ts';
import type { Handle } from '../../../../../platform/navigation/index.ts';
import { bool, later, layout, listOf, may, parseJson, section, text } from '../../../../../platform/record.ts';
import * as Log from '../../../../core/Log.ts';
import * as Util from '../../../../core/Util/index.ts';
import * as SoundController from '../../../../game/SoundController.ts';
import * as LetterHuntConfig from '../LetterHuntConfig.ts';
import { collect, landAll, revealFreeLettersState } from './letters.ts';
import { checkAndSetEventEnd, isEventFailureState } from './objects.ts';
import { forget, letterRef, progress, saveData } from './progress.ts';
import { trackAs, trackTap } from './tracking.ts';
import { beginWith } from './words.ts';

/*
 * The letter hunt's rules. The app around the game begins and ends a hunt, and brings the letters that the player has won
 * in puzzles; the game keeps the progress and tells the app of every painted object. What takes its time on the screen
 * belongs to the screen: when the player leaves in between, the next visit goes on from what is saved.
 */

export * from './letters.ts';
export * from './objects.ts';
export { endFtue, letters, objects, progress, refreshHomeScreen, saveData, watched } from './progress.ts';
export * from './tracking.ts';
export { letterAt, stageGrid, wordsOfStage, wordsOrder } from './words.ts';

const openInfo = layout({
  trackingPhylum: may('trackingPhylum', text),
  trackingClass: may('trackingClass', text),
  /** Gifts. */
  autoRevealData: may('autoRevealData', listOf(later(() => letterRef))),
  /** What the player has won since the last time. */
  lettersCollected: may('lettersCollected', listOf(later(() => letterRef))),
  shouldPlaySounds: may('shouldPlaySounds', bool, true),
} satisfies FieldsOf<HuntOpening>);

const actions = {
  init({ config }) {
    LetterHuntConfig.updateConfigs(section.read(parseJson(text.read(config))));
    init();
  },
  download_assets: () => LetterHuntConfig.checkAndDownloadAssets(),
  config: (message) => LetterHuntConfig.updateConfigs(message),
  open: ({ info }) => open(parseJson(text.read(info))),
  update_data: ({ autoRevealData }) => updateData(autoRevealData),
  expire: reset,
} satisfies Hearing<'LetterHunt'>;

export function handleNativeCall(message: Heard<'LetterHunt'>): void {
  if (!hear(actions, message)) Log.d('LetterHunt: Case of no matches for action');
}

let initDone = false;
/** Another one for each hunt: what an earlier one has waited for comes too late. */
let loading: Promise<unknown> | undefined;

/** What can't be fetched now is asked for again later, and the hunt goes without it until then. */
async function init(): Promise<void> {
  if (!initDone) {
    loading ??= LetterHuntConfig.loadAssets();
    const own = loading;
    await own;
    if (loading !== own) return;
    if (!initDone) begin();
  }
  Util.makeNativeCall('LetterHunt', { a: 'initComplete', gameName: 'LetterHunt' });
}

function begin(): void {
  progress.load();
  beginWith();
  initDone = true;
}

/** Whether the hunt may be heard. */
let shouldPlaySounds = true;
let screen: Handle | undefined;

function open(info: unknown): void {
  if (!initDone) return;
  const { trackingPhylum, trackingClass, autoRevealData, lettersCollected, ...rest } = openInfo.read(info);
  trackAs(trackingPhylum, trackingClass);
  ({ shouldPlaySounds } = rest);
  landAll();
  checkAndSetEventEnd();
  if (!isEventFailureState()) {
    revealFreeLettersState(autoRevealData);
    collect(lettersCollected);
  }
  // The app hands over each letter once.
  saveData();
  screen = Util.runApp({ view: 'LetterHuntApp' });
  trackTap('view');
}

/** Gifts for later: they are seen coming when their stage begins. */
function updateData(autoRevealData: unknown): void {
  if (!initDone) return;
  revealFreeLettersState(listOf(letterRef).read(autoRevealData));
  saveData();
}

function reset(): void {
  screen?.close();
  if (initDone) landAll();
  initDone = false;
  loading = undefined;
  forget();
}

/** Whoever leaves the hunt hears no more of it. */
export function playSound(file: LetterHuntConfig.Asset): void {
  if (!shouldPlaySounds) return;
  SoundController.playSound(LetterHuntConfig.getLetterHuntAssetPath(file), Util.runningApp()?.closed);
}

/** Each second while the player is in the game. */
export function handleTick(): void {
  if (initDone) checkAndSetEventEnd();
}
