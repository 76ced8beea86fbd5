import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test.each([
  ['Ada Lovelace', 'Ada'],
  ['Wolfeschlegelstein', 'Wolfeschlegels'],
])('%s comes from the social network, and the landing page greets %s', async (name, greeted) => {
  const { GameController, LandingPageState, host, login } = await startGame({ run: true });
  const page = new LandingPageState();
  login.loginToFB('home');
  host.send({ route: 'facebook', type: 'login', success: 0, id: '77', name, email: '', gender: '' });
  expect(GameController.getUserName()).toBe(greeted);
  expect(page.changes.value).toBe(1);
  page.dispose();
});
