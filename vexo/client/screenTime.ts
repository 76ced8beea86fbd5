import { callGame, getCurrentTimestamp } from '../VexoUtils/index.ts';
import type { Screen } from './ClientHandler.ts';

/* How long players stay in the quest centre, where another app is around the package. */

let current: Screen | undefined;
let resumed = 0;
let isClosed = false;
let isListening = false;

export function begin(): void {
  current = undefined;
  resumed = 0;
  isClosed = false;
  if (isListening) return;
  isListening = true;
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) report();
    else resumed = getCurrentTimestamp();
  });
}

export function setScreen(screen: Screen): void {
  current = screen;
}

/** Players leave it with the screen: what they have spent there is told when the app is paused. */
export function resetCurrentScreen(): void {
  isClosed = true;
}

function report(): void {
  if (resumed && current === 'quest_center') {
    callGame('flutterActivityTracking', { screenName: current, timeSpent: getCurrentTimestamp() - resumed });
  }
  if (isClosed) current = undefined;
  isClosed = false;
}
