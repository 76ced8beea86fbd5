import { h, render } from 'preact';
import { main } from './lib/main.ts';
import * as channels from './platform/channels.ts';
import * as frame from './platform/frame.ts';
import { Root } from './platform/navigation/Root.tsx';

async function start(): Promise<void> {
  channels.connect(channels.nativeApp() ?? (await import('./host/index.ts')).createHost().transport);
  frame.attach(document.body);
  render(h(Root, {}), frame.element());
  // A native app brings the file beside the page; a local server makes it.
  await main(await (await fetch('settings.json')).json());
}

start();
