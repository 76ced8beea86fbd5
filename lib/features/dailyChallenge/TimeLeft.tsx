import * as navigation from '../../../platform/navigation/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import { QVTimer } from '../../widgets/QVTimer.tsx';
import { above } from '../above.ts';
import * as DailyChallengeController from './DailyChallengeController/index.ts';
import { dcLandingSreenState } from './landing/DailyChallengeLandingScreen.ts';

/** Counts down to the next challenge, which takes the place of today's. */
export function TimeLeft() {
  const { page } = navigation.useRoute();
  const isSolved = DailyChallengeController.isDailyChallengeCompletedForToday();
  return (
    <QVTimer
      eventStarted
      timeAtStart={DailyChallengeController.getTimeTillNextDailyChallenge()}
      prefixText={isSolved ? 'Next challenge unlocks in ' : 'Complete the quote before it expires in '}
      timerFormatter={inHours}
      timeUp=""
      finishCallback={() => beginNextDay(page)}
    />
  );
}

/**
 * Whoever watches the last seconds waits for what comes then, unless the page still shows them what they have won. From
 * there they may also have gone to the store.
 */
function beginNextDay(page: object): void {
  const isAtRest = dcLandingSreenState.peek()?.isTouchable.peek() ?? true;
  if (isAtRest && navigation.current() === page && !BasePopup.getIsAnyPopupOpen()) above.beginNextDay();
}

/** "00:59:59", too. */
const inHours = (seconds: number) => Util.getFormattedTime(seconds).padStart(8, '00:');
