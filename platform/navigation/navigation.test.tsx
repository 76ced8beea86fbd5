import { signal } from '@preact/signals';
import { useState } from 'preact/hooks';
import { beforeEach, expect, test, vi } from 'vitest';
import { connect } from '../channels.ts';
import * as frame from '../frame.ts';
import { ManualTime } from '../testing/manualTime.ts';
import { find, frames, lift, press, show, tap } from '../testing/views.tsx';
import { pan } from '../touch.ts';
import { ViewKey } from '../ViewKey.ts';
import * as navigation from './index.ts';
import { Root } from './Root.tsx';

declare module './views.ts' {
  interface Views {
    Fragile: unknown;
    Late: unknown;
    Lost: unknown;
    Missing: unknown;
    Refused: unknown;
    Screen: unknown;
  }
}

let time: ManualTime;
const keys = new Map<string, ViewKey>();
const routes = new Map<string, ReturnType<typeof navigation.useRoute>>();
let touched: string[] = [];
let drawn: string[] = [];

/** A screen that shows its name, counts its touches and asks for Back as it is told. */
function Screen({ name, onBack }: { name: string; onBack?: Parameters<typeof navigation.onBack>[0] }) {
  routes.set(name, navigation.useRoute());
  drawn.push(name);
  const [key] = useState(() => {
    if (onBack) navigation.onBack(onBack);
    keys.set(name, new ViewKey(name));
    return keys.get(name);
  });
  const touch = pan({ down: () => void touched.push(name) });
  return (
    <div ref={key?.ref} style="position: absolute; inset: 0">
      <div data-touch ref={touch} style="height: 100%" />
    </div>
  );
}

const page = (name: string, props = {}) => ({
  view: 'Screen' as const,
  name,
  props: { name, ...props },
  duration: 100,
});
const names = () => navigation.stack().map(({ name }) => name);
const isPainted = (name: string) => find(name).checkVisibility({ visibilityProperty: true, opacityProperty: true });
const isThere = (name: string) => document.querySelector(`[data-key="${name}"]`) !== null;

beforeEach(async () => {
  time = new ManualTime(0);
  touched = [];
  drawn = [];
  navigation.setViews({ Screen: async () => ({ Screen }) });
  await navigation.preload('Screen');
  await show(<Root waiting="Loading" />);
});

test('a page fades in over another, which stays as it is, unseen, until it is uncovered', async () => {
  navigation.push(page('a'));
  await time.advance(150);
  navigation.push(page('b'));
  await Promise.resolve();
  expect(isThere('b')).toBe(true);
  await time.advance(50);
  expect([isPainted('a'), isPainted('b')]).toEqual([true, true]);
  expect(routes.get('a')?.covered.value).toBe(routes.get('b')?.enter.value);
  await time.advance(150);
  expect([isPainted('a'), isPainted('b')]).toEqual([false, true]);
  navigation.pop();
  await time.advance(50);
  await tap(find('a'));
  expect(touched).toEqual(['a']);
  await time.advance(150);
  expect(isThere('b')).toBe(false);
  expect(drawn).toEqual(['a', 'b']);
  expect(navigation.pop()).toBe(false);
});

test('a page that may not enter yet is drawn, unseen and untouched, and the one before it stays', async () => {
  navigation.push(page('a'));
  await time.advance(150);
  let allow = () => {};
  const mayEnter = new Promise<void>((resolve) => {
    allow = resolve;
  });
  navigation.replaceAll({ ...page('b'), mayEnter });
  await time.advance(500);
  await tap(find('b'));
  expect([isPainted('a'), isPainted('b'), drawn.includes('b'), touched]).toEqual([true, false, true, []]);
  allow();
  await time.advance(900);
  await tap(find('b'));
  expect([isThere('a'), isPainted('b'), touched]).toEqual([false, true, ['b']]);
});

test('a tap that comes when a page has just gone was meant for that one', async () => {
  navigation.push(page('a'));
  navigation.push(page('b'));
  await time.advance(150);
  await tap(find('b'));
  await time.advance(900);
  navigation.pop();
  await time.advance(100);
  await tap(find('a'));
  expect(touched).toEqual(['b']);
  await time.advance(800);
  await tap(find('a'));
  expect(touched).toEqual(['b', 'a']);
});

test('a handle closes its own page, wherever that is; observers hear only what the player sees', async () => {
  const heard: string[] = [];
  const note = (event: string) => (now: navigation.OpenPage, other?: navigation.OpenPage) =>
    void heard.push(`${event} ${now.name} ${other?.name ?? ''}`);
  const stop = navigation.observe({ pushed: note('pushed'), replaced: note('replaced'), uncovered: note('uncovered') });
  navigation.push(page('a'));
  const b = navigation.push(page('b'));
  const c = navigation.push(page('c'));
  b.close('done');
  expect(await b.closed).toBe('done');
  expect(names()).toEqual(['a', 'c']);
  const dialog = navigation.showDialog({ view: 'Screen', props: { name: 'dialog' } });
  navigation.replace(page('d'));
  expect(c.isOpen).toBe(false);
  expect(dialog.isOpen).toBe(true);
  navigation.pop();
  navigation.replaceAll(page('e'));
  expect(dialog.isOpen).toBe(false);
  expect(names()).toEqual(['e']);
  await time.advance(400);
  expect(['a', 'b', 'c', 'd', 'e', 'dialog'].filter(isThere)).toEqual(['e']);
  expect(heard).toEqual(['pushed a ', 'pushed b a', 'pushed c b', 'replaced d c', 'uncovered a d', 'pushed e ']);
  stop();
});

test('a dialog covers what opens below it; once closed it is seen for a while and no longer touched', async () => {
  navigation.push(page('a'));
  const dialog = navigation.showDialog({ view: 'Screen', props: { name: 'dialog' }, duration: 200 });
  const overlay = navigation.insertOverlay('Screen', { name: 'overlay' });
  navigation.push(page('b'));
  await time.advance(150);
  await tap(find('b'));
  dialog.close();
  await press({ x: 50, y: 50 });
  await lift();
  expect(touched).toEqual(['dialog', 'b']);
  expect(isPainted('dialog')).toBe(true);
  overlay.close();
  await time.advance(200);
  expect([isThere('dialog'), isThere('overlay')]).toEqual([false, false]);
});

test('Back asks the uppermost and its newest handler, also when a browser sends it', async () => {
  const asked: string[] = [];
  const ask = (name: string, answer?: 'pass') => ({
    onBack: () => {
      asked.push(name);
      return answer;
    },
  });
  navigation.push(page('a', ask('a')));
  navigation.push(page('b', ask('b', 'pass')));
  navigation.push(page('c'));
  const dialog = navigation.showDialog({ view: 'Screen', props: { name: 'dialog', ...ask('dialog') } });
  await frames();
  await tap(find('dialog'));
  history.back();
  await expect.poll(() => [asked, dialog.isOpen]).toEqual([['dialog'], true]);
  dialog.close();
  history.back();
  await expect.poll(names).toEqual(['a', 'b']);
  window.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
  expect(names()).toEqual(['a']);
  expect(navigation.back()).toBe(true);
  expect(asked).toEqual(['dialog', 'b', 'a']);
});

test('an app sends Back without the browser, and hears when it leads out of the game', async () => {
  const calls: string[] = [];
  let send: (json: string, channel?: string) => void = () => {};
  connect({ call: async (method) => calls.push(method), listen: (onMessage) => (send = onMessage) });
  navigation.push(page('a'));
  navigation.push(page('b', { onBack: () => {} }));
  await frames();
  for (let presses = 0; presses < 5; presses++) send('', 'back');
  expect([names(), calls]).toEqual([['a', 'b'], []]);
  navigation.pop();
  send('', 'back');
  expect([names(), calls]).toEqual([['a'], ['SystemNavigator.pop']]);
});

test('an application takes the place of the running one and gives it back as it was', async () => {
  navigation.push(page('a'));
  navigation.push(page('b'));
  const toast = navigation.insertOverlay('Screen', { name: 'toast' });
  await time.advance(150);
  const app = navigation.runApp(page('app'));
  navigation.push(page('inner'));
  await time.advance(150);
  expect(names()).toEqual(['app', 'inner']);
  expect([isPainted('b'), isPainted('toast'), isPainted('inner')]).toEqual([false, false, true]);
  navigation.back();
  navigation.back();
  expect(app.isOpen).toBe(false);
  await frames();
  expect(names()).toEqual(['a', 'b']);
  expect([isPainted('b'), toast.isOpen]).toEqual([true, true]);
  expect(drawn.filter((name) => name === 'b')).toEqual(['b']);
});

test('the game goes on below an application, and takes no page of its away', async () => {
  const heard: unknown[] = [];
  const stop = navigation.onPage(({ name }) => heard.push(name));
  navigation.push(page('puzzle'));
  navigation.runApp(page('app'));
  navigation.replace({ ...page('outro'), isOfGame: true });
  await time.advance(300);
  expect([isPainted('app'), isPainted('outro')]).toEqual([true, false]);
  navigation.back();
  await frames();
  expect([names(), heard]).toEqual([['outro'], ['puzzle', 'outro']]);
  stop();
});

test('a view that breaks goes away, at first or later, and is reported', async () => {
  const faults: unknown[] = [];
  vi.stubGlobal('reportError', (error: unknown) => faults.push(error));
  const isSound = signal(false);
  const Fragile = () => {
    if (!isSound.value) throw 'broken';
    return <p>Whole</p>;
  };
  navigation.setViews({ Screen: async () => ({ Screen }), Fragile: async () => ({ Fragile }) });
  await navigation.preload('Screen', 'Fragile');
  navigation.push(page('a'));
  await time.advance(150);
  const broken = [
    navigation.showDialog({ view: 'Fragile' }),
    navigation.showSheet({ view: 'Fragile' }),
    navigation.push({ view: 'Fragile' }),
  ];
  await time.advance(500);
  expect([broken.some(({ isOpen }) => isOpen), faults]).toEqual([false, ['broken', 'broken', 'broken']]);
  isSound.value = true;
  const later = navigation.push({ view: 'Fragile' });
  await time.advance(500);
  expect(later.isOpen).toBe(true);
  isSound.value = false;
  await time.advance(500);
  await tap(find('a'));
  expect([names(), faults.length, touched]).toEqual([['a'], 4, ['a']]);
  vi.unstubAllGlobals();
});

test('a touch that opens what is still being loaded is answered until that has come in', async () => {
  let arrive = () => {};
  const way = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  const Late = () => way.then(() => ({ Late: () => <Screen name="late" /> }));
  navigation.setViews({ Screen: async () => ({ Screen }), Late });
  const isWaiting = () => frame.element().textContent.includes('Loading');
  navigation.push(page('first'));
  await time.advance(150);
  const seen = [isWaiting()];
  navigation.push({ ...page('late'), view: 'Late' });
  await time.advance(150);
  seen.push(isWaiting());
  arrive();
  await navigation.preload('Late');
  await time.advance(50);
  await time.advance(150);
  seen.push(isWaiting());
  // Nor does it lie over the page below when that has come back.
  navigation.pop();
  await time.advance(50);
  expect([...seen, isWaiting()]).toEqual([false, true, false, false]);
});

test('what holds the player until they have answered does so only once it is there', async () => {
  navigation.setViews({ Screen: async () => ({ Screen }), Lost: () => new Promise(() => {}) });
  const [lost, asking] = (['Lost', 'Screen'] as const).map((view) =>
    navigation.showDialog({ view, onBack: () => false }),
  );
  await navigation.preload('Screen');
  navigation.back();
  expect(asking?.isOpen).toBe(true);
  asking?.close();
  navigation.back();
  expect(lost?.isOpen).toBe(false);
});

/** What Chromium says. */
const REFUSED = 'Failed to fetch dynamically imported module: http://localhost/code/screen.js';

test.each([
  { view: 'Missing', after: 0, fault: 'No view is called Missing', isStuck: false },
  { view: 'Late', after: 20_000, fault: 'Late takes too long', isStuck: true },
  { view: 'Refused', after: 0, fault: REFUSED, isStuck: true },
] as const)(
  'a page that is $view leaves the player where they were, and they hear of it',
  async ({ view, after, fault, isStuck }) => {
    const missing = vi.fn();
    const fail = vi.fn();
    vi.stubGlobal('reportError', fail);
    const Late = () => new Promise<object>(() => {});
    const Refused = () => Promise.reject(new Error(REFUSED));
    navigation.setViews({ Screen: async () => ({ Screen }), Late, Refused }, undefined, missing);
    navigation.push(page('a'));
    await time.advance(150);
    navigation.replaceAll({ view });
    await time.advance(after);
    await expect.poll(() => fail.mock.calls).toEqual([[new Error(fault)]]);
    await time.advance(500);
    await tap(find('a'));
    expect([names(), touched, missing.mock.calls]).toEqual([['a'], ['a'], [[isStuck]]]);
    vi.unstubAllGlobals();
  },
);

test('what the player needs is asked for until it is there, and nothing can be touched meanwhile', async () => {
  const missing = vi.fn();
  const Late = vi.fn(async () => ({ Late: Screen }));
  Late.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  navigation.setViews({ Screen: async () => ({ Screen }), Late }, undefined, missing);
  navigation.push(page('a'));
  await time.advance(150);
  navigation.showDialog({ view: 'Late', props: { name: 'late' }, isNeeded: true });
  await time.advance(100);
  expect(missing).toHaveBeenCalledOnce();
  await press({ x: 100, y: 100 });
  await lift();
  expect(touched).toEqual([]);
  await time.advance(5000);
  await expect.poll(() => isThere('late')).toBe(true);
});

test('what the player needs and the browser waits for in vain is told of', async () => {
  const missing = vi.fn();
  navigation.setViews({ Late: () => new Promise(() => {}) }, undefined, missing);
  navigation.showDialog({ view: 'Late', isNeeded: true });
  // A new start may not have been possible at first.
  await time.advance(40_000);
  expect(missing.mock.calls).toEqual([[true], [true]]);
});

test.each([
  { news: 'what was asked for before', file: 'package.json', startTime: -1, transferSize: 300, isOpen: true },
  { news: 'the same before iOS 16.4', file: 'package.json', startTime: -1, transferSize: undefined, isOpen: true },
  { news: 'what its own files ask for', file: 'platform/base.css', startTime: 5000, transferSize: 300, isOpen: true },
  { news: 'only what was asked for later', file: 'package.json', startTime: 5000, transferSize: 300, isOpen: false },
])('a page that comes slowly while the network brings $news', async ({ file, startTime, transferSize, isOpen }) => {
  vi.stubGlobal('reportError', vi.fn());
  const start = vi.spyOn(PerformanceEntry.prototype, 'startTime', 'get').mockReturnValue(startTime);
  const size = vi.spyOn(PerformanceResourceTiming.prototype, 'transferSize', 'get');
  size.mockReturnValue(transferSize as number);
  const Late = () => new Promise<object>(() => {});
  navigation.setViews({ Screen: async () => ({ Screen }), Late });
  navigation.push(page('a'));
  await time.advance(150);
  const late = navigation.push({ view: 'Late' });
  await time.advance(15_000);
  const arrived = new Promise((resolve) => {
    new PerformanceObserver(resolve).observe({ type: 'resource' });
  });
  await fetch(`/${file}?${Math.random()}`);
  await arrived;
  await time.advance(15_000);
  expect(late.isOpen).toBe(isOpen);
  await time.advance(5000);
  expect(late.isOpen).toBe(false);
  start.mockRestore();
  size.mockRestore();
  vi.unstubAllGlobals();
});

test('a page that was on its way when the phone fell asleep has its time afterwards', async () => {
  vi.stubGlobal('reportError', vi.fn());
  navigation.setViews({ Screen: async () => ({ Screen }), Late: () => new Promise(() => {}) });
  navigation.push(page('a'));
  await time.advance(150);
  const late = navigation.push({ view: 'Late' });
  await time.advance(5000);
  time.sleep(600_000);
  await time.advance(10_000);
  expect(late.isOpen).toBe(true);
  await time.advance(10_000);
  expect(late.isOpen).toBe(false);
  vi.unstubAllGlobals();
});
