import { expect, test } from 'vitest';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../../platform/testing/views.tsx';
import { Team } from '../../../../wire/records/Team.ts';
import * as Util from '../../../core/Util/index.ts';
import * as CreateTeam from '../CreateTeam.ts';
import * as TeamController from '../TeamController/index.ts';
import { club, member } from '../testing/clubs.ts';
import { showClub } from '../testing/showClub.tsx';

const isThere = (key: string) => document.querySelector(`[data-key="${key}"]`) !== null;

test('from another club, Back leads to where it was found; from the own one, out of the clubs', async () => {
  const { asked, settle } = await showClub({ tab: 3, answers: { vt: club('8', [member('Di', { r: 1 })]) } });
  await navigation.preload('AlertPopUp');
  TeamController.searchedTeams.value = [
    Team.create({ id: '8', name: 'Early Birds', joinType: 1, memberCount: 3 }),
    Team.create({ id: '9', name: 'Experts', joinType: 1, memberCount: 9, minScoreReq: 5000 }),
  ];
  await frames();
  expect(['club_8', 'club_9'].map((key) => find(key).textContent)).toEqual([
    'Early Birds3/30Join',
    'Experts9/305000Required',
  ]);
  await tap(find('club_8'));
  await settle();
  expect(['tab_chat', 'leaveButton', 'editButton', 'joinButton'].filter(isThere)).toEqual(['joinButton']);

  await tap(find('joinButton'));
  await settle();
  expect(find('popup').textContent).toContain('Leave your current club & join\nClub 8?');
  await tap(find('cancelButton'));
  await settle();
  expect(asked).toEqual(['vt']);
  for (const tap of ['first', 'second']) {
    navigation.back();
    await frames(2);
    expect([tap, isThere('club_8')]).toEqual([tap, true]);
  }
  await settle();
  navigation.back();
  expect(Util.isAppRunning()).toBe(false);
});

test('whoever changes a club that they leave on another device finds nothing of it behind the other clubs', async () => {
  const { settle } = await showClub();
  await navigation.preload('EditTeam', 'RecommendedTeams');
  await tap(find('editButton'));
  await settle();
  TeamController.handleNativeCall({ action: 'sti', teamId: '' });
  await settle();
  expect(navigation.stack().map(({ name }) => name)).toEqual(['/RecommendedTeams']);
});

test('a hint that the player has given counts at once, for them and for their club', async () => {
  await showClub();
  TeamController.incWeeklyHelpsDone();
  await frames();
  expect([find('member_me').textContent, find('totals').textContent]).toEqual([
    '1meLeader10',
    'Total Leaves0Weekly Leaves0Weekly Help1',
  ]);
});

test.each([
  { answer: 'cancelButton', asked: [], badge: '1' },
  { answer: 'confirmButton', asked: ['ut'], badge: '3' },
])(
  'whoever leaves a changed form is asked, and after $answer the emblem is $badge',
  async ({ answer, ...expected }) => {
    const { asked, settle } = await showClub({ answers: { ut: {} } });
    await navigation.preload('EditTeam', 'SelectTeamBadge', 'AlertPopUp');
    await tap(find('editButton'));
    await settle();
    await frames(2);
    await tap(find('changeBadgeButton'));
    await settle();
    await frames(2);
    await tap(find('badge_3'));
    await tap(find('closeButton'));
    await settle();
    expect(CreateTeam.hasChanges()).toBe(true);
    navigation.back();
    await frames();
    await settle();
    await frames();
    await tap(find(answer));
    await settle();
    expect([asked, TeamController.team.badgeUrl, navigation.current()?.name]).toEqual([
      expected.asked,
      expected.badge,
      '/TeamInfo',
    ]);
  },
);
