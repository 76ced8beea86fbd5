import { signal } from '@preact/signals';
import { afterFrame, now, onFrame, type Stop, stillness } from '../clock.ts';
import type { Clip, Film, Pose, Track } from './film.ts';
import { loadStage, type Reel, reelOf, stage } from './films.ts';
import type { LivePose } from './places.ts';
import type { Fit, View } from './View.ts';

let count = 0;

/** Reads files ahead of their first use; one at a time, so that no finger waits for all of them. */
export async function preload(...files: string[]): Promise<void> {
  await loadStage();
  // Starts the worker, which takes longer than any file.
  stage.post({ closedSheet: 0 });
  for (const file of files) await reelOf(file).read;
}

/**
 * Paints a file's pictures while nothing moves, with so many pixels to a unit. Otherwise they are painted when they are
 * first shown, and halt what moves then.
 */
export async function paintAhead(file: string, pixels: number): Promise<void> {
  const reel = reelOf(file);
  await reel.read;
  for (const variant of Object.keys(reel.film?.file.variants ?? { '': {} })) {
    await stillness();
    if (reel.film) stage.Sheet.of(reel.film, variant).sharpen(pixels, true, () => {});
  }
}

/** One running animation, shown in any number of places. What its file lacks shows nothing. */
export class Player {
  private reel?: Reel;
  private film?: Film | null;
  /** What was asked of it before its file was read. */
  private waiting: (() => void)[] = [];
  private poses: LivePose[] = [];
  private variant = '';
  private readonly moved = signal(0);
  /** What it plays, and since when. */
  private clip?: Clip;
  private begin = 0;
  private readonly views = new Set<View>();
  /** Each player scatters flying pieces its own way, so that mirrored confetti doesn't look mirrored. */
  private readonly luck = ++count;
  private stopFrames?: Stop;

  /** A file by its name: "gift_box", "gift_box.flr" or "assets/animations/gift_box.flr". */
  constructor(file?: string) {
    if (file) this.open(file);
  }

  /** For players that learn their file only from the view that shows them. */
  open(file: string): void {
    const reel = reelOf(file);
    if (reel === this.reel) return;
    this.reel = reel;
    this.film = undefined;
    const begin = () => {
      if (reel !== this.reel || reel.film === undefined) return;
      this.film = reel.film;
      this.reset();
      for (const action of this.waiting.splice(0)) action();
      this.wake();
    };
    if (reel.film === undefined) reel.read.then(begin);
    else begin();
  }

  /** Plays from the file's own pose, in place of what it has played. It may begin as if it had run for a while. */
  play(name: string, { from = 0 } = {}): void {
    this.whenRead(() => {
      this.reset();
      this.clip = this.film?.clips.get(name);
      this.begin = now() - from;
      this.move(now());
      this.wake();
    });
  }

  /** The nodes stay where they are. */
  stop(): void {
    this.whenRead(() => {
      this.clip = undefined;
    });
  }

  /** Puts the nodes where an animation has them at a time. */
  apply(name: string, time: number): void {
    this.whenRead(() => {
      const clip = this.film?.clips.get(name);
      if (clip) this.pose(clip, time);
      this.wake();
    });
  }

  /** Where a node is now. Whoever reads it in an effect or a view follows it. */
  node(name: string): Readonly<Pose> | undefined {
    this.moved.value;
    return this.poses[this.film?.parts.findIndex((part) => part.name === name) ?? -1];
  }

  /** Fills an element of the page; answers how to take it out again. */
  showIn(element: Element, fit: Fit = 'contain'): Stop {
    let view: View | undefined;
    let isOut = false;
    this.whenRead(() => {
      // There is no such file, or nobody waits for it any more.
      if (!this.film || isOut) return;
      view = new stage.View(element, fit, this.wake);
      this.views.add(view);
    });
    return () => {
      isOut = true;
      if (!view) return;
      this.views.delete(view);
      view.close();
    };
  }

  private whenRead(action: () => void): void {
    if (this.film === undefined) this.waiting.push(action);
    else action();
  }

  private move(time: number): void {
    const { clip } = this;
    if (!clip) return;
    const played = time - this.begin;
    this.pose(clip, clip.loop ? played % clip.length : Math.min(played, clip.length));
    if (!clip.loop && played >= clip.length) this.clip = undefined;
  }

  private pose(clip: Clip, time: number): void {
    if (clip.variant) this.variant = clip.variant;
    for (const track of clip.tracks) this.poses[track.part][track.property] = valueAt(track, time);
  }

  private reset(): void {
    this.poses =
      this.film?.parts.map((part, index) => ({
        ...part.start,
        flown: -1,
        luck: stage.chance(`${index} ${this.luck}`) - 0.5,
      })) ?? [];
  }

  /** Asks for it to be painted in the coming frame. */
  private readonly wake = (): void => {
    if (this.film) this.stopFrames ??= onFrame((time) => this.next(time));
  };

  private next(time: number): void {
    this.move(time);
    // Where nobody looks, only what has an end goes on.
    if (!this.clip || (this.clip.loop && ![...this.views].some((view) => view.isSeen))) {
      this.stopFrames?.();
      this.stopFrames = undefined;
    }
    // Last of all, when everything else has moved.
    afterFrame(() => this.show());
  }

  private show(): void {
    this.moved.value++;
    const { film, variant } = this;
    if (!film || this.views.size === 0) return;
    const pictures = stage.picturesOf(film.parts, this.poses);
    for (const view of this.views) view.show(film, variant, pictures);
  }
}

function valueAt({ delay, every, keys }: Track, time: number): number {
  const own = every ? (((time - delay) % every) + every) % every : time - delay;
  const next = keys.findIndex((key) => key.time > own);
  const to = keys.at(next) ?? keys[0]; // -1, after the last one, is the last one
  const from = next > 0 ? keys[next - 1] : to;
  return from === to
    ? to.value
    : from.value + (to.value - from.value) * to.ease((own - from.time) / (to.time - from.time));
}
