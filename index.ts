import './platform/base.css';
import { draw } from './lib/MainApp.tsx';
import { main } from './lib/main.ts';
import * as channels from './platform/channels.ts';
import * as files from './platform/files.ts';
import * as frame from './platform/frame.ts';
import { fontsReady } from './platform/text.ts';

async function start(): Promise<void> {
  // A native app brings this file beside the page; the servers on this machine make it.
  const settings = fetch('settings.json').then((response) => response.json());
  const fonts = fontsReady();
  // The game waits for them; they are on their way while the rest is made.
  files.open();
  channels.connect(channels.nativeApp() ?? (await import('./host/inBrowser.ts')).playApp());
  frame.attach(document.body);
  draw();
  await fonts;
  await main(await settings);
}

start();
