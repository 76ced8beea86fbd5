import { type ReadonlySignal, type Signal, signal } from '@preact/signals';

let cache: Worker | undefined;

/** The pictures' addresses on this device, good until the game ends, by those in the network. */
const addresses = new Map<string, Signal<string>>();

/** Where a picture from the network is found, also by stylesheets: nowhere until it is on this device. */
export function addressOf(url: string): ReadonlySignal<string> {
  const known = addresses.get(url);
  if (known) return known;
  const address = signal('');
  addresses.set(url, address);
  fetchPicture(url).then((picture) => {
    // Some servers let a page show their pictures and not keep them. Whoever asks next tries again.
    if (!picture) addresses.delete(url);
    address.value = picture ? URL.createObjectURL(picture) : url;
  });
  return address;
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
