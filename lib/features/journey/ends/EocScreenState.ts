import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as Settings from '../../../core/Settings.ts';
import * as Util from '../../../core/Util/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import { openScreenBefore } from '../../puzzle/gameScreen/wayBack.ts';

export class EocScreenState extends Owner {
  constructor() {
    super();
    track('view');
    this.own(navigation.onBack(goBack));
  }
}

export function goBack(): void {
  DailyChallengeController.checkAndSetRedirectFlowToBeShown();
  track('back');
  openScreenBefore();
}

export function openMoreGames(): void {
  track('more_games');
  Util.openUrl(Settings.get().storeUrls.maker);
}

function track(what: string): void {
  TrackUtil.sendProgressTracking('dialog', 'eoc', what);
}
