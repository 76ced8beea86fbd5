import { signal } from '@preact/signals';
import { Owner } from '../../platform/Owner.ts';
import type { PictureName } from '../game/QVThemes.ts';

interface Toast {
  image: PictureName;
  /** An `IMAGE` in it stands for the image, as large as a letter. */
  text: string;
  /** The image lies on a disc of water, as in all toasts of the river race. Otherwise they tell of something done. */
  isFromRace?: boolean;
}

export const IMAGE = '\uFFFC';

/** The toaster of the puzzle screen that is open. */
const current = signal<ToasterState | undefined>();

export class ToasterState extends Owner {
  readonly toast = signal<Toast | undefined>();
  readonly slide = this.controller(2000);

  constructor(private readonly onEnd?: () => void) {
    super();
    this.register(current);
  }

  async show(toast: Toast): Promise<void> {
    this.toast.value = toast;
    await this.slide.forward(0);
    this.toast.value = undefined;
    this.onEnd?.();
  }
}

/** Whether a puzzle screen is there to show a toast, and no toast is moving on it. */
export function isFree(): boolean {
  return current.peek()?.slide.isAnimating === false;
}

export function show(toast: Toast): void {
  current.peek()?.show(toast);
}
