import '../base.css';
import { type ComponentChildren, render } from 'preact';
import { onTestFinished } from 'vitest';
import { cdp, page } from 'vitest/browser';
import * as frame from '../frame.ts';
import type { Point } from '../motion/tweens.ts';
import { closeAll } from '../navigation/apps.ts';
import { Root } from '../navigation/Root.tsx';

/* Views as a player has them: drawn in the phone frame, touched by fingers. For tests in the browser. */

/**
 * Draws a view into a frame of the given size, until the test ends; without a view, what is opened by navigation.
 * Answers when it stands and may be measured.
 */
export async function show(view: ComponentChildren = <Root />, { width = 360, height = 780 } = {}): Promise<void> {
  await page.viewport(width, height);
  const detach = frame.attach(document.body);
  const root = frame.element();
  render(view, root);
  onTestFinished(() => {
    closeAll();
    render(null, root);
    detach();
  });
  await frames();
}

/** Waits until the browser has drawn as many frames, with all that the test has changed before. */
export async function frames(count = 1): Promise<void> {
  for (let i = 0; i < count; i++) await new Promise(requestAnimationFrame);
  // What a frame has changed is drawn behind it.
  await new Promise((resolve) => setTimeout(resolve));
}

/** The view on the page that holds a key with this label. */
export function find(label: string): HTMLElement {
  const found = frame.element().querySelector<HTMLElement>(`[data-key="${label}"]`);
  if (!found) throw new Error(`No view with the key ${label}`);
  return found;
}

/** The middle of an element, as a point of the frame. */
export function middleOf(element: Element): Point {
  const { x, y, width, height } = element.getBoundingClientRect();
  return frame.pointAt(x + width / 2, y + height / 2);
}

/** The fingers that are down, by number. */
const fingers = new Map<number, Point>();

/** Puts a finger on a point of the frame. */
export async function press(point: Point, finger = 0): Promise<void> {
  fingers.set(finger, point);
  await touch('touchStart');
}

export async function move(point: Point, finger = 0): Promise<void> {
  fingers.set(finger, point);
  await touch('touchMove');
}

export async function lift(finger = 0): Promise<void> {
  fingers.delete(finger);
  await touch(fingers.size > 0 ? 'touchMove' : 'touchEnd');
}

/** Presses the middle of an element and lifts again. */
export async function tap(element: Element): Promise<void> {
  await press(middleOf(element));
  await lift();
}

async function touch(type: 'touchStart' | 'touchMove' | 'touchEnd'): Promise<void> {
  // The test page lies in a frame of the test runner, which is shrunk where it doesn't fit.
  const page = window.frameElement?.getBoundingClientRect() ?? new DOMRect(0, 0, innerWidth, innerHeight);
  const scale = page.width / innerWidth;
  const corner = frame.element().getBoundingClientRect();
  const touchPoints = [...fingers].map(([id, { x, y }]) => ({
    id,
    x: page.x + (corner.x + x) * scale,
    y: page.y + (corner.y + y) * scale,
    // Browsers look for what a finger means as far as it reaches.
    radiusX: 14 * scale,
    radiusY: 14 * scale,
  }));
  await cdp().send('Input.dispatchTouchEvent', { type, touchPoints });
  await frames();
}
