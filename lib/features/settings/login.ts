import * as FacebookController from '../../core/identity/FacebookController.ts';
import * as User from '../../core/identity/User/index.ts';
import * as GameConstants from '../../game/GameConstants.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as arrival from '../journey/landing/arrival.ts';

/** Asks for the social network's login. Players then go by the first name that they have there. */
export function loginToFB(screen: 'home' | 'settings'): void {
  FacebookController.login(() => {
    const name = User.getName().slice(0, GameConstants.LONGEST_NAME);
    GameController.setUserName(name.split(' ')[0] ?? '');
    arrival.refreshLLPScreen();
    TrackUtil.sendTracking(screen, 'fb_connect', 'success');
  });
}
