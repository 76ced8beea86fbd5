import { customToasterShowFun } from './callbacks.ts';
import { makeNativeCall } from './native.ts';

/** Shows a text for a moment: where the game has its toasts, or else where the app around it has them. */
export function showToast(message: string): void {
  const show = customToasterShowFun.peek();
  if (show) show(message);
  else makeNativeCall('showNativeToast', { msg: message });
}

export { showToast as showToastMiddle };

/** A cross-promotion video was asked for and there is none. */
export function showNativeToast(): void {
  makeNativeCall('showNativeToast', { msg: 'No videos available' });
}

export function showToastMiddleShort(): void {
  showToast('You have reached the maximum coin balance possible in the game.');
}
