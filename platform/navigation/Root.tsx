import type { ComponentChildren } from 'preact';
import { useErrorBoundary, useLayoutEffect, useMemo, useState } from 'preact/hooks';
import { after, afterFrame, every, type Stop } from '../clock.ts';
import type { AnimationController } from '../motion/AnimationController.ts';
import { easeInOut, easeOut } from '../motion/curves.ts';
import { moves } from '../motion/moves.ts';
import { refs } from '../refs.ts';
import { uncover } from '../strayTouch.ts';
import { tap } from '../touch.ts';
import { type App, apps, dropReplaced, lastOpen } from './apps.ts';
import { back, drawing, followDevice } from './back.ts';
import type { Layer } from './Layer.ts';
import { replace } from './pages.ts';
import css from './Root.module.css';
import { RouteContext } from './route.ts';
import { load, onMissing } from './views.ts';

/**
 * Draws the whole game: pages, dialogs, sheets and overlays. Rendered once into the phone frame. `waiting` answers a touch
 * that has opened something which is still being loaded.
 */
export function Root({ waiting }: { waiting?: ComponentChildren }) {
  useLayoutEffect(followDevice, []);
  return apps.value.map((app, i) => <Running key={app} app={app} next={apps.value[i + 1]} waiting={waiting} />);
}

/** An application, hidden from when the next one stands. */
function Running({ app, next, waiting }: { app: App; next?: App; waiting: ComponentChildren }) {
  const isCovered = next?.pages.value[0]?.enter.status === 'completed';
  const layers = [...app.pages.value, ...app.above.value];
  const focus = layers.findLastIndex((layer) => layer.isOpen && layer.page.blursBelow?.());
  return (
    <div class={`${css.layer} ${isCovered ? css.covered : ''}`} inert={next !== undefined}>
      {layers.map((layer, i) => (
        <Shown key={layer} app={app} layer={layer} isBlurred={i < focus} waiting={waiting} />
      ))}
    </div>
  );
}

interface ShownProps {
  app: App;
  layer: Layer;
  isBlurred: boolean;
  waiting: ComponentChildren;
}

/** In milliseconds, until what the player can't do without is asked for again. */
const PAUSE = 5000;
/** In seconds. Some networks never answer, and the player sees nothing but that something is loading. */
const PATIENCE = 20;

/** Acts whenever the network has brought nothing for so long that a view may wait for: a slow one is still on its way. */
function onSilence(act: () => void): Stop {
  const start = performance.now();
  let silence = 0;
  // A phone hears nothing while it sleeps. Those seconds are left out.
  const stop = every(1000, () => {
    silence += 1;
    if (silence % PATIENCE === 0) act();
  });
  const observer = new PerformanceObserver((list) => {
    const isSign = ({ name, startTime, transferSize }: PerformanceResourceTiming) =>
      // A view's files may ask for others. Pictures that the game has asked for later, and has already, were faster than a
      // file that doesn't come.
      (startTime < start || /\.(css|[jt]sx?)\b/.test(name)) &&
      // What the browser had itself is no sign of a network. iPhones before iOS 16.4 don't tell one from the other.
      transferSize !== 0;
    if ((list.getEntries() as PerformanceResourceTiming[]).some(isSign)) silence = 0;
  });
  observer.observe({ type: 'resource' });
  return () => {
    stop();
    observer.disconnect();
  };
}

function Shown({ app, layer, isBlurred, waiting }: ShownProps) {
  const { kind, page, enter, covered, isOpen } = layer;
  const View = load(page.view).view.value;
  const [tries, setTries] = useState(1);
  const [isLate] = useState(() => !View && kind !== 'overlay' && !isOpening(app, layer));
  useLayoutEffect(() => {
    // Drawing a screen for the first time may take long: its way in begins when that is done.
    if (View) {
      return afterFrame(async () => {
        if (page.mayEnter) await page.mayEnter;
        layer.begin(() => dropReplaced(app.pages, layer));
      });
    }
    const leave = (error: unknown, isStuck = false) => {
      if (!layer.isOpen) return;
      // Otherwise something unseen would lie above the game for good, or in its place.
      const old = layer.replaced.at(-1);
      // It comes in like any other: what it waited for at the game's start is long over.
      if (old) replace({ ...old.page, mayEnter: undefined });
      else giveUp(app, layer);
      if (kind !== 'overlay') onMissing(isStuck);
      reportError(error);
    };
    if (page.isNeeded) {
      let stop = onSilence(() => onMissing(true));
      load(page.view).ready.catch((error) => {
        onMissing(isRefused(error));
        stop();
        stop = after(PAUSE, () => setTries(tries + 1));
      });
      return () => stop();
    }
    load(page.view).ready.catch((error) => leave(error, isRefused(error)));
    if (isLate) return onSilence(() => leave(new Error(`${page.view} takes too long`), true));
  }, [View, tries]);
  const [isBroken] = useErrorBoundary((error) => {
    reportError(error);
    giveUp(app, layer);
  });
  // From now on, what lies below it is touched.
  useLayoutEffect(() => {
    if (!isOpen) uncover();
  }, [isOpen]);
  drawing(layer);
  // The same element each time, so that opening a page draws no other page anew.
  const content = useMemo(() => View && <View {...page.props} />, [View]);
  const fade = useMemo(() => fadeOf(layer), [layer]);
  const absence = useMemo(() => moves({ opacity: () => 1 - enter.value }), [enter]);
  const classes = [
    css.layer,
    covered.status === 'completed' && css.covered,
    fade && enter.status !== 'completed' && css.fading,
    kind === 'overlay' && css.overlay,
  ];
  return (
    <>
      {isLate && isOpen && enter.status !== 'completed' && (
        <div class={`${css.layer} ${css.waiting} ${View ? css.over : ''}`} ref={absence}>
          {waiting}
        </div>
      )}
      <RouteContext.Provider value={layer}>
        <div class={classes.filter(Boolean).join(' ')} inert={!isOpen} data-blurred={isBlurred || undefined} ref={fade}>
          {!isBroken && (kind === 'sheet' ? <Sheet enter={enter}>{content}</Sheet> : content)}
          {/* Nobody is to touch what they don't see yet. */}
          {page.mayEnter && enter.status === 'dismissed' && <div class={css.layer} />}
        </div>
      </RouteContext.Provider>
    </>
  );
}

/** The game has only begun, and its start shows by itself how far it has come. */
function isOpening(app: App, { kind, page, below }: Layer): boolean {
  return page.mayEnter !== undefined || (app === apps.peek()[0] && kind === 'page' && !below);
}

/**
 * The browser had the script, and yet an `import` of it failed: it keeps no files, and asked the network for it again. Older
 * ones never do so another time.
 */
function isRefused(error: unknown): boolean {
  return `${error}`.includes('dynamically imported');
}

/** In milliseconds. A game that breaks at each start isn't to begin anew more often. */
const SHORTEST_RUN = 10_000;

/** Takes away what has failed. When that was the last page, the game loads again from its save. */
function giveUp(app: App, layer: Layer): void {
  layer.close();
  if (lastOpen(app.pages)) return;
  if (apps.peek()[0] === app) after(Math.max(0, SHORTEST_RUN - performance.now()), () => location.reload());
  else app.close();
}

function fadeOf({ page, enter }: Layer) {
  const { transition } = page;
  if (transition === 'none') return undefined;
  return moves({ opacity: () => (transition === 'fade' ? easeInOut(enter.value) : enter.value) });
}

function Sheet({ enter, children }: { enter: AnimationController; children: ComponentChildren }) {
  const motion = useMemo(
    () => ({
      shade: refs(moves({ opacity: () => enter.value }), tap({ up: () => void back() })),
      panel: moves({ transform: () => `translateY(${100 - 100 * easeOut(enter.value)}%)` }),
    }),
    [enter],
  );
  return (
    <>
      <div class={css.shade} ref={motion.shade} />
      <div class={css.panel} ref={motion.panel}>
        {children}
      </div>
    </>
  );
}
