import * as Config from '../../core/Config.ts';
import * as Util from '../../core/Util/index.ts';

/** Tells the core services which game they run in. */
export function setConfig(): void {
  Config.isFlutterGame.value = true;
  Config.setUserInfo({ gid: 27, trackingClient: Number(Util.getPlatformID()), flutterGameShortName: 'ws' });
}
