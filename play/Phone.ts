import { setTimeout } from 'node:timers/promises';
import {
  type Browser,
  type BrowserContext,
  type CDPSession,
  chromium,
  type Page,
  type Request,
  type Route,
  type ViewportSize,
} from 'playwright-core';
import { listen, serveBuilt } from '../server/http.ts';
import { GameServer } from '../server/index.ts';
import { makeKeys } from '../server/settings.ts';
import { findChromium } from '../tools/chromium.ts';
import { servedContent } from '../tools/served.ts';
import { serveSources } from '../tools/sources.ts';
import type { Settings } from '../wire/Settings.ts';
import { endOfWork, noteWork } from './workUnderWay.ts';

interface Options {
  width?: number;
  height?: number;
  /** The folder of the built game; without it, the game runs from its sources. */
  built?: string;
  /** What is on the phone: texts by path. */
  files?: Record<string, string>;
  /** What the phone's clock shows at first, unless it is the time of this machine. Only for time that stands still. */
  now?: string;
  /** Whether the game's time stands still between the calls of `wait`, so that every picture shows its exact moment. */
  isStill?: boolean;
  /** How many times slower than this machine the phone is. */
  slowdown?: number;
  /** The folder in which the browser keeps what it has. It then ends with the game, as an app's web view does. */
  profile?: string;
  /** Runs in the page before the game does. */
  script?: () => void;
  /** Whose app is around the game, as its settings say. */
  platform?: Settings['platform'];
}

const HOUR = 3_600_000;

interface Point {
  x: number;
  y: number;
}

/** A phone with the game on it: touched by real fingers, photographed, looked into. */
export class Phone {
  /** Music isn't waited for: the browser loads no more of it than it soon plays. */
  private readonly loading = new Set<Request>();
  /** What the game has failed in. */
  readonly errors: Error[] = [];
  private devtools: CDPSession | undefined;

  private constructor(
    readonly server: GameServer,
    /** This one and all others of the player's. */
    private readonly phones: Phone[],
    private context: BrowserContext,
    /** Another one after each restart. */
    public page: Page,
    private readonly isStill: boolean,
    private readonly slowdown: number,
    /** Switches all of them off. */
    readonly close: () => Promise<void>,
    /** Only for a browser that ends with the game. */
    private readonly openBrowser?: () => Promise<BrowserContext>,
  ) {
    phones.push(this);
    this.follow(context);
  }

  /** Notes what the game is loading, and what it fails in. */
  private follow(context: BrowserContext): void {
    const end = (request: Request) => void this.loading.delete(request);
    context.on('request', (request) => request.resourceType() !== 'media' && this.loading.add(request));
    context.on('requestfinished', end);
    context.on('requestfailed', end);
    const fail = (error: Error) => {
      this.errors.push(error);
      console.error(error);
    };
    context.on('weberror', (error) => fail(error.error()));
    context.on('response', (response) => {
      if (response.status() >= 400) fail(new Error(`${response.status()} for ${response.url()}`));
    });
  }

  static async open({
    width = 360,
    height = 780,
    built,
    files = {},
    now,
    isStill = false,
    slowdown = 1,
    profile,
    script = () => {},
    platform,
  }: Options = {}): Promise<Phone> {
    const server = new GameServer({ app: built, keys: makeKeys(), makeContent: servedContent });
    const http = built ? serveBuilt(server) : await serveSources(server, { watch: null });
    const origin = await listen(http, 0);
    const executablePath = findChromium();
    const openBrowser = async () => {
      const context = profile
        ? await chromium.launchPersistentContext(profile, { executablePath, ...deviceWith({ width, height }) })
        : await newContext(await chromium.launch({ executablePath }), { width, height }, origin, files);
      await context.addInitScript(script);
      return context;
    };
    const context = await openBrowser();
    if (profile) await context.setStorageState(storageWith(files, origin));
    if (platform) {
      await context.route('**/settings.json', async (route) => {
        const settings: Settings = await (await route.fetch()).json();
        await route.fulfill({ json: { ...settings, platform } });
      });
    }
    if (isStill) {
      const time = now ? Date.parse(now) : Date.now();
      server.now = () => time;
      await stopTime(context, time);
    }
    const close = async () => {
      await phone.context.browser()?.close();
      http.close();
    };
    const page = await context.newPage();
    const phone = new Phone(server, [], context, page, isStill, slowdown, close, profile ? openBrowser : undefined);
    // The servers write their own settings into the page that they hand out; an app has the page as it was built.
    await phone.start(platform ? `${origin}/index.html` : origin);
    // The game comes to its first screen.
    await (isStill ? phone.hurry(5000) : phone.page.waitForLoadState('networkidle'));
    return phone;
  }

  /** The player opens the game on one more phone. Time goes on for both, whichever is in the player's hand. */
  async openAnother(): Promise<Phone> {
    const { server, phones, isStill, slowdown, close, page } = this;
    const browser = this.context.browser();
    const size = page.viewportSize();
    if (!browser || !size || !isStill) throw new Error('Only time that stands still can be the same for two phones.');
    const context = await newContext(browser, size, page.url(), {});
    await stopTime(context, server.now());
    const other = new Phone(server, phones, context, await context.newPage(), isStill, slowdown, close);
    await other.start(page.url());
    return other;
  }

  private async start(origin: string): Promise<void> {
    this.devtools = await this.context.newCDPSession(this.page);
    await this.devtools.send('Emulation.setCPUThrottlingRate', { rate: this.slowdown });
    await this.page.goto(origin);
  }

  /** Moves all clocks. "fastForward" shows no frame in between, as a very slow phone would or one that sleeps. */
  private async turnClocks(ms: number, way: 'runFor' | 'fastForward'): Promise<void> {
    // The servers' first: they answer while the game's time is going on.
    const time = this.server.now() + ms;
    if (!this.isStill) {
      // The page that is open keeps its time.
      const ahead = time - Date.now();
      this.server.now = () => Date.now() + ahead;
      await this.context.addInitScript(setAhead, ahead);
      return;
    }
    this.server.now = () => time;
    const others = this.phones.filter((phone) => phone !== this);
    await Promise.all([this.context.clock[way](ms), ...others.map(({ context }) => context.clock.fastForward(ms))]);
  }

  /** The player sets the phone's clock, so many hours on or back. Those of the servers and other phones stay. */
  async setClock({ hours }: { hours: number }): Promise<void> {
    const now = await this.page.evaluate(() => Date.now());
    await this.context.clock.setSystemTime(now + hours * HOUR);
  }

  /** The player leaves the game open, and comes back to it so many hours later. */
  async putAside({ hours }: { hours: number }): Promise<void> {
    await this.page.evaluate('host.leave()');
    await this.turnClocks(hours * HOUR, 'fastForward');
    await this.page.evaluate('host.comeBack()');
  }

  /** The system ends the game without a word, and the player opens it again: at once, or so many hours later. */
  async restart({ hoursLater = 0 } = {}): Promise<void> {
    const { page, openBrowser } = this;
    if (openBrowser) {
      await this.context.close();
      this.context = await openBrowser();
      this.follow(this.context);
    } else {
      const crash = page.waitForEvent('crash');
      // A page that dies answers nothing.
      this.devtools?.send('Page.crash').catch(() => {});
      await crash;
      await page.close();
    }
    this.loading.clear();
    if (hoursLater) await this.turnClocks(hoursLater * HOUR, 'fastForward');
    await this.openTab(page.url());
  }

  /** The player has the game in one more tab, which is `page` from now on. */
  async openTab(address = this.page.url()): Promise<void> {
    this.page = await this.context.newPage();
    await this.start(address);
  }

  /** Whether the game reaches its servers. The app's own files are on the phone. */
  async setServersReachable(isReachable: boolean): Promise<void> {
    if (isReachable) return this.context.unrouteAll();
    await this.answerForServers((route) => route.abort('connectionrefused'));
  }

  /** The phone joins a café's network. Whatever is asked of the servers, its login page answers. */
  async enterCafe(): Promise<void> {
    const page = { contentType: 'text/html', body: '<h1>Welcome!</h1><form>Your table: <input></form>' };
    await this.answerForServers((route) => route.fulfill(page));
  }

  private async answerForServers(answer: (route: Route) => Promise<void>): Promise<void> {
    await this.context.route('**', (route, request) => {
      const isForServers = request.method() === 'POST' || new URL(request.url()).pathname.startsWith('/content/');
      return isForServers ? answer(route) : route.continue();
    });
  }

  /** Lets the game's time go on. It never runs far ahead of what the game is loading. */
  wait(ms: number): Promise<void> {
    return this.pass(ms, 'runFor');
  }

  /** The same without the frames in between, as on a very slow phone: for what nobody watches. */
  hurry(ms: number): Promise<void> {
    return this.pass(ms, 'fastForward');
  }

  private async pass(ms: number, way: 'runFor' | 'fastForward'): Promise<void> {
    if (!this.isStill) return this.page.waitForTimeout(ms);
    for (let left = ms; left > 0; left -= 500) {
      await this.loaded();
      await this.turnClocks(Math.min(left, 500), way);
    }
  }

  /** No phone is loading anything, and none has work left that may ask for more. */
  private async loaded(): Promise<void> {
    const isLoading = () => this.phones.some(({ loading }) => loading.size > 0);
    do {
      while (isLoading()) await setTimeout(5);
      await Promise.all(this.phones.map(({ page }) => page.evaluate(endOfWork)));
    } while (isLoading());
  }

  /** Lets time go on, by default in steps of half a second, until it is so. */
  async waitUntil(what: string, isSo: () => Promise<boolean>, goOn = () => this.hurry(500)): Promise<void> {
    for (let tries = 0; !(await isSo()); tries++) {
      if (tries === 40) throw new Error(`Waited in vain until ${what}. There is: ${await this.read()}`);
      await goOn();
    }
  }

  /** Lets time go on until a view stands on the screen, known by how its key begins. */
  async see(key: string): Promise<void> {
    const view = this.page.locator(`[data-key^="${key}"]`).last();
    await this.waitUntil(`"${key}" is on the screen`, () => view.isVisible());
    // What comes fades in or springs up.
    await this.wait(700);
    await this.stylesAtRest();
  }

  /** What stylesheets move keeps the browser's own time, which doesn't stand still. */
  private async stylesAtRest(): Promise<void> {
    await this.page.evaluate(async () => {
      const ending = document.getAnimations().filter(({ playState, effect }) => {
        return playState === 'running' && Number(effect?.getComputedTiming().endTime) < Number.POSITIVE_INFINITY;
      });
      await Promise.allSettled(ending.map(({ finished }) => finished));
    });
  }

  /** All that is written on the screen. */
  read(): Promise<string> {
    return this.page.locator('body').innerText();
  }

  /** A view by its key, or a point on the screen. */
  async tap(place: string | Point): Promise<void> {
    await this.drag([typeof place === 'string' ? await this.middleOf(place) : place]);
  }

  /** Touches a field and writes with the phone's keyboard. */
  async write(field: string, text: string): Promise<void> {
    await this.tap(field);
    await this.page.keyboard.insertText(text);
  }

  /** A finger goes down at the first point, through all of them, and up at the last. */
  async drag([first, ...rest]: Point[]): Promise<void> {
    if (!first) return;
    const down = this.touch('touchStart', [first]);
    // The browser answers each only with its next picture. Older iPhones tell of one place for each, and no finger turns
    // in so short a time.
    for (const turn of rest.slice(0, -1)) await this.touch('touchMove', [turn]);
    const end = rest.slice(-1).map((point) => this.touch('touchMove', [point]));
    await Promise.all([down, ...end, this.touch('touchEnd', [])]);
  }

  async middleOf(key: string): Promise<Point> {
    const box = await this.page.locator(`[data-key="${key}"]`).last().boundingBox();
    if (!box) throw new Error(`"${key}" is not on the screen`);
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  }

  /** One of the game's files, as it is on the phone. */
  async readText(path: string): Promise<string | undefined> {
    const kept = await this.page.evaluate((key) => localStorage.getItem(key), `file:${path}`);
    return kept?.split(' ').slice(3).join(' ');
  }

  /** Runs code in the game; it finds the game's modules by name in `game`, and `navigation`. Only for a game from its sources. */
  run(code: string): Promise<unknown> {
    return this.page.evaluate(`(async () => {
      const game = await import('/lib/testing/modules.ts');
      const navigation = await import('/platform/navigation/index.ts');
      ${code}
    })()`);
  }

  async photograph(path: string): Promise<void> {
    await this.loaded();
    await this.stylesAtRest();
    await this.page.screenshot({ path });
  }

  private async touch(type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]): Promise<void> {
    await this.devtools?.send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}

function newContext(browser: Browser, viewport: ViewportSize, address: string, files: Record<string, string>) {
  return browser.newContext({ ...deviceWith(viewport), storageState: storageWith(files, address) });
}

function deviceWith(viewport: ViewportSize) {
  return { viewport, deviceScaleFactor: 2, hasTouch: true, isMobile: true };
}

function storageWith(files: Record<string, string>, address: string) {
  const localStorage = Object.entries(files).map(fileItem);
  return { cookies: [], origins: [{ origin: new URL(address).origin, localStorage }] };
}

/** Runs in the page. Playwright's own clock brings timers and frames of its own, with which no start can be measured. */
function setAhead(ms: number): void {
  Date.now = () => performance.timeOrigin + performance.now() + ms;
}

/** The pages of this context begin at that moment, and stay there. */
async function stopTime(context: BrowserContext, time: number): Promise<void> {
  await context.addInitScript(noteWork);
  await context.clock.install({ time });
  await context.clock.pauseAt(time);
}

function fileItem([path, text]: [string, string]) {
  return { name: `file:${path}`, value: `1 1 text ${text}` };
}
