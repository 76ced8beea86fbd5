import { signal } from '@preact/signals';
import { after, afterFrame, now, onFrame, type Stop } from '../clock.ts';
import type { Clip, Film, Pose, Track } from './film.ts';
import { loadStage, type Reel, reelOf, stage } from './films.ts';
import type { LivePose } from './places.ts';
import type { Fit, View } from './View.ts';

export type { Pose } from './film.ts';
export type { Fit } from './View.ts';

interface Run {
  readonly name: string;
  readonly from: number;
  readonly loop?: boolean;
  readonly resolve: (isWhole: boolean) => void;
  /** Set as soon as it plays: it may wait for its file. */
  clip?: Clip;
  begin: number;
  endTimer?: Stop;
}

let count = 0;

/** Reads files ahead of their first use; one at a time, so that no finger waits for all of them. */
export async function preload(...files: string[]): Promise<void> {
  await loadStage();
  // Starts the worker, which takes longer than any file.
  stage.inWorker({ closedSheet: 0 });
  for (const file of files) await reelOf(file).read;
}

/** One running animation, shown in any number of places. What its file lacks shows nothing and ends at once. */
export class Player {
  /** Whether elements of the page follow its nodes; it is then painted in step with them. Set before it is shown. */
  isFollowed = false;

  /** Called in every frame between moving and painting; answer true to be called again although nothing plays. */
  onFrame?: (elapsed: number) => boolean;

  private reel?: Reel;
  private film?: Film | null;
  /** What was asked of it before its file was read. */
  private waiting: (() => void)[] = [];
  private poses: LivePose[] = [];
  private variant = '';
  private readonly moved = signal(0);
  private readonly runs = new Set<Run>();
  private readonly views = new Set<View>();
  /** Each player scatters flying pieces its own way, so that mirrored confetti doesn't look mirrored. */
  private readonly luck = ++count;
  private lastFrame = 0;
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

  /** Plays from the file's own pose in place of everything else, or beside it (`add`). Answers false if cut short. */
  play(
    name: string,
    { add = false, loop, from = 0 }: { add?: boolean; loop?: boolean; from?: number } = {},
  ): Promise<boolean> {
    if (!add) this.stop();
    return new Promise((resolve) => {
      const run: Run = { name, from, loop, resolve, begin: 0 };
      this.runs.add(run);
      this.whenRead(() => {
        if (!add) this.reset();
        if (this.runs.has(run)) this.start(run);
      });
    });
  }

  /** Stops one animation or all. The nodes stay where they are. */
  stop(name?: string): void {
    for (const run of this.runs) if (!name || run.name === name) this.finish(run, false);
  }

  /** Puts the nodes where an animation has them at a time; with a mix below 1, only that part of the way. */
  apply(name: string, time: number, mix = 1): void {
    this.whenRead(() => {
      const clip = this.film?.clips.get(name);
      if (clip) this.pose(clip, time, mix);
      this.wake();
    });
  }

  /** An animation's length in ms; 0 if there is none. */
  length(name: string): number {
    return this.film?.clips.get(name)?.length ?? 0;
  }

  /** Where a node is now. Whoever reads it in an effect or a view follows it. */
  node(name: string): Readonly<Pose> | undefined {
    this.moved.value;
    return this.poses[this.film?.parts.findIndex((part) => part.name === name) ?? -1];
  }

  /** Moves a node by hand, until an animation moves it again. */
  setNode(name: string, pose: Partial<Pose>): void {
    this.whenRead(() => {
      this.film?.parts.forEach((part, index) => {
        if (part.name === name) Object.assign(this.poses[index], pose);
      });
      this.wake();
    });
  }

  /** Fills an element of the page; answers how to take it out again. */
  showIn(element: Element, fit: Fit = 'contain'): Stop {
    let view: View | undefined;
    let isOut = false;
    this.whenRead(() => {
      // There is no such file, or nobody waits for it any more.
      if (!this.film || isOut) return;
      view = new stage.View(element, fit, this.isFollowed ? stage.onPage : stage.inWorker, this.wake);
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

  private start(run: Run): void {
    const clip = this.film?.clips.get(run.name);
    if (!clip) {
      this.finish(run, true);
      return;
    }
    run.clip = clip;
    run.begin = now() - run.from;
    this.move(run, now());
    this.wake();
    if (loops(run)) return;
    // The clock ends it, as it ends controllers and timers of the same length, also while the page is hidden.
    const end = () => {
      this.pose(clip, clip.length);
      this.wake();
      this.finish(run, true);
    };
    if (run.from >= clip.length) end();
    else run.endTimer = after(clip.length - run.from, end);
  }

  private finish(run: Run, isWhole: boolean): void {
    run.endTimer?.();
    this.runs.delete(run);
    run.resolve(isWhole);
  }

  private move(run: Run, time: number): void {
    if (!run.clip) return;
    const { length } = run.clip;
    const played = time - run.begin;
    this.pose(run.clip, loops(run) ? played % length : Math.min(played, length));
  }

  private pose(clip: Clip, time: number, mix = 1): void {
    if (clip.variant) this.variant = clip.variant;
    for (const track of clip.tracks) {
      const pose = this.poses[track.part];
      pose[track.property] += (valueAt(track, time) - pose[track.property]) * mix;
    }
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
    if (this.stopFrames || !this.film) return;
    this.lastFrame = now();
    this.stopFrames = onFrame((time) => this.next(time));
  };

  private next(time: number): void {
    for (const run of this.runs) this.move(run, time);
    const isAskedFor = this.onFrame?.(time - this.lastFrame) === true;
    this.lastFrame = time;
    const isSeen = [...this.views].some((view) => view.isSeen);
    // Where nobody looks, only what has an end goes on.
    const isMoving = [...this.runs].some((run) => isSeen || !loops(run));
    if (!isMoving && !isAskedFor) {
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
    for (const view of this.views) view.show(film, (thread) => stage.Sheet.of(film, variant, thread), pictures);
  }
}

function loops({ loop, clip }: Run): boolean {
  return (loop ?? clip?.loop ?? false) && (clip?.length ?? 0) > 0;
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
