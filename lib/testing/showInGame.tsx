import type { ComponentChildren } from 'preact';
import { setDisk } from '../../platform/files.ts';
import * as navigation from '../../platform/navigation/index.ts';
import { setLoader } from '../../platform/sound.ts';
import { TestDisk } from '../../platform/testing/disk.ts';
import { ManualTime } from '../../platform/testing/manualTime.ts';
import { TestSounds } from '../../platform/testing/sounds.ts';
import { show } from '../../platform/testing/views.tsx';
import * as Settings from '../core/Settings.ts';
import { handOver } from '../handOver.ts';
import { MainApp } from '../MainApp.tsx';
import { views } from '../views.ts';

declare module '../../platform/navigation/views.ts' {
  interface Views {
    Shown: unknown;
  }
}

// A test may prepare the game before it shows it.
handOver();

/** What a view has to tell the servers leaves, and nobody answers. */
const cipherKey = { key: btoa('0'.repeat(32)), iv: btoa('0'.repeat(16)) };
const settings: Partial<Settings.Settings> = {
  platform: 'android',
  isDeveloperToolsOn: true,
  keys: { encryption: [cipherKey], signing: ['0'], packs: cipherKey },
};

interface Options {
  width?: number;
  height?: number;
  /** Views that the test has instead of the game's. */
  views?: Record<string, () => Promise<object>>;
}

/**
 * Draws a view as a page of the game: at the design's lengths, in its colours, below whatever opens above. The game's
 * time stands still until the test moves it.
 */
export async function showInGame(view: ComponentChildren = null, { views: own = {}, ...size }: Options = {}) {
  // The player's midnight, wherever the test runs.
  const time = new ManualTime(new Date(2026, 2, 2).getTime());
  const sounds = new TestSounds();
  setLoader(sounds);
  setDisk(new TestDisk());
  Settings.set(settings as Settings.Settings);
  navigation.setViews({ ...views, ...own, Shown: async () => ({ Shown: () => view }) });
  await navigation.preload('Shown');
  navigation.push({ view: 'Shown', transition: 'none' });
  await show(<MainApp />, size);
  return { time, sounds };
}
