import { signal } from '@preact/signals';
import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import * as files from '../../platform/files.ts';
import * as frame from '../../platform/frame.ts';
import * as navigation from '../../platform/navigation/index.ts';
import { ManualTime } from '../../platform/testing/manualTime.ts';
import { frames, lift, middleOf, press, show } from '../../platform/testing/views.tsx';
import { placeDoors } from './doorPlaces.ts';

test('the dock stands on the title page alone, below what opens there', async () => {
  const time = new ManualTime(0);
  const GameScreen = () => <div style={{ position: 'absolute', inset: 0 }} />;
  navigation.setViews({ GameScreen: async () => ({ GameScreen }) });
  await show();
  navigation.push({ name: '/HomeScreen', view: 'GameScreen', transition: 'none' });
  const open = vi.fn();
  const waiting = signal(120);
  const door = { name: 'Club', picture: 'apps/club.png', width: 170, background: 'blue', waiting, open } as const;
  onTestFinished(placeDoors([door]));
  const button = page.getByRole('button', { name: 'Club' });
  await expect.element(button).toHaveTextContent('Club99+');
  let place = middleOf(button.element());
  const tap = async () => {
    await press(place);
    await lift();
    await frames();
    return open.mock.calls.length;
  };
  await expect
    .poll(async () => {
      // It may still be on its way in.
      await time.advance(1000);
      place = middleOf(button.element());
      return tap();
    })
    .toBeGreaterThan(0);
  const opened = open.mock.calls.length;

  const dialog = navigation.showDialog({ view: 'GameScreen' });
  await time.advance(1000);
  await frames(2);
  expect(await tap()).toBe(opened);
  dialog.close();
  await frames(2);
  // An impatient finger has meant the dialog.
  expect(await tap()).toBe(opened);
  await time.advance(1000);
  navigation.push({ name: '/GameScreen', view: 'GameScreen', transition: 'none' });
  await frames(2);
  expect(await tap()).toBe(opened);
  await expect.element(button).not.toBeInTheDocument();
  navigation.pop();
  await expect.element(button).toBeVisible();
});

test('a dock that the network has kept back comes with the next look at the page', async () => {
  const failure = vi.fn();
  vi.stubGlobal('reportError', failure);
  onTestFinished(() => void vi.unstubAllGlobals());
  navigation.setViews({ GameScreen: async () => ({ GameScreen: () => null }) });
  await show();
  const door = { name: 'Club', picture: 'apps/club.png', width: 170, background: 'blue', open() {} } as const;
  onTestFinished(placeDoors([door]));
  const Dock = vi.fn(() => import('./Doors.tsx'));
  Dock.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  navigation.addViews({ Dock });
  navigation.push({ name: '/HomeScreen', view: 'GameScreen', transition: 'none' });
  await expect.poll(() => failure.mock.calls.length).toBe(1);
  // It would come over the dialog, which is still on its way out.
  navigation.showDialog({ view: 'GameScreen' }).close();
  await frames(2);
  expect(Dock).toHaveBeenCalledOnce();
  navigation.push({ name: '/GameScreen', view: 'GameScreen', transition: 'none' });
  navigation.pop();
  await expect.element(page.getByRole('navigation')).toBeVisible();
});

test('below a notch, which moves the title page down, the dock leaves its lowest button free', async () => {
  navigation.setViews({ GameScreen: async () => ({ GameScreen: () => null }) });
  await show();
  const { style } = frame.element();
  const measures = { '--px': '0.273px', '--h': '0.273px', '--small': '11px', '--notch': '59px' };
  for (const [name, value] of Object.entries(measures)) style.setProperty(name, value);
  navigation.push({ name: '/HomeScreen', view: 'GameScreen', transition: 'none' });
  const door = { name: 'Club', picture: 'apps/club.png', width: 170, background: 'blue', open() {} } as const;
  onTestFinished(placeDoors([door]));
  const dock = page.getByRole('navigation');
  await expect.element(dock).toBeVisible();
  const [foot, endOfButton] = [(3120 - 70) * 0.273, 2580 * 0.273 + 59];
  expect(dock.element().clientHeight).toBeLessThan(foot - endOfButton);
});

test('on the landing page the doors come when nothing has lain over it for a while, and go when something is explained', async () => {
  const time = new ManualTime(0);
  const GameScreen = () => <div style={{ position: 'absolute', inset: 0 }} />;
  navigation.setViews({ GameScreen: async () => ({ GameScreen }) });
  files.write('/flutter-WordSearchData.json', '{"cp":10}');
  await show();
  const door = { name: 'Club', picture: 'apps/club.png', width: 170, background: 'blue', open() {} } as const;
  onTestFinished(placeDoors([door, { ...door, name: 'Help', isAtTitleOnly: true }]));
  navigation.push({ name: '/LandingPageRevamp', view: 'GameScreen', transition: 'none' });
  const doors = async (ms: number) => {
    await time.advance(ms);
    await frames(2);
    return page
      .getByRole('button')
      .elements()
      .map(({ textContent }) => textContent);
  };
  expect(await doors(800)).toEqual([]);
  const popup = navigation.showDialog({ view: 'GameScreen' });
  expect(await doors(5000)).toEqual([]);
  popup.close();
  const celebration = navigation.insertOverlay('GameScreen', {}, { blursBelow: () => true });
  expect(await doors(5000)).toEqual([]);
  celebration.close();
  expect(await doors(800)).toEqual([]);
  await time.advance(200);
  await expect.poll(() => doors(0)).toEqual(['Club']);
  const end = navigation.explain();
  await expect.poll(() => doors(0)).toEqual([]);
  end();
  expect(await doors(800)).toEqual([]);
  await time.advance(200);
  await expect.poll(() => doors(0)).toEqual(['Club']);
});
