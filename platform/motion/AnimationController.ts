import { batch, type Signal, signal } from '@preact/signals';
import { after, now, onFrame, type Stop } from '../clock.ts';
import { type Curve, linear } from './curves.ts';

/** Where a controller is: at its beginning, on the way forward or back, or at its end. */
export type Status = 'dismissed' | 'forward' | 'reverse' | 'completed';

interface Options {
  /** The way back, when it takes another time. */
  reverseDuration?: number;
  /** Where it stands at first. */
  value?: number;
  lower?: number;
  upper?: number;
}

/**
 * A number that runs from 0 to 1 in a given time. Views read it through `moves`; logic waits for the promise of a run
 * or listens for "completed". The promise of a run that is stopped, replaced or disposed of stays open, so that
 * nothing goes on which waited for it.
 */
export class AnimationController {
  /** May change between runs. */
  duration: number;
  readonly reverseDuration: number | undefined;
  readonly lower: number;
  readonly upper: number;
  private readonly current: Signal<number>;
  private readonly state: Signal<Status>;
  private told: Status;
  private readonly listeners = new Set<(status: Status) => void>();
  private endRun: Stop = () => {};
  private isRunning = false;
  private isDisposed = false;

  constructor(duration: number, { reverseDuration, lower = 0, upper = 1, value = lower }: Options = {}) {
    this.duration = duration;
    this.reverseDuration = reverseDuration;
    this.lower = lower;
    this.upper = upper;
    this.current = signal(value);
    this.told = value === upper && value !== lower ? 'completed' : 'dismissed';
    this.state = signal(this.told);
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

  peek(): number {
    return this.current.peek();
  }

  get status(): Status {
    return this.state.value;
  }

  get isAnimating(): boolean {
    return this.isRunning;
  }

  /** Runs to the end, from where it stands or from the given value. */
  forward(from?: number): Promise<void> {
    if (from !== undefined) this.value = from;
    return this.run('forward', this.upper, this.lengthTo(this.upper, this.duration));
  }

  /** Runs back to the beginning, from where it stands or from the given value. */
  reverse(from?: number): Promise<void> {
    if (from !== undefined) this.value = from;
    return this.run('reverse', this.lower, this.lengthTo(this.lower, this.reverseDuration ?? this.duration));
  }

  /** Runs to a value in the given time, or in its share of the duration. */
  animateTo(target: number, { duration, curve }: { duration?: number; curve?: Curve } = {}): Promise<void> {
    const way = target < this.peek() ? 'reverse' : 'forward';
    return this.run(way, target, duration ?? this.lengthTo(target, this.duration), curve);
  }

  /** Runs until it is stopped: from the beginning each time, or there and back. */
  repeat({ reverse = false, period = this.duration } = {}): void {
    if (this.isDisposed) return;
    this.stop();
    const begin = now() - ((this.peek() - this.lower) / (this.upper - this.lower)) * period;
    this.start((time) => {
      const rounds = (time - begin) / period;
      const isBack = reverse && Math.floor(rounds) % 2 === 1;
      const part = rounds % 1;
      this.set(this.lower + (isBack ? 1 - part : part) * (this.upper - this.lower), isBack ? 'reverse' : 'forward');
    });
  }

  /** Stays where it is; what waited for the end waits on. */
  stop(): void {
    this.isRunning = false;
    this.endRun();
    this.endRun = () => {};
  }

  reset(): void {
    this.value = this.lower;
  }

  /** Tells of every change of the status. */
  onStatus(listener: (status: Status) => void): Stop {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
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
    this.listeners.clear();
  }

  private lengthTo(target: number, duration: number): number {
    return (Math.abs(target - this.peek()) / (this.upper - this.lower)) * duration;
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
      this.start((time) => this.set(from + (target - from) * curve(Math.min(1, (time - begin) / length)), way));
      const endFrames = this.endRun;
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

  private start(tick: (time: number) => void): void {
    this.isRunning = true;
    this.endRun = onFrame(tick);
  }

  private set(value: number, status = this.statusAt(value)): void {
    batch(() => {
      this.current.value = value;
      this.state.value = status;
    });
    if (status === this.told) return;
    this.told = status;
    for (const listener of [...this.listeners]) listener(status);
  }

  private statusAt(value: number): Status {
    if (value === this.lower) return 'dismissed';
    if (value === this.upper) return 'completed';
    return this.told === 'reverse' ? 'reverse' : 'forward';
  }
}
