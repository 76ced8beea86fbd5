import { batch } from '@preact/signals';

/*
 * The one time by which everything waits and moves. It stands still until the running task has finished, so a timer
 * and an animation of the same length that are started together also end together, in the order in which they were
 * started: on a busy page, after the page was hidden, and in tests that move the time themselves.
 */

export type Stop = () => void;

/** Where time comes from: the browser, or a test. */
export interface TimeSource {
  /** Milliseconds since some moment; never goes back. */
  now(): number;
  /** The device's clock: milliseconds since 1970, and back when the player sets it so. */
  epoch(): number;
  wakeAt(time: number, step: () => void): Stop;
  requestFrame(frame: (now: number) => void): void;
}

interface Timer {
  due: number;
  readonly order: number;
  readonly every: number;
  readonly action: () => void;
}

const browserTime: TimeSource = {
  now: () => performance.now(),
  epoch: () => Date.now(),
  wakeAt(time, step) {
    // Browsers cut off a millisecond's fraction, and would wake the page before the time has come.
    const id = setTimeout(step, Math.max(0, Math.ceil(time - performance.now())));
    return () => clearTimeout(id);
  },
  requestFrame: (frame) => void requestAnimationFrame(frame),
};

let source = browserTime;
let time = 0;
let isStanding = false;
let started = 0;
let timers: Timer[] = [];
let alarm: { time: number; stop: Stop } | undefined;
let isFrameRequested = false;
const frames = new Set<(now: number) => void>();
const companions = new Set<() => void>();
let frameEnds: (() => void)[] = [];

/** For tests: another time begins, and nothing waits in it yet. */
export function setTimeSource(next: TimeSource): void {
  source = next;
  time = next.now();
  isStanding = false;
  timers = [];
  alarm = undefined;
  isFrameRequested = false;
  frames.clear();
  companions.clear();
  frameEnds = [];
}

/** Milliseconds on the game's own time. */
export function now(): number {
  if (!isStanding) {
    standAt(source.now());
    queueMicrotask(() => {
      isStanding = false;
    });
  }
  return time;
}

/** The device's clock, in milliseconds since 1970. */
export function epoch(): number {
  return source.epoch();
}

/** Runs the action once. A screen's timers are made by its `Owner`, so that they end with it. */
export function after(ms: number, action: () => void): Stop {
  return start({ due: now() + ms, order: started++, every: 0, action });
}

/** The same, to be awaited. */
export function wait(ms: number): Promise<void> {
  return new Promise((resolve) => after(ms, resolve));
}

/** Runs the action again and again. What a sleeping page missed is left out, not made up for. */
export function every(ms: number, action: () => void): Stop {
  return start({ due: now() + ms, order: started++, every: ms, action });
}

/** Whether a frame is on its way. */
export function isMoving(): boolean {
  return isFrameRequested;
}

/** Calls with the time in every frame until stopped. While nobody asks, no frame is requested. */
export function onFrame(action: (now: number) => void): Stop {
  frames.add(action);
  requestFrame();
  return () => frames.delete(action);
}

/** Calls in every frame that others ask for: to keep up with what moves, without asking for frames itself. */
export function alongFrames(action: () => void): Stop {
  companions.add(action);
  return () => companions.delete(action);
}

/** Runs once when the next frame's views stand: the moment to measure them. */
export function afterFrame(action: () => void): Stop {
  frameEnds.push(action);
  requestFrame();
  return () => {
    frameEnds = frameEnds.filter((other) => other !== action);
  };
}

/** Runs once when the next frame is on the screen: for what needn't be seen in it. */
export function onceShown(action: () => void): Stop {
  let stop = afterFrame(() => {
    stop = after(0, action);
  });
  return () => stop();
}

/** An error in one timer must not keep the others from running; the page's own error event tells of it. */
function run(action: () => void): void {
  try {
    action();
  } catch (error) {
    queueMicrotask(() => {
      throw error;
    });
  }
}

function standAt(moment: number): void {
  time = Math.max(time, moment);
  isStanding = true;
}

function insert(timer: Timer): void {
  const place = timers.findLastIndex((other) => other.due <= timer.due);
  timers.splice(place + 1, 0, timer);
}

function start(timer: Timer): Stop {
  insert(timer);
  setAlarm();
  return () => {
    timers = timers.filter((other) => other !== timer);
  };
}

function setAlarm(): void {
  const next = timers[0]?.due;
  if (next === undefined || (alarm && alarm.time <= next)) return;
  alarm?.stop();
  alarm = { time: next, stop: source.wakeAt(next, wake) };
}

function wake(): void {
  alarm = undefined;
  standAt(source.now());
  runTimers();
  isStanding = false;
  setAlarm();
}

function runTimers(): void {
  // What starts during this step waits for the next, however short it is: a chain of them can't hold up the page.
  const newest = started;
  for (;;) {
    const index = timers.findIndex((timer) => timer.order < newest);
    const timer = timers[index];
    if (!timer || timer.due > time) return;
    timers.splice(index, 1);
    if (timer.every) {
      timer.due += timer.every * (1 + Math.floor((time - timer.due) / timer.every));
      insert(timer);
    }
    run(timer.action);
  }
}

function requestFrame(): void {
  if (isFrameRequested) return;
  isFrameRequested = true;
  source.requestFrame(frame);
}

function frame(at: number): void {
  isFrameRequested = false;
  standAt(at);
  runTimers();
  // Views hear once of all that has moved.
  run(() =>
    batch(() => {
      for (const action of frames) run(() => action(time));
    }),
  );
  companions.forEach(run);
  if (frameEnds.length > 0) {
    const ends = frameEnds;
    frameEnds = [];
    // Views that this frame has changed are drawn in the tasks queued before this one.
    queueMicrotask(() => ends.forEach(run));
  }
  isStanding = false;
  setAlarm();
  if (frames.size > 0 || frameEnds.length > 0) requestFrame();
}
