import { signal } from '@preact/signals';
import * as QVDownloadManager from '../../../core/downloads/QVDownloadManager.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import type { Season } from '../Season.ts';
import * as SeasonsLogic from '../SeasonsLogic.ts';
import { frameCosts, getFrameIdForFrameTokens } from './frames.ts';
import { getBestFrameCollectedImageNameForSeasonId, getSeasonsVisibleForUser, getStateOfSeason } from './seasons.ts';
import { state } from './state.ts';

/* The frames' pictures. Each goes by its file's name, "SP_3.png"; no frame has an empty one. */

/** What others wear, and what the player has won. */
let framesToDownload: ReadonlySet<string> = new Set();

/** Flipped when there are new ones on the device. */
const hasNewPictures = signal(false);

export function showNewPictures(): void {
  hasNewPictures.value = !hasNewPictures.peek();
}

export function currentSeasonShortName(): string {
  return state.seasonShownToUser?.getShortName() ?? 'SP';
}

function getFrameImageNameUsingSeasonShortName(shortName: string, frameId: number): string {
  return frameId < 1 ? '' : `${shortName}_${frameId}.png`;
}

export function getFrameImageName(season: Season, frameId: number): string {
  return getFrameImageNameUsingSeasonShortName(season.getShortName(), frameId);
}

// Of the season that the player is in.

export function getFrameImageNameForFrameId(frameId: number): string {
  return getFrameImageNameUsingSeasonShortName(currentSeasonShortName(), frameId);
}

function getFrameImageNameForFrameTokens(tokens: number): string {
  return getFrameImageNameForFrameId(getFrameIdForFrameTokens(tokens));
}

export function getFirstFrameImageNameOfTheSeason(): string {
  return getFrameImageNameForFrameTokens(frameCosts[0] ?? 0);
}

export function getLastFrameImageNameOfTheSeason(): string {
  return getFrameImageNameForFrameTokens(frameCosts.at(-1) ?? 0);
}

/** The picture's address; that of a plain frame until its own has come. */
export function getFrameImageProvider(imageName: string): string {
  hasNewPictures.value;
  return QVDownloadManager.getPicture(imageName) ?? QVThemes.url(`frames/default_${currentSeasonShortName()}.png`);
}

/** Fetches the season's best frame, which calls players to its first race. On a slow network, others would hold it up. */
export function fetchMissingTopFrame(): void {
  const name = getLastFrameImageNameOfTheSeason();
  if (!QVDownloadManager.isFileDownloaded(name)) QVDownloadManager.checkAndDownloadFiles(name);
}

/** Finds out whose frames are to be seen. */
export function updateLbFrames(): void {
  const events = [WisdomTournament.wisdomTournamentEventObj, RiverRace.riverRaceEventObj];
  const others = events.flatMap((event) => [...(event?.leaderboardData.lbUsersMap.values() ?? [])]);
  const seasons = getSeasonsVisibleForUser().filter((season) => getStateOfSeason(season) !== 'coming');
  framesToDownload = new Set([
    ...others.map(({ gameSpecificData }) => gameSpecificData.f ?? ''),
    ...seasons.map((season) => getBestFrameCollectedImageNameForSeasonId(season.getSeasonId())),
  ]);
}

/** All frames of the season are fetched; of other seasons, those that are to be seen. */
export function frameAssetsDownloadCheck(fileName: string, version: number): boolean {
  if (!QVDownloadManager.versionCheck(fileName, version)) return false;
  const season = state.seasonShownToUser ?? SeasonsLogic.currentSeason;
  return (season && fileName.startsWith(season.getShortName())) || framesToDownload.has(fileName);
}
