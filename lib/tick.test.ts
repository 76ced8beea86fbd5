import { expect, test } from 'vitest';
import { pageOf } from './game/screens.ts';
import { startGame } from './testing/startGame.ts';

test.each(['/GameScreen', '/DailyChallengeScreen'] as const)(
  'the clock of the puzzle on %s runs only while nothing covers it',
  async (screen) => {
    const { BasePopup, GameController, host, navigation, time } = await startGame({ run: true });
    const { dcPuzzleData } = await import('./features/dailyChallenge/DailyChallengePuzzleData.ts');
    const record = screen === '/GameScreen' ? GameController.puzzleData : dcPuzzleData;
    const secondsIn = async (ms: number) => {
      const before = record.puzzleTime;
      await time.advance(ms);
      return record.puzzleTime - before;
    };
    host.comeBack();
    navigation.replaceAll(pageOf(screen));
    expect(await secondsIn(3000)).toBe(3);
    const store = navigation.push(pageOf('/StoreScreen'));
    expect(await secondsIn(3000)).toBe(0);
    store.close();
    const popup = BasePopup.show({ name: 'SETTINGS_POPUP', view: 'SettingsPopup' });
    expect(await secondsIn(3000)).toBe(0);
    popup.close();
    expect(await secondsIn(3000)).toBe(3);
  },
);
