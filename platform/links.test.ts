import { afterEach, expect, test, vi } from 'vitest';
import { connect, HostError } from './channels.ts';
import { openLink } from './links.ts';

const page = 'https://example.com/privacy';

afterEach(() => vi.unstubAllGlobals());

test.each([
  { url: page, app: 'opens it', isOpened: true, tabs: 0 },
  { url: page, app: 'refuses', isOpened: false, tabs: 0 },
  { url: page, app: 'is too old', isOpened: true, tabs: 1 },
  { url: 'market://details?id=com.example.game', app: 'opens it', isOpened: true, tabs: 0 },
  { url: 'javascript:alert(1)', app: 'is too old', isOpened: false, tabs: 0 },
  { url: 'example', app: 'opens it', isOpened: false, tabs: 0 },
])('$url while the app $app', async ({ url, app, isOpened, tabs }) => {
  const open = vi.fn();
  vi.stubGlobal('window', { open });
  connect({
    async call() {
      if (app === 'refuses') throw new HostError('No browser');
      if (app === 'is too old') throw new Error('There is no such method');
    },
    listen() {},
  });
  expect(await openLink(url)).toBe(isOpened);
  expect(open).toHaveBeenCalledTimes(tabs);
});
