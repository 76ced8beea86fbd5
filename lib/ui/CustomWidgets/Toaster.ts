// Not built yet.
import type { PictureName } from '../../controller/QVThemes.ts';

export interface Toast {
  image: PictureName;
  /** A "\uFFFC" in it stands for the image, as large as a letter. */
  text: string;
  /** Without the tick and the tint of something that is done. */
  isPlain?: boolean;
}

/** Whether a puzzle screen is there to show a toast, and no toast is moving on it. */
export function isFree(): boolean {
  return false;
}

export function show(_toast: Toast): void {}
