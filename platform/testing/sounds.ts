import { after, type Stop } from '../clock.ts';
import type { Sound, SoundState } from '../sound.ts';

const LENGTH = 1000;

/** A loudspeaker that only writes down what it is given: `setLoader(sounds.load)`. Each sound takes a second. */
export class TestSounds {
  /** The files in the order in which they began to sound. */
  readonly played: string[] = [];
  /** What a browser does before the first touch. */
  isRefusing = false;

  readonly load = async (url: string): Promise<Sound> =>
    new SilentSound(() => {
      if (this.isRefusing) throw new Error('Nothing may sound before the first touch');
      this.played.push(url);
    });
}

class SilentSound implements Sound {
  state: SoundState = 'idle';
  volume = 1;
  loop = false;
  private readonly ends = new Set<() => void>();
  private halt: Stop = () => {};

  constructor(private readonly begin: () => void) {}

  async play(): Promise<void> {
    this.begin();
    this.state = 'playing';
    this.halt();
    if (this.loop) return;
    this.halt = after(LENGTH, () => {
      this.state = 'ended';
      for (const end of this.ends) end();
    });
  }

  pause(): void {
    this.halt();
    if (this.state === 'playing') this.state = 'paused';
  }

  stop(): void {
    this.halt();
    this.state = 'idle';
  }

  onEnd(listener: () => void): Stop {
    this.ends.add(listener);
    return () => this.ends.delete(listener);
  }

  dispose(): void {
    this.stop();
  }
}
