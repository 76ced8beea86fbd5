import { playwright } from '@vitest/browser-playwright';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { findChromium } from './tools/chromium.ts';

const views = '**/*.test.tsx';
const away = ['node_modules/**', 'dist/**', 'play/**'];
/** On a busy machine a browser now and then drops a touch or a picture. A fault of ours fails each time. */
const retry = 2;
/** The first game that a process starts waits until all of it has been compiled, which takes long on a busy machine. */
const patience = { testTimeout: 180_000, hookTimeout: 180_000, expect: { poll: { timeout: 120_000 } } };

/** Vitest would wait for good for a page whose script a busy machine has dropped. A new page gets it. */
const beginAnew: Plugin = {
  name: 'begin-anew',
  transformIndexHtml: () => [
    {
      tag: 'script',
      children: "addEventListener('error', (e) => e.target.type === 'module' && location.reload(), true)",
    },
  ],
};

export default defineConfig({
  test: {
    // What was compiled for one run serves the next.
    experimental: { fsModuleCache: true },
    silent: 'passed-only',
    // The process that hands out the modules is busy with four; more only wait for it, until their tests give up.
    maxWorkers: '50%',
    // Vitest looks for it here, not with the project that has the browser.
    browser: { connectTimeout: patience.testTimeout },
    projects: [
      {
        test: {
          name: 'play',
          include: ['play/**/*.test.ts'],
          globalSetup: 'play/builtGame.ts',
          // Each journey opens a phone of its own, so its process can serve the next one.
          isolate: false,
          // Events end at midnight in UTC, and some journeys begin shortly before it.
          env: { TZ: 'UTC' },
          // A week of play takes a minute and a half, and several times as long beside other work.
          testTimeout: 900_000,
          retry,
        },
      },
      {
        // Logic: one process for all files, since each test starts its own game.
        test: {
          name: 'logic',
          include: ['**/*.test.ts'],
          exclude: away,
          setupFiles: ['platform/testing/setup.ts'],
          environment: 'node',
          isolate: false,
          ...patience,
        },
      },
      {
        // Views need real layout and real fingers.
        extends: './vite.config.ts',
        plugins: [beginAnew],
        // Every file loads the game anew. In a single run it hasn't changed, so the browser may keep it.
        server: { headers: process.argv.includes('run') ? { 'cache-control': 'max-age=3600' } : {} },
        test: {
          name: 'views',
          include: [views],
          exclude: away,
          retry,
          ...patience,
          // A failing test waits so long three times: whoever has broken it hears of it within a minute.
          expect: { poll: { timeout: 20_000 } },
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: { executablePath: findChromium() } }),
            instances: [{ browser: 'chromium', viewport: { width: 360, height: 780 } }],
          },
        },
      },
    ],
  },
});
