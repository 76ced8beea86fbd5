import { type ReadonlySignal, type Signal, signal } from '@preact/signals';
import { now } from './clock.ts';

let cache: Worker | undefined;

interface Picture {
  /** On this device, good until the game ends. */
  readonly address: Signal<string>;
  /** When it was last asked for, if it couldn't be had. */
  failed?: number;
}

/** By their addresses in the network. */
const pictures = new Map<string, Picture>();

/** In ms. Whoever draws a picture asks for it each time. */
const PATIENCE = 60_000;
/** Stands for a picture that can't be had: an empty place, for which the browser asks nobody. */
const NOTHING = 'data:,';

/** Where a picture from the network is found, also by stylesheets: nowhere until it is on this device. */
export function addressOf(url: string): ReadonlySignal<string> {
  const picture: Picture = pictures.get(url) ?? { address: signal(''), failed: Number.NEGATIVE_INFINITY };
  pictures.set(url, picture);
  if (picture.failed !== undefined && now() - picture.failed >= PATIENCE) find(url, picture);
  return picture.address;
}

async function find(url: string, picture: Picture): Promise<void> {
  picture.failed = undefined;
  const file = await fetchPicture(url);
  // Some servers let a page show their pictures and not keep them.
  const address = file ? URL.createObjectURL(file) : (await canBeShown(url)) ? url : NOTHING;
  if (address === NOTHING) picture.failed = now();
  picture.address.value = address;
}

async function canBeShown(url: string): Promise<boolean> {
  const image = new Image();
  image.src = url;
  return image.decode().then(
    () => true,
    () => false,
  );
}

function fetchPicture(url: string): Promise<Blob | undefined> {
  cache ??= new Worker(new URL('./pictureCache.ts', import.meta.url), { type: 'module' });
  const worker = cache;
  const { port1, port2 } = new MessageChannel();
  worker.postMessage(new URL(url, document.baseURI).href, [port2]);
  return new Promise((resolve) => {
    // Without a network it may not have come itself, and then answers nobody.
    const fail = () => {
      if (cache === worker) cache = undefined;
      resolve(undefined);
    };
    worker.addEventListener('error', fail);
    port1.onmessage = ({ data: picture }) => {
      port1.close();
      worker.removeEventListener('error', fail);
      resolve(picture);
    };
  });
}
