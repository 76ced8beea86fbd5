import { signal } from '@preact/signals';
import { type Stop, wait } from './clock.ts';
import { loadOnce } from './loadOnce.ts';

export type SoundState = 'idle' | 'playing' | 'paused' | 'ended';

export interface Sound {
  /** Goes on from where it was paused. Rejects at once when the browser lets nothing sound yet. */
  play(): Promise<void>;
  pause(): void;
  /** The next `play` begins anew. */
  stop(): void;
  /** 0 to 1. */
  volume: number;
  loop: boolean;
  readonly state: SoundState;
  onEnd(listener: () => void): Stop;
  dispose(): void;
}

type Load = (url: string, options: { track?: boolean }) => Promise<Sound>;

/** Whether the browser lets the page sound: not before the player's first touch. */
export const isAllowed = signal(false);

let loadSound: Load = async (url, { track }) => {
  if (!track) return new Effect(await decoded(url));
  // The first one starts the browser's audio, for which a slow phone would keep the first puzzle waiting.
  await wait(0);
  return new Track(url);
};

/** Effects are decoded ahead, so that they sound with the touch; a track is streamed. */
export function load(url: string, options: { track?: boolean } = {}): Promise<Sound> {
  return loadSound(url, options);
}

/**
 * Reads effects before they are needed, one after the other: all at once would hold up the page. One that can't be read
 * now is tried again when it is played.
 */
export async function prepare(urls: string[]): Promise<void> {
  for (const url of urls) {
    await load(url).then(
      (sound) => sound.dispose(),
      () => {},
    );
  }
}

/** For tests, which listen in another way. */
export function setLoader(next: Load): void {
  loadSound = next;
}

let context: AudioContext | undefined;
/** When the page can sound; nothing before the first touch. */
let waking: Promise<void> | undefined;

function audio(): AudioContext {
  if (context) return context;
  const made = new AudioContext();
  context = made;
  const touched = () => {
    if (made.state !== 'running') waking = made.resume();
    for (const element of untouched) element.load();
    untouched.clear();
  };
  for (const event of ['pointerup', 'touchend', 'keydown']) addEventListener(event, touched, { capture: true });
  made.onstatechange = () => {
    isAllowed.value = made.state === 'running';
    // Some apps let their pages sound without a touch.
    if (isAllowed.peek()) waking ??= Promise.resolve();
  };
  // Even silent it takes power.
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) made.suspend();
    else if (waking) waking = made.resume();
  });
  return made;
}

/** Some phones let a track sound only after it was loaded during a touch. */
const untouched = new Set<HTMLAudioElement>();

const decoded = loadOnce(async (url) => {
  const response = await fetch(url);
  return audio().decodeAudioData(await response.arrayBuffer());
});

class Effect implements Sound {
  state: SoundState = 'idle';
  loop = false;
  private readonly gain = audio().createGain();
  private readonly ends = new Set<() => void>();
  private source: AudioBufferSourceNode | undefined;
  /** Where in the sound it goes on, and when it last did. */
  private position = 0;
  private startedAt = 0;

  constructor(private readonly buffer: AudioBuffer) {
    this.gain.connect(audio().destination);
  }

  get volume(): number {
    return this.gain.gain.value;
  }

  set volume(volume: number) {
    this.gain.gain.value = volume;
  }

  async play(): Promise<void> {
    if (audio().state !== 'running') {
      if (!waking || document.hidden) throw new Error('Nothing may sound before the first touch, or out of sight');
      await waking;
    }
    this.halt();
    const source = new AudioBufferSourceNode(audio(), { buffer: this.buffer, loop: this.loop });
    source.connect(this.gain);
    source.onended = () => {
      this.source = undefined;
      this.position = 0;
      this.state = 'ended';
      for (const end of this.ends) end();
    };
    source.start(0, this.position);
    this.source = source;
    this.startedAt = audio().currentTime;
    this.state = 'playing';
  }

  pause(): void {
    if (this.state !== 'playing') return;
    this.halt();
    this.position = (this.position + audio().currentTime - this.startedAt) % this.buffer.duration;
    this.state = 'paused';
  }

  stop(): void {
    this.halt();
    this.position = 0;
    this.state = 'idle';
  }

  onEnd(listener: () => void): Stop {
    this.ends.add(listener);
    return () => this.ends.delete(listener);
  }

  dispose(): void {
    this.stop();
    this.gain.disconnect();
  }

  private halt(): void {
    if (!this.source) return;
    this.source.onended = null;
    this.source.stop();
    this.source = undefined;
  }
}

class Track implements Sound {
  state: SoundState = 'idle';
  private readonly element = new Audio();

  constructor(url: string) {
    audio();
    this.element.preload = 'none';
    this.element.src = url;
    untouched.add(this.element);
    this.onEnd(() => {
      this.state = 'ended';
    });
  }

  get volume(): number {
    return this.element.volume;
  }

  set volume(volume: number) {
    this.element.volume = volume;
  }

  get loop(): boolean {
    return this.element.loop;
  }

  set loop(loop: boolean) {
    this.element.loop = loop;
  }

  async play(): Promise<void> {
    const before = this.state;
    this.state = 'playing';
    try {
      await this.element.play();
      untouched.delete(this.element);
    } catch (error) {
      if (this.state === 'playing') this.state = before;
      throw error;
    }
  }

  pause(): void {
    if (this.state !== 'playing') return;
    this.element.pause();
    this.state = 'paused';
  }

  stop(): void {
    this.element.pause();
    this.element.currentTime = 0;
    this.state = 'idle';
  }

  onEnd(listener: () => void): Stop {
    this.element.addEventListener('ended', listener);
    return () => this.element.removeEventListener('ended', listener);
  }

  dispose(): void {
    this.stop();
    this.element.removeAttribute('src');
    this.element.load();
  }
}
