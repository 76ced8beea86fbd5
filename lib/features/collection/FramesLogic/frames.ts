import { int, layout, listOf, must, parseJson, text } from '../../../../platform/record.ts';
import * as QVDownloadManager from '../../../core/downloads/QVDownloadManager.ts';
import type { Season } from '../Season.ts';
import { updateLbFrames } from './pictures.ts';
import { state } from './state.ts';

/* Which frames there are, and how many tokens reach them. A season's are numbered from 1; 0 stands for none. */

const names = listOf(text);
const frameFile = layout({
  costs: must('fc', listOf(int)),
  SP: must('SP', names),
  SU: must('SU', names),
  FL: must('FL', names),
  WN: must('WN', names),
});
let frames = frameFile.empty();

/** In their order; none until they are loaded. */
export let frameCosts: readonly number[] = [];

export async function init(): Promise<void> {
  await QVDownloadManager.loadSurely('frames_config.json', markDataLoaded, 'assets/frames/frames_config.json');
  updateLbFrames();
}

/** Throws when the text is something else. */
function markDataLoaded(json: string): void {
  frames = frameFile.read(parseJson(json));
  frameCosts = frames.costs;
}

export function getFrameIdForFrameTokens(tokens: number): number {
  const next = frameCosts.findIndex((cost) => cost > tokens);
  return next === -1 ? frameCosts.length : next;
}

export function getCurrentFrameId(): number {
  return getFrameIdForFrameTokens(state.currentSeasonFrameTokensCollected);
}

/** Empty for a frame that isn't known here: the servers may be ahead of this game. */
export function getFrameName(season: Season, frameId: number): string {
  return frames[season.getShortName()][frameId - 1] ?? '';
}
