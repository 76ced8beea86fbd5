import { signal } from '@preact/signals';
import { ask } from './ask.ts';
import { wait } from './clock.ts';
import { loadOnce } from './loadOnce.ts';

/** A short sound. It sounds once. */
export interface Effect {
  /** 0 to 1. */
  volume: number;
  /** How long it is, in seconds. */
  readonly length: number;
  /** Rejects at once when the browser lets nothing sound yet. */
  play(): Promise<void>;
  readonly ended: Promise<void>;
}

/** Sounds again and again. */
export interface Music {
  volume: number;
  readonly isPlaying: boolean;
  /** Goes on from where it was paused. Rejects at once when the browser lets nothing sound yet. */
  play(): Promise<void>;
  pause(): void;
  /** The next `play` begins anew. */
  stop(): void;
}

interface Loader {
  loadEffect(url: string): Promise<Effect>;
  loadMusic(url: string): Promise<Music>;
}

/** Whether the browser lets the page sound: not before the player's first touch. */
export const isAllowed = signal(false);

let loader: Loader = {
  async loadEffect(url) {
    const buffer = await decoded(url);
    // What answers a touch on the screen is drawn first: nobody hears these few milliseconds.
    await wait(0);
    return new DecodedEffect(buffer);
  },

  async loadMusic(url) {
    await beginAudio();
    return new StreamedMusic(url);
  },
};

/** Effects are decoded ahead, so that they sound with the touch. */
export function loadEffect(url: string): Promise<Effect> {
  return loader.loadEffect(url);
}

export function loadMusic(url: string): Promise<Music> {
  return loader.loadMusic(url);
}

/**
 * Reads effects before they are needed, one after the other: all at once would hold up the page. One that can't be read
 * now is tried again when it is played.
 */
export async function prepare(urls: string[]): Promise<void> {
  for (const url of urls) await loadEffect(url).catch(() => {});
}

/** With so much silence an mp3 begins. Most browsers know that it isn't part of the sound. */
const ENCODERS_SILENCE = 0.025;
/** Where effects begin in their files. */
let beginning = 0;

/** Has effects sound without delay on browsers that find this one longer than it is. */
export async function skipSilence(url: string, length: number): Promise<void> {
  const effect = await loadEffect(url).catch(() => {});
  if (effect && effect.length > length + ENCODERS_SILENCE / 2) beginning = ENCODERS_SILENCE;
}

/** For tests, which listen in another way. */
export function setLoader(next: Loader): void {
  loader = next;
}

/** Two samples of a WAV file. */
const SILENCE = 'data:audio/wav;base64,UklGRiYAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQIAAACAgA==';
let begun: Promise<void> | undefined;

/**
 * Has the browser start its audio while the game goes on: an element that reads a sound needs it too. The first
 * `AudioContext` would halt the page until it runs, for a tenth of a second or more.
 */
function beginAudio(): Promise<unknown> {
  begun ??= readSilence();
  return begun;
}

async function readSilence(): Promise<void> {
  const element = new Audio(SILENCE);
  element.preload = 'auto';
  const isRead = new Promise((resolve) => element.addEventListener('loadeddata', resolve));
  // Some phones read nothing before a touch. They take it for leave to sound where there is an `AudioContext` by its end.
  const isTouched = new Promise((resolve) => addEventListener('pointerup', resolve, { capture: true, once: true }));
  await Promise.race([isRead, isTouched, wait(1000)]);
  audio();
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
    for (const element of untouched) if (element.paused) element.load();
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

/** Some phones let an element sound only after it was told to load during a touch. */
const untouched = new Set<HTMLAudioElement>();

const decoded = loadOnce(async (url) => {
  const sound = await ask(url);
  if (!sound) throw new Error(`${url} can't be had`);
  await beginAudio();
  return audio().decodeAudioData(await sound.arrayBuffer());
});

class DecodedEffect implements Effect {
  private readonly gain = new GainNode(audio());
  private readonly source: AudioBufferSourceNode;
  readonly length: number;
  readonly ended: Promise<void>;

  constructor(buffer: AudioBuffer) {
    this.length = buffer.duration;
    this.source = new AudioBufferSourceNode(audio(), { buffer });
    this.ended = new Promise((resolve) => {
      this.source.onended = () => resolve();
    });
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
    this.source.connect(this.gain).connect(audio().destination);
    this.source.start(0, beginning);
  }
}

class StreamedMusic implements Music {
  private readonly element = new Audio();

  constructor(private readonly url: string) {
    audio();
    this.element.preload = 'none';
    this.element.loop = true;
    untouched.add(this.element);
  }

  get volume(): number {
    return this.element.volume;
  }

  set volume(volume: number) {
    this.element.volume = volume;
  }

  /** Asks the element itself: phones pause it too, and the network may fail it. */
  get isPlaying(): boolean {
    return !this.element.paused && !this.element.error;
  }

  async play(): Promise<void> {
    // With its address, the first touch would have the browser load a megabyte of what may never sound.
    if (!this.element.src) this.element.src = this.url;
    // What the network has failed once would otherwise stay silent.
    if (this.element.error) this.element.load();
    await this.element.play();
    untouched.delete(this.element);
  }

  pause(): void {
    this.element.pause();
  }

  stop(): void {
    this.element.pause();
    this.element.currentTime = 0;
  }
}
