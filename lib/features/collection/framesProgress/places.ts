import * as FramesLogic from '../FramesLogic/index.ts';

/*
 * The bar below the frames, in units of the design from the list's beginning. From frame to frame it is always as long,
 * whatever they cost.
 */

export const FRAME_WIDTH = 525;
/** No tokens: as far before the first frame's middle as the frames are apart. */
export const BAR_START = 165;

export function placeOf(tokens: number): number {
  const { frameCosts } = FramesLogic;
  const won = FramesLogic.getFrameIdForFrameTokens(tokens);
  const from = frameCosts[won - 1] ?? 0;
  const way = won < frameCosts.length ? (tokens - from) / (frameCosts[won] - from) : 0;
  return BAR_START + FRAME_WIDTH * (won + way);
}

/** How many tokens stand in the middle of the view when the list has been scrolled so far. */
export function tokensInMiddle(offset: number): number {
  const { frameCosts } = FramesLogic;
  const frame = Math.min(Math.max(0, Math.floor(offset / FRAME_WIDTH)), Math.max(0, frameCosts.length - 2));
  const cost = frameCosts[frame] ?? 0;
  const span = cost - (frameCosts[frame - 1] ?? 0);
  return cost + Math.trunc((span * (offset - FRAME_WIDTH * frame)) / FRAME_WIDTH);
}
