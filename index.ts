import { h, render } from 'preact';
import { main } from './lib/main.ts';
import * as channels from './platform/channels.ts';
import * as frame from './platform/frame.ts';
import { Root } from './platform/navigation/Root.tsx';
import type { Settings } from './wire/Settings.ts';

declare global {
  /** What a native app puts into the page before the game is loaded. */
  var gameApp: (channels.Transport & { readonly settings: Settings }) | undefined;
}

async function start(): Promise<void> {
  channels.connect(globalThis.gameApp ?? (await import('./host/index.ts')).createHost().transport);
  frame.attach(document.body);
  render(h(Root, {}), frame.element());
  await main(globalThis.gameApp?.settings ?? (await (await fetch('settings.json')).json()));
}

start();
