import type { Transport } from '../platform/channels.ts';
import { LateFeature, loadLate } from '../platform/LateFeature.ts';
import * as navigation from '../platform/navigation/index.ts';
import { stillness } from '../platform/stillness.ts';
import { createHost, type Face, type Host } from './index.ts';
import { followPage } from './lifecycle.ts';

declare global {
  /** For tests and the console: `host.next('advert', 'refused')`. */
  var host: Host | undefined;
}

/**
 * Loaded when there is something to show. The game rests until it has its answer, however long the network is gone. All
 * wait for the same: of two loads, the later one may be there first, and would show again what was just hidden.
 */
const views = new LateFeature(() => import('./Face.tsx')).load;
const face: Face = {
  ask: async (question, details) => (await views()).ask(question, details),
  toast: async (text) => (await views()).toast(text),
  setBanner: async (isShown) => (await views()).setBanner(isShown),
  notify: async (message, onTap) => (await views()).notify(message, onTap),
};

/** Waits until the player, who has the game in another tab, wants to go on in this one. */
export async function waitForPlayer(): Promise<void> {
  await face.ask('tab', {});
}

/** What the app opens by itself waits for the game's first screen. */
function beginApplications(host: Host): void {
  const stop = navigation.observe({
    async pushed({ name, mayEnter }) {
      if (name === '/LoadingScreen') return;
      stop();
      // It is drawn behind the loading bar, where nobody is to wait for more.
      await mayEnter;
      const { hash } = location;
      if (!hash) await stillness();
      (await loadLate(() => import('./apps/index.ts'))).begin(host, hash);
    },
  });
}

/** Plays the native app around the game in a plain browser. */
export function playApp(): Transport {
  const host = createHost(face);
  followPage(host);
  beginApplications(host);
  globalThis.host = host;
  return host.transport;
}
