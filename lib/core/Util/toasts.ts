import { above } from '../above.ts';
import { makeNativeCall } from './native.ts';

/** Shows a text for a moment. */
export function showToast(message: string): void {
  above.showToaster(message);
}

export { showToast as showToastMiddle };

/** A cross-promotion video was asked for and there is none. */
export function showNativeToast(): void {
  makeNativeCall('showNativeToast', { msg: 'No videos available' });
}

export function showToastMiddleShort(): void {
  showToast('You have reached the maximum coin balance possible in the game.');
}
