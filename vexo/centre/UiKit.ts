import * as frame from '../../platform/frame.ts';
import { state } from '../state.ts';

/*
 * The measures of the package's screens. They grow with the phone in both directions, unlike the game's: a hundredth of
 * what the device leaves free of the screen, or the scale of a design that is 1080 × 1920.
 */

/** In pixels. Whoever reads it in a view follows it. */
export function getMetrics() {
  const { width, height } = frame.size.value;
  const { top: actualPaddingTop, right, bottom: paddingBottom, left } = frame.insets.value;
  const paddingTop = state.notchOverride || actualPaddingTop;
  const safeWidthBlock = (width - left - right) / 100;
  const safeHeightBlock = (height - paddingTop - paddingBottom) / 100;
  const questPaddingHeight = 1.375 * safeHeightBlock;
  const optimisedWidthBlock = width / 1080;
  const optimisedHeightBlock = height / 1920;
  return {
    paddingTop,
    widthBlock: width / 100,
    heightBlock: height / 100,
    safeWidthBlock,
    safeHeightBlock,
    baseFontSize: safeHeightBlock / 10,
    /** Of a quest, and of the room between two. */
    questHeight: 7 * questPaddingHeight,
    questPaddingHeight,
    optimisedWidthBlock,
    optimisedHeightBlock,
    optimisedPixelLength: Math.min(optimisedWidthBlock, optimisedHeightBlock),
  };
}

/** The same for stylesheets, by short names: a screen's outermost element wears it. */
export function styles(): Record<string, string> {
  const metrics = getMetrics();
  return Object.fromEntries(
    Object.entries({
      '--padding-top': metrics.paddingTop,
      '--vw': metrics.widthBlock,
      '--vh': metrics.heightBlock,
      '--sw': metrics.safeWidthBlock,
      '--sh': metrics.safeHeightBlock,
      '--fs': metrics.baseFontSize,
      '--qh': metrics.questHeight,
      '--qp': metrics.questPaddingHeight,
      '--ow': metrics.optimisedWidthBlock,
      '--oh': metrics.optimisedHeightBlock,
      '--op': metrics.optimisedPixelLength,
    }).map(([name, length]) => [name, `${length}px`]),
  );
}

/** A colour of the servers for stylesheets: red, green and blue up to 255, and the opacity up to 1. Too few numbers are none. */
export function fromArray(colour: readonly number[]): string | undefined {
  if (colour.length < 4) return undefined;
  const [red, green, blue, alpha] = [colour[0], colour[1], colour[2], colour[3] * 255].map((part) => part & 255);
  return `rgb(${red} ${green} ${blue} / ${alpha / 255})`;
}
