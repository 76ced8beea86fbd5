import { setTimeout } from 'node:timers/promises';
import { type CDPSession, chromium, type Page, type Request } from 'playwright-core';
import { listen, serveBuilt } from '../server/http.ts';
import { GameServer } from '../server/index.ts';
import { makeKeys } from '../server/settings.ts';
import { findChromium } from '../tools/chromium.ts';
import { servedPicture } from '../tools/pictures/served.ts';
import { serveSources } from '../tools/sources.ts';

interface Options {
  width?: number;
  height?: number;
  /** The folder of the built game; without it, the game runs from its sources. */
  built?: string;
  /** What is on the phone: texts by path. */
  files?: Record<string, string>;
  /** Whether the game's time stands still between the calls of `wait`, so that every picture shows its exact moment. */
  isStill?: boolean;
  /** How many times slower than this machine the phone is. */
  slowdown?: number;
  /** Runs in the page before the game does. */
  script?: () => void;
}

interface Point {
  x: number;
  y: number;
}

/** A phone with the game on it: touched by real fingers, photographed, looked into. */
export class Phone {
  private readonly loading = new Set<Request>();

  private constructor(
    readonly page: Page,
    readonly server: GameServer,
    private readonly devtools: CDPSession,
    private readonly isStill: boolean,
    /** Switches the phone off. */
    readonly close: () => Promise<void>,
  ) {
    page.on('request', (request) => this.loading.add(request));
    page.on('requestfinished', (request) => this.loading.delete(request));
    page.on('requestfailed', (request) => this.loading.delete(request));
  }

  static async open({
    width = 360,
    height = 780,
    built,
    files = {},
    isStill = false,
    slowdown = 1,
    script = () => {},
  }: Options = {}): Promise<Phone> {
    const server = new GameServer({ app: built ?? '.', keys: makeKeys(), makeContent: servedPicture });
    const http = built ? serveBuilt(server) : await serveSources(server, { watch: null });
    const [origin, browser] = await Promise.all([listen(http, 0), chromium.launch({ executablePath: findChromium() })]);
    const context = await browser.newContext({
      viewport: { width, height },
      deviceScaleFactor: 2,
      hasTouch: true,
      isMobile: true,
      storageState: { cookies: [], origins: [{ origin, localStorage: Object.entries(files).map(fileItem) }] },
    });
    const page = await context.newPage();
    page.on('pageerror', (error) => console.error(error));
    const devtools = await context.newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    await page.addInitScript(script);
    if (isStill) await page.clock.install();
    await page.goto(origin, { waitUntil: 'networkidle' });
    if (isStill) await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
    return new Phone(page, server, devtools, isStill, async () => {
      await browser.close();
      http.close();
    });
  }

  /** Lets the game's time go on, once all has come that it is loading. */
  async wait(ms: number): Promise<void> {
    if (!this.isStill) return this.page.waitForTimeout(ms);
    await this.loaded();
    await this.page.clock.runFor(ms);
  }

  /** No request is on its way, and none has followed the last one. */
  private async loaded(): Promise<void> {
    let quiet = 0;
    while (quiet < 5) {
      await setTimeout(20);
      quiet = this.loading.size > 0 ? 0 : quiet + 1;
    }
  }

  /** A view by its key, or a point on the screen. */
  async tap(place: string | Point): Promise<void> {
    await this.drag([typeof place === 'string' ? await this.middleOf(place) : place]);
  }

  /** A finger goes down at the first point, through all of them, and up at the last. */
  async drag([first, ...rest]: Point[]): Promise<void> {
    if (!first) return;
    await this.touch('touchStart', [first]);
    for (const point of rest) await this.touch('touchMove', [point]);
    await this.touch('touchEnd', []);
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
    await this.page.screenshot({ path });
  }

  private async touch(type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]): Promise<void> {
    await this.devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}

function fileItem([path, text]: [string, string]) {
  return { name: `file:${path}`, value: `1 1 text ${text}` };
}
