import { after } from '../clock.ts';
import type { Effect, Music } from '../sound.ts';

const LENGTH = 1000;

/** A loudspeaker that only writes down what it is given: `setLoader(sounds)`. Each effect takes a second. */
export class TestSounds {
  /** The files in the order in which they began to sound. */
  readonly played: string[] = [];

  async loadEffect(url: string): Promise<Effect> {
    let end = () => {};
    const ended = new Promise<void>((resolve) => {
      end = resolve;
    });
    const play = async () => {
      this.played.push(url);
      after(LENGTH, end);
    };
    return { volume: 1, length: LENGTH / 1000, play, ended };
  }

  async loadMusic(url: string): Promise<Music> {
    const set = (isPlaying: boolean) => Object.assign(music, { isPlaying });
    const play = async () => {
      this.played.push(url);
      set(true);
    };
    const music = { volume: 1, isPlaying: false, play, pause: () => void set(false), stop: () => void set(false) };
    return music;
  }
}
