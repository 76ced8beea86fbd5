import { Phone } from '../../play/Phone.ts';
import { SAVE } from '../../play/Player.ts';
import type { Row } from './main.ts';

const pages = [
  'GameScreen',
  'HomeScreen',
  'LandingPageRevamp',
  'ProgressionViewScreen',
  'CollectionScreen',
  'StoreScreen',
  'DailyChallengeLandingScreen',
  'DailyChallengeScreen',
  'LeaderboardScreen',
  'RiverRaceScreen',
  'QuestCenterIndexViewV2Scaffold',
  'AdwallIndexViewScaffold',
  'EocScreen',
  'LLPApp',
];
const popups = [
  'rewards/DailyRewardPopup',
  'rewards/WelcomeRewardPopup',
  'settings/SettingsPopup',
  'settings/ProfilePopup',
  'store/NoAdsPopup',
  'adverts/WatchToEarnPopup',
];
const applications = ['team', 'chat', 'minigames', 'helpCenter'];

/** How each of them is opened. Only the letter hunt isn't there, where the meadow moves all the time. */
const screens = new Map([
  ...pages.map((view) => [view, `navigation.push({ name: '/${view}', view: '${view}' })`] as const),
  ...popups.map((file) => [file, `(await import('/lib/features/${file}.ts')).show()`] as const),
  ...applications.map(
    (route) => [route, `(await import('/host/apps/index.ts')).openApplication(host, '${route}')`] as const,
  ),
]);

/** In milliseconds. By then all that plays when a screen comes has ended. */
const LONGEST = 45_000;

/** What moves without end is left to stylesheets: a phone that lies on the table stays cool. */
export async function framesAtRest(): Promise<Row[]> {
  const files = { [SAVE]: JSON.stringify({ cp: 130, sn: 3, ppa: true, it: 1.7e9 }) };
  const phone = await Phone.open({ isStill: true, files });
  await phone.see('storeButton');
  await phone.page.evaluate(() => {
    const request = globalThis.requestAnimationFrame;
    globalThis.seen = { ...globalThis.seen, frames: 0 };
    globalThis.requestAnimationFrame = (frame) => {
      globalThis.seen.frames++;
      return request(frame);
    };
  });
  const frames = () => phone.page.evaluate(() => globalThis.seen.frames);
  const restless: string[] = [];
  let most = 0;
  for (const [name, open] of screens) {
    await phone.run(open);
    await phone.hurry(LONGEST);
    const before = await frames();
    await phone.wait(1000);
    const requested = (await frames()) - before;
    if (requested > 0) restless.push(name);
    most = Math.max(most, requested);
    await phone.run(`
      while (game.Util.isAppRunning()) game.Util.endApp();
      navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });`);
    await phone.wait(1000);
  }
  await phone.close();
  return [[['  on any other screen but the letter hunt', ...restless].join(' '), most, '', 0]];
}
