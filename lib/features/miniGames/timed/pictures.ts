import * as files from '../../../../platform/files.ts';
import * as DownloadManager from '../../../core/downloads/DownloadManager.ts';
import * as Util from '../../../core/Util/index.ts';
import { folderOf } from '../common/content.ts';
import { type GameName, rules } from './rules.ts';

/* The games' pictures, which the content server has: each game keeps its own in a folder of its name. */

const shared = [
  'ftue_hand.png',
  'points_icon.png',
  'ticket.png',
  'coin.png',
  'video_icon.png',
  'badge_gold.png',
  'badge_silver.png',
  'badge_bronze.png',
];
const avatars = [1, 2, 3, 4, 5, 6, 7].map((number) => `avatar_0${number}.png`);

const pathOf = (game: GameName, file: string) => `/${game}/${file}`;

/** Fetches those that are missing, and answers whether all are there now. */
export async function checkAndDownloadAssets(game: GameName): Promise<boolean> {
  const { folder, pictures } = rules[game];
  const missing = () =>
    [...pictures, ...shared, ...avatars].filter((file) => files.large.get(pathOf(game, file)) === undefined);
  await Promise.allSettled(
    missing().map((file) => DownloadManager.fetchImage(folderOf(folder, 'images') + file, file, game)),
  );
  return missing().length === 0;
}

/** Its address for the page. */
export function getImage(game: GameName, file: string): string | undefined {
  return Util.getLocalImage(pathOf(game, file));
}

/** For somebody at this place of a list: after the last one, the first comes again. */
export function getAvatar(game: GameName, place: number): string | undefined {
  return getImage(game, avatars[place % avatars.length] ?? '');
}
