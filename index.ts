import './platform/base.css';
import { h, render } from 'preact';
import { MainApp } from './lib/MainApp.tsx';
import { main } from './lib/main.ts';
import * as channels from './platform/channels.ts';
import * as frame from './platform/frame.ts';

async function start(): Promise<void> {
  channels.connect(channels.nativeApp() ?? (await import('./host/inBrowser.ts')).playApp());
  frame.attach(document.body);
  render(h(MainApp, {}), frame.element());
  // A native app brings this file beside the page; the servers on this machine make it.
  await main(await (await fetch('settings.json')).json());
}

start();
