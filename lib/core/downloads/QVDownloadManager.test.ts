import { expect, test, vi } from 'vitest';
import type { TestDisk } from '../../../platform/testing/disk.ts';
import { type Game, startGame } from '../../testing/startGame.ts';

const MINUTE = 60_000;
const RECORD = '/flutter-downloads_27.json';

/** Puts a downloaded file on the device, in a version above all packaged ones. */
function download(files: TestDisk, name: string, text: string): void {
  const { downloads = {} } = JSON.parse(files.readText(RECORD) ?? '{}');
  files.save(RECORD, { data: JSON.stringify({ downloads: { ...downloads, [name]: { t: 1, v: 9 } } }), modified: 0 });
  files.largeFiles.set(`/27/${name}`, new File([text], name));
}

/** All that is asked of the servers beside the calls of services. */
function watchDownloads(): string[] {
  const addresses: string[] = [];
  const network = globalThis.fetch;
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) => {
    if (!init?.method) addresses.push(url.replace(/.*word_search\//, ''));
    return network(url, init);
  });
  return addresses;
}

const entry = {
  downloadCheck: 'VersionCheck',
  basePath: 'art/',
  runtime: '',
  experiment: '',
  scaling: false,
  fileType: 'png',
  baseServer: 1,
  successCallBack: '',
  fileNames: ['a.png'],
};

async function startWithTable(table: object[], settings: Parameters<typeof startGame>[0] = {}): Promise<Game> {
  const { files } = await startGame();
  download(files, 'downloader.json', JSON.stringify(table));
  return startGame({ run: true, files, ...settings });
}

test('a new word counts as soon as the servers have it, and stays', async () => {
  const { GameContent, time, files } = await startGame({ run: true });
  expect(GameContent.dictionary.has('vlog')).toBe(false);
  await time.advance(MINUTE);
  expect(GameContent.dictionary.has('vlog')).toBe(true);

  const next = await startGame({ run: true, files, now: time.epoch() });
  expect(next.GameContent.dictionary.has('vlog')).toBe(true);
});

test.each([
  ['ws_content_0.json', '[{"i":1,"g":'],
  ['ws_content_0.json', '{"e":"Not found"}'],
  ['ws_content_0.json', '[]'],
  ['countriesInfo.json', ''],
  ['dictionary.txt', '<html>Log in to this network</html>'],
])('in place of a damaged %s the packaged one is loaded at once: %s', async (name, text) => {
  const { files } = await startGame();
  download(files, name, text);
  const { GameContent, LLPCountryData, QVDownloadManager } = await startGame({ run: true, files });
  expect(GameContent.puzzleContent.get(1)?.themeWord).toBe("LET'S SHARE");
  expect(LLPCountryData.data[0]?.name).toBe('Italy');
  expect(GameContent.dictionary.has('word')).toBe(true);
  expect(QVDownloadManager.isFileDownloaded(name)).toBe(false);
});

test('a later country shows its own picture once that has come, also after a restart', async () => {
  const { GameController, time, files } = await startGame({ run: true });
  GameController.puzzleData.currentPuzzle = 290;
  GameController.updateCountryImage();
  expect(GameController.bgImage.value).toContain('home_bg');
  await time.advance(MINUTE);
  expect(GameController.bgImage.value).toMatch(/^blob:/);

  GameController.saveData();
  const next = await startGame({ run: true, files, now: time.epoch() });
  expect(next.GameController.bgImage.value).toMatch(/^blob:/);
  expect(next.GameController.flagImage.value).toMatch(/^blob:/);
});

test('whoever comes far to a new phone finds their country on the landing page: its picture comes at once, and alone', async () => {
  const { GameController, LandingPageState, time } = await startGame({ run: true });
  await time.advance(5000);
  const addresses = watchDownloads();
  GameController.puzzleData.currentPuzzle = 290;
  GameController.updateCountryImage();
  new LandingPageState();
  await time.advance(1000);
  expect(GameController.bgImage.value).toMatch(/^blob:/);
  expect(addresses.filter((address) => !address.startsWith('assets/'))).toEqual([expect.stringMatching(/14_IN.webp$/)]);
});

test('flags drawn anew also come when the player leaves as soon as the game has heard of them', async () => {
  let game = await startGame({ run: true });
  await game.time.advance(MINUTE);
  game.server.configs.runtimes.cofv = '2';
  const flags = [];
  for (const stay of [5000, 5000, MINUTE, MINUTE]) {
    const { files, server, time } = game;
    game = await startGame({ run: true, files, server, now: time.epoch() + MINUTE });
    const addresses = watchDownloads();
    await game.time.advance(stay);
    flags.push(addresses.filter((address) => address.startsWith('countryInfo/flags/v2/')).length);
  }
  expect(flags).toEqual([0, 0, 35, 0]);
});

test('pictures come a few at a time, what is urgent at once, and nothing twice', async () => {
  const names = (start: string) => Array.from({ length: 30 }, (_, i) => `${start}${i}.png`);
  const { time } = await startWithTable([
    { ...entry, fileNames: names('a') },
    { ...entry, fileNames: names('b'), skipDownloadLimit: true },
  ]);
  const addresses = watchDownloads();
  const counts = [];
  for (let minute = 0; minute < 3; minute++) {
    await time.advance(MINUTE);
    counts.push(addresses.filter((address) => address.startsWith('art/')).length);
  }
  expect(counts).toEqual([51, 60, 60]);
});

test('what players have looked for in vain comes first, and nothing waits for what the servers lack', async () => {
  const names = Array.from({ length: 50 }, (_, i) => `${i}.png`);
  const { time, server, QVDownloadManager } = await startWithTable([{ ...entry, fileNames: names }]);
  const serve = server.fetch.bind(server);
  server.fetch = async (request) =>
    /\/art\/\d\.png/.test(request.url) ? new Response('', { status: 404 }) : serve(request);
  expect(QVDownloadManager.getPicture('49.png')).toBeUndefined();
  const counts = [];
  for (let minute = 0; minute < 3; minute++) {
    await time.advance(MINUTE);
    counts.push(names.filter(QVDownloadManager.isFileDownloaded).length);
    expect(QVDownloadManager.isFileDownloaded('49.png')).toBe(true);
  }
  expect(counts).toEqual([11, 32, 40]);
});

test.each([
  ['719', 'hdpi'],
  ['1079', 'xhdpi'],
  ['1080', 'xxhdpi'],
  ['1440', 'xxxhdpi'],
  [undefined, 'xxxhdpi'],
])('a screen %s pixels wide gets its pictures from %s', async (width, folder) => {
  const qvutil = ({ a }: Record<string, unknown>) => (a === 'getDeviceWidth' ? width : undefined);
  const { time } = await startWithTable([{ ...entry, runtime: 'dicv', scaling: true }], { host: { qvutil } });
  const addresses = watchDownloads();
  await time.advance(MINUTE);
  expect(addresses).toContain(`art/v3/${folder}/a.png`);
});

test('a name that leads out of the folder is refused, and an error page is no file', async () => {
  const { time, files } = await startWithTable([
    { ...entry, fileNames: ['../flutter-WordSearchData.json', 'b.png'] },
    { ...entry, fileType: 'json', fileNames: ['gone.json'] },
    { downloadCheck: 'VersionCheck' },
  ]);
  await time.advance(MINUTE);
  const paths = [...files.largeFiles.keys()];
  expect(paths).toContain('/27/b.png');
  expect(paths.filter((path) => /flutter|gone/.test(path))).toEqual([]);
});
