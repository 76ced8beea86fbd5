import { batch, type Signal, signal } from '@preact/signals';
import { after, epoch, type Stop } from './clock.ts';
import type { Point } from './motion/tweens.ts';
import * as strayTouch from './strayTouch.ts';

/* The phone frame that the game is drawn in. Every size and position is in CSS pixels inside it. */

export const size = signal({ width: 360, height: 780 });
/** What the device keeps of the frame's edges: notch, rounded corners, home bar. */
export const insets = signal({ top: 0, right: 0, bottom: 0, left: 0 });
/** How much of the frame's lower end the keyboard hides. */
export const keyboardHeight = signal(0);
/** When a finger last came down in the frame, in milliseconds since 1970. */
export const lastTouch = signal(0);

/** The frame's proportions in a window that is wider than high. */
const PHONE = 1440 / 3120;

/** In milliseconds, until a picture that can't be had is asked for again. */
const PAUSE = 5000;

let frame: HTMLElement | undefined;
/** Where the frame begins in the window. */
let corner: Point = { x: 0, y: 0 };
let page = { width: 0, height: 0 };

export function isTablet(): boolean {
  return size.peek().width / size.peek().height > 0.57;
}

/** Makes the frame in the given element and keeps it fitted to the window. */
export function attach(root: HTMLElement): Stop {
  const made = document.createElement('div');
  made.className = 'frame';
  root.append(made);
  frame = made;
  page = { width: 0, height: 0 };
  lastTouch.value = 0;
  follow();
  const end = new AbortController();
  const options = { signal: end.signal };
  window.addEventListener('resize', follow, options);
  window.visualViewport?.addEventListener('resize', follow, options);
  // An iPhone's web view learns only after a moment what the device keeps of the edges, and tells of it by the padding.
  const padding = new ResizeObserver(follow);
  padding.observe(made);
  made.addEventListener('pointerdown', noteTouch, { ...options, capture: true });
  strayTouch.watch(end);
  made.addEventListener('contextmenu', refuse, options);
  made.addEventListener('dragstart', refuse, options);
  for (const type of ['error', 'load']) made.addEventListener(type, markLost, { ...options, capture: true });
  return () => {
    end.abort();
    padding.disconnect();
    made.remove();
    if (frame === made) frame = undefined;
  };
}

export function element(): HTMLElement {
  if (!frame) throw new Error('The frame is not on the page');
  return frame;
}

/** Leaves the text field that is being written in. */
export function hideKeyboard(): void {
  const field = globalThis.document?.activeElement;
  if (field && isField(field)) field.blur();
}

/** The point of the frame at a place in the window. */
export function pointAt(x: number, y: number): Point {
  return { x: x - corner.x, y: y - corner.y };
}

function noteTouch(): void {
  lastTouch.value = epoch();
}

/** A long press opens no menu and drags no picture; in a text field it selects and pastes. */
function refuse(event: Event): void {
  if (!isField(event.target)) event.preventDefault();
}

/** Browsers draw an icon in a frame where a picture can't be had. Its place stays empty instead, until it can. */
function markLost({ type, target: picture }: Event): void {
  if (!(picture instanceof HTMLImageElement)) return;
  picture.toggleAttribute('data-lost', type === 'error');
  if (type === 'error') after(PAUSE, () => askAgain(picture));
}

function askAgain(picture: HTMLImageElement): void {
  if (picture.isConnected && picture.hasAttribute('data-lost')) picture.setAttribute('src', picture.src);
}

export function isField(target: unknown): target is HTMLElement {
  return target instanceof HTMLElement && target.matches('input, textarea');
}

function follow(): void {
  const { innerWidth, innerHeight } = window;
  // Some web views cut the page for the keyboard. The game keeps its size and only hears of it.
  const isCut = isField(document.activeElement) && innerWidth === page.width && innerHeight < page.height;
  if (!isCut) page = { width: innerWidth, height: innerHeight };
  const { width: across, height } = page;
  const width = across > height ? Math.round(height * PHONE) : across;
  corner = { x: Math.round((across - width) / 2), y: 0 };
  Object.assign(element().style, { left: `${corner.x}px`, width: `${width}px`, height: `${height}px` });

  const { paddingTop, paddingRight, paddingBottom, paddingLeft } = getComputedStyle(element());
  const beside = (padding: string) => Math.max(0, Number.parseFloat(padding) - corner.x);
  const seen = window.visualViewport;
  batch(() => {
    change(size, { width, height });
    change(insets, {
      top: Number.parseFloat(paddingTop),
      right: beside(paddingRight),
      bottom: Number.parseFloat(paddingBottom),
      left: beside(paddingLeft),
    });
    keyboardHeight.value = Math.max(0, Math.round(height - (seen ? seen.offsetTop + seen.height : innerHeight)));
  });
}

/** Tells of it only when a number differs. */
function change<T extends object>(of: Signal<T>, next: T): void {
  const old = of.peek();
  if (Object.entries(next).some(([name, value]) => old[name as keyof T] !== value)) of.value = next;
}
