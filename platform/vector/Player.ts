import { signal } from '@preact/signals';
import { afterFrame, now, onFrame, type Stop } from '../clock.ts';
import { stillness } from '../stillness.ts';
import type { Clip, Film, Pose, Track } from './film.ts';
import { loadStage, type Reel, reelOf, stage } from './films.ts';
import type { LivePose } from './places.ts';
import type { Fit, View } from './View.ts';

/** In ms: how long boats and rays of light take to come to rest. */
const SLOWING = 2000;

let count = 0;

/** Reads files ahead of their first use; one at a time, so that no finger waits for all of them. */
export async function preload(...files: string[]): Promise<void> {
  await loadStage();
  // Starts the worker, which takes longer than any file.
  stage.post({ closedSheet: 0 });
  for (const file of files) await reelOf(file).read;
}

/** How long a file's animation takes, in ms; 0 when there is none. */
export async function lengthOf(file: string, name: string): Promise<number> {
  const reel = reelOf(file);
  await reel.read;
  return reel.film?.clips.get(name)?.length ?? 0;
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
    if (reel.film) stage.Sheet.of(reel.film, variant).sharpen(pixels, true);
  }
}

/** Paints a file's pictures at once, for whoever knows that they are about to be shown. */
export async function paint(file: string, pixels: number, variant = ''): Promise<void> {
  const reel = reelOf(file);
  await reel.read;
  if (reel.film) stage.Sheet.of(reel.film, variant).sharpen(pixels, true, () => {});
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
  private playing: { clip: Clip; begin: number }[] = [];
  private readonly views = new Set<View>();
  /** Each player scatters flying pieces its own way, so that mirrored confetti doesn't look mirrored. */
  private readonly luck = ++count;
  private stopFrames?: Stop;

  /** A packaged file by its name, or a downloaded one by its path. */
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

  /**
   * Plays from the file's own pose, in place of what it has played, or besides that. It may begin as if it had run for a
   * while.
   */
  play(name: string, { from = 0, besides = false } = {}): void {
    this.whenRead(() => {
      const clip = this.film?.clips.get(name);
      if (!besides) {
        this.reset();
        this.playing = [];
      }
      if (clip) this.playing = [...this.playing.filter((other) => other.clip !== clip), { clip, begin: now() - from }];
      this.move(now());
      this.wake();
    });
  }

  /** Ends one animation, or all. The nodes stay where they are. */
  stop(name?: string): void {
    this.whenRead(() => {
      const clip = name && this.film?.clips.get(name);
      this.playing = name ? this.playing.filter((other) => other.clip !== clip) : [];
    });
  }

  /** Shows a node or hides it, until an animation does so. */
  setOpacity(name: string, opacity: number): void {
    this.whenRead(() => {
      const pose = this.poseOf(name);
      if (!pose || pose.opacity === opacity) return;
      pose.opacity = opacity;
      this.wake();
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
    return this.poseOf(name);
  }

  private poseOf(name: string): LivePose | undefined {
    return this.poses[this.film?.parts.findIndex((part) => part.name === name) ?? -1];
  }

  /** Fills an element of the page; answers how to take it out again. */
  showIn(element: Element, fit: Fit = 'contain'): Stop {
    let view: View | undefined;
    let isOut = false;
    this.whenRead(() => {
      // There is no such file, or nobody waits for it any more.
      if (!this.film || isOut) return;
      view = new stage.View(element, this.film, fit, this.wake);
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
    for (const { clip, begin } of this.playing) {
      this.pose(clip, timeIn(clip, time - begin));
    }
    this.playing = this.playing.filter(({ clip, begin }) => time - begin < endOf(clip));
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
    const isEndless = this.playing.every(({ clip }) => clip.loop);
    if (isEndless && (this.playing.length === 0 || ![...this.views].some((view) => view.isSeen))) {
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
    for (const view of this.views) view.show(variant, pictures);
  }
}

function endOf({ length, loop }: Clip): number {
  if (loop === true) return Number.POSITIVE_INFINITY;
  return loop ? length * loop + SLOWING / 2 : length;
}

/** Where its keyframes are by then. What was repeated slows down evenly, to rest at the end of its last round. */
function timeIn(clip: Clip, played: number): number {
  const { length, loop } = clip;
  const left = endOf(clip) - played;
  if (left <= 0) return length;
  if (loop === true || !loop || left > SLOWING) return played % length;
  return (length * loop - left ** 2 / (2 * SLOWING)) % length;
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
