import * as Util from '../../core/Util/index.ts';
import { QVTimer } from '../../widgets/QVTimer.tsx';
import * as DailyChallengeController from './DailyChallengeController/index.ts';

/** Counts down to the next challenge, which takes the place of today's. */
export function TimeLeft() {
  const isSolved = DailyChallengeController.isDailyChallengeCompletedForToday();
  return (
    <QVTimer
      eventStarted
      timeAtStart={DailyChallengeController.getTimeTillNextDailyChallenge()}
      prefixText={isSolved ? 'Next challenge unlocks in ' : 'Complete the quote before it expires in '}
      timerFormatter={inHours}
      timeUp=""
    />
  );
}

/** "00:59:59", too. */
const inHours = (seconds: number) => Util.getFormattedTime(seconds).padStart(8, '00:');
