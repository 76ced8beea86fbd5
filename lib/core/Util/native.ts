import { hear } from '../../../platform/channels.ts';
import type { Action, Heard, Hearing } from '../../../platform/contractTypes.ts';
import { text } from '../../../platform/record.ts';
import * as AdMonetization from '../../../taviq/AdMonetization.ts';
import { above } from '../above.ts';
import * as Config from '../Config.ts';
import * as User from '../identity/User/index.ts';
import * as QVUpdateInfra from '../QVUpdateInfra.ts';
import { letAppAsk, makeNativeCall } from '../requests/Channels.ts';
import * as Timers from '../Timers.ts';
import * as Track from '../tracking/Track/index.ts';
import { getCurrentTimestamp } from './time.ts';

export { letAppAsk, makeNativeCall };

/** When the player last came back to the game, in seconds since 1970. */
export let appResumeTime = 0;

/** Asks the app around the game for one of its facts or services. */
export function makeNativeCallQVUtil(a: Action<'qvutil'>): Promise<unknown> {
  return makeNativeCall('qvutil', { a });
}

/** Tracks an event wherever it can be kept: here, or with the native game whose module this is. */
export function sendTracking(k: string, p = '', c = '', o = '', f = '', g = '', s = '', co = '1'): void {
  if (Config.isFlutterGame.peek()) Track.trackCounter(k, p, c, o, f, g, s, co);
  else makeNativeCall('sendTrackingFlutter', { k, p, c, o, f, g, s, co, app: '' });
}

/** What the app around the game tells of its own life, and of the device. */
const actions = {
  onStart: () => above.onStart(),
  onResume,
  onPause: () => above.onPause(),
  // While the app is active, something of its own only covers the game.
  onStop: ({ appActive }) => appActive || onStop(),
  tracking: ({ data }) => Track.processNativeTracking(text.read(data)),
  firebaseAppInstanceId: ({ data }) => User.setFirebaseAppInstanceId(text.read(data)),
  updateInfraResumeGameFlow: () => QVUpdateInfra.resumeGameFlow(),
} satisfies Hearing<'qvUtil'>;

export function handleNativeCall(message: Heard<'qvUtil'>): void {
  hear(actions, message);
}

function onResume(): void {
  appResumeTime = getCurrentTimestamp();
  Timers.startTimer();
  above.onResume();
}

function onStop(): void {
  AdMonetization.saveData();
  Timers.stopTimer();
  above.onStop();
}
