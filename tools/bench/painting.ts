import { Phone } from '../../play/Phone.ts';
import { SAVE } from '../../play/Player.ts';
import { percentile } from './frames.ts';
import type { Row } from './main.ts';

declare global {
  /** For each scene, how long before its end the page had sent the newest one that was known by then, in ms. */
  var behind: number[];
}

/** In the race nearly everything moves. What paints it is as slow as on a cheap phone. */
export async function paintingBehind(): Promise<Row[]> {
  const files = { [SAVE]: JSON.stringify({ cp: 60, sn: 1, ppa: true, it: 1.7e9 }) };
  const phone = await Phone.open({ files, script: noteTimes });
  await phone.page.route('**/painting/worker.ts*', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, body: `(${slowPainting})(3);${await response.text()}` });
  });
  await phone.page.reload();
  await phone.see('storeButton');
  await phone.wait(3000);
  await phone.run(`
    navigation.push({ name: '/RiverRaceScreen', view: 'RiverRaceScreen', props: {} });
    globalThis.behind = [];`);
  await phone.page.waitForFunction(() => globalThis.behind.length > 800);
  const behind = await phone.page.evaluate(() => globalThis.behind);
  await phone.close();
  return [['What is painted is behind the page, in a race, 95th', percentile(behind, 0.95), 'ms', 100]];
}

/** Runs in the page. */
function noteTimes() {
  const post = Worker.prototype.postMessage as (...message: unknown[]) => void;
  Worker.prototype.postMessage = function (jobs: object, ...more: unknown[]) {
    const sentAt = performance.timeOrigin + performance.now();
    post.call(this, Object.assign(jobs, { sentAt }), ...more);
  };
  new BroadcastChannel('behind').onmessage = ({ data }) => globalThis.behind?.push(data);
}

/** Runs in the worker: each scene takes so many milliseconds longer. */
function slowPainting(ms: number) {
  const channel = new BroadcastChannel('behind');
  let newest = 0;
  addEventListener('message', ({ data }) => {
    newest = data.sentAt;
  });
  const { prototype } = OffscreenCanvasRenderingContext2D;
  const { clearRect } = prototype;
  prototype.clearRect = function (...box) {
    const end = performance.now() + ms;
    while (performance.now() < end);
    clearRect.apply(this, box);
    channel.postMessage(performance.timeOrigin + performance.now() - newest);
  };
}
