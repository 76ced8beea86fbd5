import type { Stop } from './clock.ts';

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

/** Effects are decoded ahead, so that they sound with the touch; a track is streamed. */
export async function load(_url: string, _options: { track?: boolean } = {}): Promise<Sound> {
  throw new Error('No sound yet.');
}
