import { expect, test } from 'vitest';
import { countries } from '../../../testing/content.ts';
import { startGame } from '../../../testing/startGame.ts';

test('the background changes two seconds into the way, behind the clouds', async () => {
  const { GameController, LLPCountryData, time, sounds } = await startGame();
  const { CountryCompleteState } = await import('./CountryCompleteState.ts');
  LLPCountryData.markDataLoaded(JSON.stringify(countries));
  GameController.puzzleData.currentPuzzle = 10;
  GameController.updateCountryImage();
  const italy = GameController.bgImage.value;
  GameController.puzzleData.currentPuzzle = 11;

  const changes: string[] = [];
  const journey = new CountryCompleteState(() => changes.push(GameController.bgImage.value));
  await time.advance(0);
  await time.advance(1999);
  expect([GameController.bgImage.value, changes]).toEqual([italy, []]);
  await time.advance(1);
  expect(changes).toEqual([journey.newCountry]);
  expect(journey.newCountry).not.toBe(italy);
  await time.advance(2000);
  expect(sounds.played).toEqual(
    ['outro_to_country.mp3', 'country_transition.mp3'].map((name) => `assets/sounds/${name}`),
  );
});
