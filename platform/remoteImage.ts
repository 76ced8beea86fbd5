import { type ReadonlySignal, type Signal, signal } from '@preact/signals';
import { after } from './clock.ts';

let cache: Worker | undefined;

interface Picture {
  /** On this device, good until the game ends. */
  readonly address: Signal<string>;
  /** Whoever draws it next asks for it. */
  isDue: boolean;
}

/** By their addresses in the network. */
const pictures = new Map<string, Picture>();

/** In ms, until a picture that can't be had is asked for again. */
const PAUSE = 60_000;
/** Stand for such a picture: an empty place, for which the browser asks nobody. The second has it drawn anew. */
const [NOTHING, NOTHING_YET] = ['data:,', 'data:,yet'];

export const isMissing = (address: string): boolean => address.startsWith(NOTHING);

/**
 * Where a picture from the network is found, also by stylesheets: nowhere until it is on this device. Ask with each drawing:
 * what couldn't be had comes later.
 */
export function addressOf(url: string): ReadonlySignal<string> {
  const picture = pictures.get(url) ?? { address: signal(''), isDue: true };
  pictures.set(url, picture);
  if (picture.isDue) find(url, picture);
  return picture.address;
}

async function find(url: string, picture: Picture): Promise<void> {
  picture.isDue = false;
  const file = await fetchPicture(url);
  // Some servers let a page show their pictures and not keep them.
  picture.address.value = file ? URL.createObjectURL(file) : (await canBeShown(url)) ? url : NOTHING;
  if (!isMissing(picture.address.peek())) return;
  after(PAUSE, () => {
    picture.isDue = true;
    picture.address.value = NOTHING_YET;
  });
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
