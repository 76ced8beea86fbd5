import './platform/base.css';
import { draw } from './lib/MainApp.tsx';
import { main } from './lib/main.ts';
import { readSettings } from './platform/assets.ts';
import * as channels from './platform/channels.ts';
import * as files from './platform/files.ts';
import * as frame from './platform/frame.ts';
import { loadLate } from './platform/LateFeature.ts';
import * as tabs from './platform/tabs.ts';
import { fontsReady } from './platform/text.ts';

/** In the address of a tab that rests, since the player has opened the game in another one. */
const RESTING = '#resting';

async function start(): Promise<void> {
  const settings = loadLate(readSettings);
  const fonts = fontsReady();
  const isResting = location.hash === RESTING;
  // The game waits for them; they are on their way while the rest is made.
  if (!isResting) openFiles();
  channels.connect(channels.nativeApp() ?? (await loadLate(() => import('./host/inBrowser.ts'))).playApp());
  frame.attach(document.body);
  draw();
  await fonts;
  if (isResting) await wakeUp();
  await main(await settings);
}

function openFiles(): void {
  tabs.takeFiles(rest);
  files.open();
}

/** Begins anew without the game, so that nothing of it goes on. */
function rest(): void {
  history.replaceState(null, '', RESTING);
  location.reload();
}

async function wakeUp(): Promise<void> {
  await (await import('./host/inBrowser.ts')).waitForPlayer();
  history.replaceState(null, '', location.pathname + location.search);
  openFiles();
}

start();
