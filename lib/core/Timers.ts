import * as clock from '../../platform/clock.ts';
import { above } from './above.ts';
import * as Config from './Config.ts';
import * as QVServerTime from './QVServerTime.ts';
import * as QVEventStatus from './schedule/QVEventStatus.ts';
import * as steps from './steps.ts';
import * as Track from './tracking/Track/index.ts';
import * as Util from './Util/index.ts';

/*
 * The one tick that drives all periodic work, each second while the player is in the game. What is to be done now and
 * then is done here or in the game's own tick.
 */

let stop: clock.Stop | undefined;

export function startTimer(): void {
  if (stop) return;
  const start = clock.now();
  // Sums of fractions can end just below the full second.
  stop = clock.every(1000, () => tick(Math.floor(Math.round(clock.now() - start) / 1000)));
}

export function stopTimer(): void {
  stop?.();
  stop = undefined;
}

function tick(count: number): void {
  const now = Util.getCurrentTimestamp();
  if (count === 1 || count % 60 === 0) steps.run(Util.fetchOnlineStatus, Util.checkOnlineFlutter);
  if (Config.isFlutterGame.peek()) {
    if (count % 30 === 0) steps.run(Track.checkAndRetryDauMappingTrackingToCaptureAppInstanceId);
    steps.run(
      () => QVServerTime.timer(now),
      () => QVEventStatus.checkAndUpdateEventStatus(now),
    );
  }
  above.timer(count);
}
