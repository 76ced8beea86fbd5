import { once } from 'node:events';
import { type IncomingMessage, request } from 'node:http';
import { expect, onTestFinished, test } from 'vitest';
import { listen } from '../server/http.ts';
import { GameServer } from '../server/index.ts';
import { makeKeys } from '../server/settings.ts';
import { serveSources } from './sources.ts';

test('a developer is served the game, and nothing that lies beside it', async () => {
  const http = await serveSources(new GameServer({ keys: makeKeys() }), { watch: null });
  onTestFinished(() => void http.close());
  const { port } = new URL(await listen(http, 0));
  const status = async (path: string) => {
    // Unlike `fetch`, it leaves the path as it is.
    const [response] = (await once(request({ port, path }).end(), 'response')) as [IncomingMessage];
    response.resume();
    return response.statusCode;
  };
  expect(await status('/assets/dictionary.txt')).toBe(200);
  // The page was open before something was drawn anew.
  expect(await status('/pictures/coin_01-5e6f7a8b.webp')).toBe(200);
  expect(await status('/pictures/coin_00-5e6f7a8b.webp')).toBe(404);
  for (const path of ['/package.json', '/package.json?import&raw', `/@fs${process.cwd()}/package.json`]) {
    expect(await status(path)).toBe(403);
  }
  expect(await status('/content/../package.json')).toBe(404);
});
