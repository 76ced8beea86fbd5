import { computed, effect, signal } from '@preact/signals';
import type { Stop } from '../../platform/clock.ts';
import * as frame from '../../platform/frame.ts';
import * as Config from './Config.ts';
import * as Util from './Util/index.ts';

/*
 * Turns lengths of the design into lengths on the screen. There is one scale at a time, for code and stylesheets alike:
 * `getValueInPixel(435)` is `calc(435 * var(--px))`.
 */

const DESIGN_WIDTH = 1440;
const DESIGN_HEIGHT = 3120;
/** The help centre, the video player and other root applications are drawn for this one. */
const SHORT_DESIGN_HEIGHT = 2560;
/** In pixels, above what the device keeps of the lower edge. */
const BANNER_HEIGHT = 50;

const shortScreens = signal(0);

export const width = computed(() => frame.size.value.width);
export const height = computed(() => frame.size.value.height);
export const paddingTop = computed(() => frame.insets.value.top);
export const paddingBottom = computed(() => frame.insets.value.bottom);
const safeWidth = computed(() => width.value - frame.insets.value.left - frame.insets.value.right);
export const safeHeight = computed(() => height.value - paddingTop.value - paddingBottom.value);
/** The notch's height, from when the first screen asks for it; −1 before. */
export const paddingNotch = signal(-1);

/** Pixels for a unit of the design across and down. A module leaves the edges to the game around it. */
const scale = computed(() => {
  const [across, down] = Config.isFlutterGame.value ? [width, height] : [safeWidth, safeHeight];
  const designHeight = shortScreens.value > 0 ? SHORT_DESIGN_HEIGHT : DESIGN_HEIGHT;
  return { w: across.value / DESIGN_WIDTH, h: down.value / designHeight };
});

/** What a screen leaves free above its top bar. */
export function getTopPadding(): number {
  const least = getValueInPixel(120);
  if (paddingNotch.value <= 0) return least;
  // On iPhones the free space below the notch counts as part of it.
  return Math.max(least, paddingNotch.value + (Util.isIOS() ? 0 : getValueInPixel(30)));
}

/**
 * Keeps the scales on the frame, for stylesheets. `--unit` is `--px` as a mere number, `--small` the size of the smallest
 * letters: on a short phone, the design's would be hard to read. At `--banner` begins what an advert covers.
 */
export function init(): Stop {
  return effect(() => {
    const { style } = frame.element();
    const { w, h } = scale.value;
    style.setProperty('--w', `${w}px`);
    style.setProperty('--h', `${h}px`);
    style.setProperty('--px', `${Math.min(w, h)}px`);
    style.setProperty('--unit', `${Math.min(w, h)}`);
    style.setProperty('--small', `${Math.max(10, 40 * Math.min(w, h))}px`);
    style.setProperty('--notch', `${Math.max(0, paddingNotch.value)}px`);
    style.setProperty('--banner', `${height.value - paddingBottom.value - BANNER_HEIGHT}px`);
    style.setProperty('--top-padding', `${getTopPadding()}px`);
  });
}

/** For a screen of the short design, from its opening to its closing: `this.own(Positioning.useShortDesign())`. */
export function useShortDesign(): Stop {
  shortScreens.value = shortScreens.peek() + 1;
  let isOpen = true;
  return () => {
    if (isOpen) shortScreens.value = shortScreens.peek() - 1;
    isOpen = false;
  };
}

/**
 * Answers whether this call is the first to measure the notch. It may turn out higher later, but never lower: bars that
 * hide don't move what was laid out below them.
 */
export function checkAndSetPaddingNotch(): boolean {
  if (paddingNotch.peek() !== -1) return false;
  effect(() => {
    paddingNotch.value = Math.max(paddingNotch.peek(), paddingTop.value);
  });
  return true;
}

export function getDefaultWidthDim(length: number): number {
  return length * scale.value.w;
}

export function getDefaultHeightDim(length: number): number {
  return length * scale.value.h;
}

/** Not for lengths below 0, which would get the larger scale: multiply those with what it answers for 1. */
export function getValueInPixel(length: number): number {
  return Math.min(getDefaultWidthDim(length), getDefaultHeightDim(length));
}

export function getFontSize(size: number): number {
  return getValueInPixel(size);
}
