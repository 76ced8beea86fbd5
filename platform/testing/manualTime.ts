import { setTimeSource, type TimeSource } from '../clock.ts';

/** A time that stands still until a test moves it. */
export class ManualTime implements TimeSource {
  private time = 0;
  private alarm: { time: number; step: () => void } | undefined;
  private frame: ((now: number) => void) | undefined;
  /** In milliseconds: slow phones need longer. */
  frameTime = 1000 / 60;

  /** `start` is what the device's clock shows, in milliseconds since 1970. */
  constructor(private start: number) {
    setTimeSource(this);
    // However late a busy machine tells of a finger, it came when the test says.
    if (typeof document !== 'undefined') performance.now = () => 0;
  }

  now(): number {
    return this.time;
  }

  epoch(): number {
    return this.start + this.time;
  }

  /** The player changes the time in the phone's settings. */
  setEpoch(epoch: number): void {
    this.start = epoch - this.time;
  }

  wakeAt(time: number, step: () => void) {
    const alarm = { time, step };
    this.alarm = alarm;
    return () => {
      if (this.alarm === alarm) this.alarm = undefined;
    };
  }

  requestFrame(frame: (now: number) => void): void {
    this.frame = frame;
  }

  /** Whether anything wants to be drawn: at rest nothing does. */
  get isFrameRequested(): boolean {
    return this.frame !== undefined;
  }

  /** Moves the time, with every timer and frame on the way in its order, and lets promises go on in between. */
  async advance(ms: number): Promise<void> {
    const end = this.time + ms;
    await settle();
    for (;;) {
      const frames = Math.floor(this.time / this.frameTime + 1e-6);
      const nextFrame = this.frame ? (frames + 1) * this.frameTime : Number.POSITIVE_INFINITY;
      const nextAlarm = Math.max(this.time, this.alarm?.time ?? Number.POSITIVE_INFINITY);
      const next = Math.min(nextFrame, nextAlarm);
      if (next > end) break;
      this.time = next;
      if (next === nextAlarm) this.ring();
      else this.draw();
      await settle();
    }
    this.time = end;
    // The last picture shows the moment that the test has asked for.
    this.draw();
    await settle();
  }

  /** The phone sleeps, and nothing runs meanwhile. */
  sleep(ms: number): void {
    this.time += ms;
  }

  private ring(): void {
    const alarm = this.alarm;
    this.alarm = undefined;
    alarm?.step();
  }

  private draw(): void {
    const frame = this.frame;
    this.frame = undefined;
    frame?.(this.time);
  }
}

/** Lets everything run that waits for no time. */
async function settle(): Promise<void> {
  await new Promise<void>((resolve) => {
    const channel = new MessageChannel();
    channel.port1.onmessage = () => {
      channel.port1.close();
      resolve();
    };
    channel.port2.postMessage(undefined);
  });
}
