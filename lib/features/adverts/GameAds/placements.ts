import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUtil from '../../../game/GameUtil/index.ts';

/*
 * What adverts are loaded for. For some players who have been here long enough, one that was loaded as a video may also
 * come between two puzzles, or the other way round: then there is one more often.
 */

let itCachingEnabled = false;
let rvCachingEnabled = false;
/** "1" where a video may come between two puzzles, and where the substitute for videos may. */
let fillers: readonly string[] = ['0', '0'];
/** What the app multiplies the prices of both by when it chooses: for players who have paid, and for the others. */
let multipliers: readonly string[] = ['0.6', '0.75'];
let substituteMultipliers: readonly string[] = ['1.0', '1.0'];

/** Once, at the start. */
export function init(): void {
  initItCaching(ExperimentManager.getChosenVariant('taviq_IT_caching'));
  const [, day = '14'] = QVRuntime.getFields('arvc');
  rvCachingEnabled = ExperimentManager.getChosenVariant('taviq_w2e_caching') === 1 && isHereFor(day);
}

function initItCaching(variant: number): void {
  const fields = QVRuntime.getFields(variant === 1 ? 'aitc_var1' : 'aitc_var2');
  const [kinds, players, videos, substitutes, [day] = []] = fields.map((field) => field.split('_'));
  if (!kinds || !players || !videos || !substitutes || !day) return;
  fillers = kinds;
  multipliers = videos.map(toDecimal);
  substituteMultipliers = substitutes.map(toDecimal);
  itCachingEnabled = variant !== 0 && ofPlayer(players) === '1' && isHereFor(day);
}

const isHereFor = (days: string) => GameUtil.getDForUser() >= Util.safeInt(days);

function ofPlayer(values: readonly string[]): string | undefined {
  return values[GameController.puzzleData.isPayer ? 0 : 1];
}

/** The app wants "1.0", not "1". */
function toDecimal(text: string): string {
  return text.includes('.') ? text : `${text}.0`;
}

/** What may come between two puzzles, the best first. */
export function getOrderedPlacementForInterstitial(): string[] {
  const [videos, substitute] = itCachingEnabled ? fillers : [];
  return [
    'INTERSTITIAL',
    ...(videos === '1' ? ['VIDEO_1', 'VIDEO_2'] : []),
    ...(substitute === '1' ? ['RV_BACKFILL'] : []),
  ];
}

/** The same, as the app is asked to show one. */
export function getInterstitialRequest() {
  return {
    placementNames: getOrderedPlacementForInterstitial().join(':'),
    itCachingEnabled,
    rvMultiplierValue: ofPlayer(multipliers),
    rvbMultiplierValue: ofPlayer(substituteMultipliers),
  };
}

/** What can be watched for coins, the best first. */
export function getOrderedPlacementForVideo(): string[] {
  const isSubstituteSecond = Util.safeInt(QVRuntime.getRawRuntime('mvp') ?? 1) === 1;
  const videos = isSubstituteSecond ? ['VIDEO_1', 'RV_BACKFILL', 'VIDEO_2'] : ['VIDEO_1', 'VIDEO_2', 'RV_BACKFILL'];
  return rvCachingEnabled ? [...videos, 'INTERSTITIAL'] : videos;
}

export function getVideoRequest() {
  return { placementNames: getOrderedPlacementForVideo().join(':'), rvCachingEnabled };
}
