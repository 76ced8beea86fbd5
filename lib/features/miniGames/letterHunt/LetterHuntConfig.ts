import { signal } from '@preact/signals';
import type { Hunt } from '../../../../platform/contract.ts';
import type { FieldsOf } from '../../../../platform/contractTypes.ts';
import * as files from '../../../../platform/files.ts';
import {
  int,
  type Kind,
  layout,
  listOf,
  may,
  type Of,
  type Section,
  tableOf,
  text,
} from '../../../../platform/record.ts';
import * as DownloadManager from '../../../core/downloads/DownloadManager.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import { folderOf } from '../common/content.ts';
import { renewed } from '../common/renewed.ts';

/* What the app sets the hunt up with, and the files that the hunt fetches for itself. */

/** The end of a hunt that has none. */
export const ENDLESS = -1;

/** Messages have it in seconds, the game in milliseconds. */
const endTime: Kind<number> = {
  empty: () => ENDLESS,
  read: (seconds) => (seconds === ENDLESS ? ENDLESS : int.read(seconds) * 1000),
  write: (time) => (time === ENDLESS ? ENDLESS : time / 1000),
};

const configLayout = layout({
  wordsPerStage: may('wordsPerStage', listOf(int), [4]),
  /** In the order of the scene's objects. */
  wordsOrder: may('objectOrder', listOf(text), ['COW', 'SOW', 'BOW', 'ROW']),
  /** The app puts these two on the device itself. */
  filePathForMainScene: may('filePathForMainScene', text),
  filePathForSceneComplete: may('filePathForSceneComplete', text),
  eventEndTimestamp: may('eventEndTimestamp', endTime),
  /** What the gift box has pictures of: coins, the three hints, and their discounts. */
  possibleRewardTypes: may('possibleRewardTypes', listOf(text), ['c', 'nhi', 'bhi', 'phi', 'pd', 'bd', 'nd']),
  /** What is written below each reward. Up to four are shown, in this order. */
  rewards: may('rewards', tableOf(text)),
} satisfies FieldsOf<Hunt>);

export const config = signal<Readonly<Of<typeof configLayout>>>(configLayout.empty());

/** What the message leaves out stays as it is. */
export function updateConfigs(message: Section): void {
  config.value = renewed(configLayout, config.peek(), message);
}

const FOLDER = 'LetterHunt';

/** By kind, as the content server has them. */
const assets = {
  sounds: [
    'build_appear.mp3',
    'object_reveal.mp3',
    'stage_complete_unlock.mp3',
    'stage_complete.mp3',
    'new_stage.mp3',
    'reward_collect.mp3',
    'user_collected_letters.mp3',
  ],
  animations: [
    'reveal_button.flr',
    'glitter.flr',
    'puff.flr',
    'stage_complete.flr',
    'bag.flr',
    'gift_box.flr',
    'stage_unlock.flr',
    'rays.flr',
  ],
  images: [
    'htp_01.png',
    'htp_02.png',
    'htp_03.png',
    'htp_04.png',
    'htp_05.png',
    'htp_06.png',
    'tile_bg.png',
    'tile_filled.png',
    'tile_free.png',
  ],
} as const;

type Assets = typeof assets;
type AssetKind = keyof Assets;
export type Asset = Assets[AssetKind][number];

/** Where a file is on the device, once it is there. */
export const getLetterHuntAssetPath = (file: Asset) => `/${FOLDER}/${file}`;
const isThere = (file: Asset) => files.large.get(getLetterHuntAssetPath(file)) !== undefined;

/** Fetches what the device lacks, all at once, and answers whether it has everything now. */
export async function loadAssets(): Promise<boolean> {
  const all = Object.entries(assets).flatMap(([kind, names]) =>
    names.map((file: Asset) => ({ file, kind: kind as AssetKind })),
  );
  const missing = all.filter(({ file }) => !isThere(file));
  await Promise.allSettled(missing.map(({ file, kind }) => downloadAssets(file, kind)));
  return all.every(({ file }) => isThere(file));
}

async function downloadAssets(file: Asset, kind: AssetKind): Promise<void> {
  const url = folderOf('letterhunt', kind) + file;
  if (kind === 'sounds') await DownloadManager.fetchSound(url, file);
  else if (kind === 'animations') await DownloadManager.fetchAnimation(url, file);
  else await DownloadManager.fetchImage(url, file, FOLDER);
  Log.d(`letter hunt downloaded ${file} ${kind}`);
}

let isDownloadInProgress = false;

/** The app asks again while something is missing. */
export async function checkAndDownloadAssets(): Promise<void> {
  if (isDownloadInProgress) return;
  isDownloadInProgress = true;
  const areThere = await loadAssets();
  isDownloadInProgress = false;
  if (areThere) Util.makeNativeCall('LetterHunt', { a: 'assetsDownloaded' });
}
