import type { Stop } from '../clock.ts';

/** A node as it is now, in its parent's units; degrees, and 1 for full size and opacity. */
export interface Pose {
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
  rotation: number;
  opacity: number;
}

export type Fit = 'contain' | 'cover' | 'fill';

/** Reads files ahead of their first use. */
export async function preload(..._files: string[]): Promise<void> {}

/** One running animation, shown in any number of places. What its file lacks shows nothing and ends at once. */
export class Player {
  /** Whether elements of the page follow its nodes; it is then painted in step with them. */
  isFollowed = false;

  /** Called in every frame between moving and painting; answer true to be called again although nothing plays. */
  onFrame?: (elapsed: number) => boolean;

  /** A file by its name: "gift_box", "gift_box.flr" or "assets/animations/gift_box.flr". */
  constructor(readonly file?: string) {}

  /** For whoever learns the file only from the view that shows it. */
  open(_file: string): void {}

  /** Plays from the file's own pose in place of everything else, or beside it (`add`). Answers false if cut short. */
  async play(_name: string, _options: { add?: boolean; loop?: boolean; from?: number } = {}): Promise<boolean> {
    return false;
  }

  /** Stops one animation or all. The nodes stay where they are. */
  stop(_name?: string): void {}

  /** Puts the nodes where an animation has them at a time; with a mix below 1, only that part of the way. */
  apply(_name: string, _time: number, _mix = 1): void {}

  /** An animation's length in ms; 0 if there is none. */
  length(_name: string): number {
    return 0;
  }

  node(_name: string): Readonly<Pose> | undefined {
    return undefined;
  }

  /** Moves a node by hand, until an animation moves it again. */
  setNode(_name: string, _pose: Partial<Pose>): void {}

  /** Fills an element of the page; answers how to take it out again. */
  showIn(_element: Element, _fit: Fit = 'contain'): Stop {
    return () => {};
  }
}
