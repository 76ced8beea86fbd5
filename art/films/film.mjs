/*
 * Makes the films: `node art/films/film.mjs owl`, or all of them without a name. With --sheet it only puts a picture of
 * every half second on one sheet, in the current folder.
 */

import { execFileSync, spawn } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { LENGTH } from './motion.js';
import { render } from './sound.mjs';

const RATE = 30;
const MOST_BYTES = 880_000;
const SOUND_RATE = 72_000;
const here = import.meta.dirname;
const films = readdirSync(join(here, 'scenes')).map((file) => file.replace('.js', ''));

const findBrowser = () => process.env.CHROMIUM ?? execFileSync('which', ['chromium'], { encoding: 'utf8' }).trim();

/** Opens a film's stage and answers with what takes its pictures. */
async function open(browser, film) {
  const page = await browser.newPage({ viewport: { width: 720, height: 1560 } });
  page.on('pageerror', (error) => console.error(film, error));
  await page.route('http://stage/**', (route) => {
    const path = new URL(route.request().url()).pathname;
    const drawing = path.startsWith('/drawings/');
    route.fulfill({ path: drawing ? join(here, '..', path) : join(here, path) });
  });
  await page.goto(`http://stage/stage.html?film=${film}`);
  await page.waitForFunction(() => window.score, undefined, { timeout: 120_000 });
  const devtools = await page.context().newCDPSession(page);
  const picture = async (time) => {
    await page.evaluate((t) => window.draw(t), time);
    const { data } = await devtools.send('Page.captureScreenshot', { format: 'png', optimizeForSpeed: true });
    return Buffer.from(data, 'base64');
  };
  return { page, picture, score: await page.evaluate(() => window.score) };
}

function ffmpeg(options) {
  const program = spawn('ffmpeg', ['-v', 'error', '-y', ...options.map(String)], {
    stdio: ['pipe', 'inherit', 'inherit'],
  });
  const ended = new Promise((resolve, reject) => {
    program.on('exit', (status) => (status ? reject(new Error(`ffmpeg ended with ${status}`)) : resolve()));
  });
  return {
    ended,
    write: (data) => new Promise((resolve) => program.stdin.write(data, resolve)),
    end: () => program.stdin.end(),
  };
}

async function sheet(browser, film) {
  const { page, picture } = await open(browser, film);
  const count = Math.ceil(LENGTH * 2) + 1;
  const tiles = ffmpeg([
    '-f',
    'image2pipe',
    '-framerate',
    2,
    '-i',
    '-',
    '-vf',
    `scale=240:-1,tile=9x${Math.ceil(count / 9)}`,
    '-frames:v',
    1,
    `${film}.png`,
  ]);
  for (let n = 0; n < count; n++) await tiles.write(await picture(Math.min(n / 2, LENGTH - 1 / RATE)));
  tiles.end();
  await Promise.all([tiles.ended, page.close()]);
}

async function make(browser, film) {
  const work = mkdtempSync(join(tmpdir(), 'film-'));
  const { page, picture, score } = await open(browser, film);
  writeFileSync(join(work, 'sound.f32'), await render(score, LENGTH));

  const raw = join(work, 'pictures.mkv');
  const shots = ffmpeg([
    '-f',
    'image2pipe',
    '-framerate',
    RATE,
    '-i',
    '-',
    '-c:v',
    'libx264rgb',
    '-preset',
    'ultrafast',
    '-qp',
    0,
    raw,
  ]);
  for (let n = 0; n < LENGTH * RATE; n++) await shots.write(await picture(n / RATE));
  shots.end();
  await Promise.all([shots.ended, page.close()]);

  const result = join(here, `../../server/content/qv_core_web/xpromoads/${film}.mp4`);
  const rate = Math.floor((8 * MOST_BYTES) / LENGTH - SOUND_RATE - 12_000);
  const colours = ['-colorspace', 'bt709', '-color_primaries', 'bt709', '-color_trc', 'bt709', '-color_range', 'tv'];
  const video = [
    '-vf',
    'scale=out_color_matrix=bt709:out_range=tv,format=yuv420p',
    ...colours,
    '-c:v',
    'libx264',
    '-preset',
    'slow',
    '-tune',
    'animation',
    '-refs',
    4,
    '-level',
    4,
    '-b:v',
    rate,
    '-threads',
    2,
    '-passlogfile',
    join(work, 'pass'),
  ];
  const sound = [
    '-f',
    'f32le',
    '-ar',
    44100,
    '-ac',
    2,
    '-i',
    join(work, 'sound.f32'),
    '-c:a',
    'aac',
    '-b:a',
    SOUND_RATE,
  ];
  await ffmpeg(['-i', raw, ...video, '-pass', 1, '-an', '-f', 'null', '-']).ended;
  await ffmpeg(['-i', raw, ...sound, ...video, '-pass', 2, '-movflags', '+faststart', result]).ended;
  rmSync(work, { recursive: true });
  console.log(film, statSync(result).size);
}

const asked = process.argv.slice(2).filter((word) => !word.startsWith('--'));
const browser = await chromium.launch({ executablePath: findBrowser() });
const way = process.argv.includes('--sheet') ? sheet : make;
for (const film of asked.length ? asked : films) await way(browser, film);
await browser.close();
