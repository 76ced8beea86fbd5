import { batch, type Signal, signal } from '@preact/signals';
import { after, now, onFrame, type Stop } from '../clock.ts';
import { type Curve, linear } from './curves.ts';

/** Where a controller is: at its beginning, on the way forward or back, or at its end. */
type Status = 'dismissed' | 'forward' | 'reverse' | 'completed';

interface Options {
  /** The way back, when it takes another time. */
  reverseDuration?: number;
  /** Where it stands at first. */
  value?: number;
}

/**
 * A number that runs from 0 to 1 in a given time. Views read it through `moves`, logic waits for the promise of a run.
 * When a run is stopped, replaced or disposed of, its promise stays open: what waited for it doesn't go on.
 */
export class AnimationController {
  /** May change between runs. */
  duration: number;
  private readonly reverseDuration: number | undefined;
  private readonly current: Signal<number>;
  private readonly state: Signal<Status>;
  private endRun: Stop | undefined;
  private isDisposed = false;

  constructor(duration: number, { reverseDuration, value = 0 }: Options = {}) {
    this.duration = duration;
    this.reverseDuration = reverseDuration;
    this.current = signal(value);
    this.state = signal(value === 1 ? 'completed' : 'dismissed');
  }

  /** Whoever reads it in an effect or a view follows it. */
  get value(): number {
    return this.current.value;
  }

  /** Setting it stops a run. */
  set value(value: number) {
    this.stop();
    this.set(value);
  }

  /** How far it has come in its duration, for values that are `passing`. */
  get ms(): number {
    return this.value * this.duration;
  }

  peek(): number {
    return this.current.peek();
  }

  get status(): Status {
    return this.state.value;
  }

  get isAnimating(): boolean {
    return this.endRun !== undefined;
  }

  /** Runs to the end, from where it stands or from the given value. */
  forward(from?: number): Promise<void> {
    if (from !== undefined) this.value = from;
    return this.run('forward', 1, this.lengthTo(1, this.duration));
  }

  /** Runs back to the beginning, from where it stands or from the given value. */
  reverse(from?: number): Promise<void> {
    if (from !== undefined) this.value = from;
    return this.run('reverse', 0, this.lengthTo(0, this.reverseDuration ?? this.duration));
  }

  /** Runs to a value in the given time, or in its share of the duration. */
  animateTo(target: number, { duration, curve }: { duration?: number; curve?: Curve } = {}): Promise<void> {
    const way = target < this.peek() ? 'reverse' : 'forward';
    return this.run(way, target, duration ?? this.lengthTo(target, this.duration), curve);
  }

  /** Runs until it is stopped: from the beginning each time, or there and back. */
  repeat({ reverse = false } = {}): void {
    if (this.isDisposed) return;
    this.stop();
    const { duration } = this;
    const begin = now() - this.peek() * duration;
    this.endRun = onFrame((time) => {
      const rounds = (time - begin) / duration;
      const isBack = reverse && Math.floor(rounds) % 2 === 1;
      const part = rounds % 1;
      this.set(isBack ? 1 - part : part, isBack ? 'reverse' : 'forward');
    });
  }

  /** Stays where it is; what waited for the end waits on. */
  stop(): void {
    this.endRun?.();
    this.endRun = undefined;
  }

  reset(): void {
    this.value = 0;
  }

  /** Tells of every new value, but not of the present one. */
  onValue(listener: (value: number) => void): Stop {
    let isFirst = true;
    return this.current.subscribe((value) => {
      if (!isFirst) listener(value);
      isFirst = false;
    });
  }

  dispose(): void {
    this.isDisposed = true;
    this.stop();
  }

  private lengthTo(target: number, duration: number): number {
    return Math.abs(target - this.peek()) * duration;
  }

  private run(way: 'forward' | 'reverse', target: number, length: number, curve: Curve = linear): Promise<void> {
    this.stop();
    if (this.isDisposed) return new Promise(() => {});
    const from = this.peek();
    const begin = now();
    const end: Status = way === 'forward' ? 'completed' : 'dismissed';
    if (length <= 0) {
      this.set(target, end);
      return Promise.resolve();
    }
    return new Promise((resolve) => {
      const endFrames = onFrame((time) =>
        this.set(from + (target - from) * curve(Math.min(1, (time - begin) / length)), way),
      );
      const endTimer = after(length, () => {
        this.stop();
        this.set(target, end);
        resolve();
      });
      this.endRun = () => {
        endFrames();
        endTimer();
      };
      this.set(from, way);
    });
  }

  private set(value: number, status = this.statusAt(value)): void {
    batch(() => {
      this.current.value = value;
      this.state.value = status;
    });
  }

  private statusAt(value: number): Status {
    if (value === 0) return 'dismissed';
    if (value === 1) return 'completed';
    return this.state.peek() === 'reverse' ? 'reverse' : 'forward';
  }
}
