import { type ReadonlySignal, type Signal, signal, useSignal } from '@preact/signals';
import { useState } from 'preact/hooks';
import css from './images.module.css';

interface Props {
  url: string;
  /** Gives the box its size; the picture is scaled down to fit, or as `object-fit` says. */
  class?: string;
  /** The icon that stands there when the picture can't be had. Without one, the place stays empty. */
  fallback?: string;
}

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

/** A picture from the network, kept on the device once it was seen. */
export function RemoteImage(props: Props) {
  return <Picture key={props.url} {...props} />;
}

function Picture({ url, class: className = '', fallback }: Props) {
  const [src] = useState(() => addressOf(url));
  const progress = useSignal<'loading' | 'there' | 'failed'>(src.peek() ? 'there' : 'loading');
  const isLoading = progress.value === 'loading';
  return (
    <span class={`${css.box} ${className}`}>
      {isLoading && <LoadingRing />}
      {progress.value === 'failed'
        ? fallback && <img class={css.fallback} src={fallback} alt="" />
        : src.value && (
            <img
              class={isLoading ? css.loading : ''}
              src={src.value}
              alt=""
              onLoad={() => {
                progress.value = 'there';
              }}
              onError={() => {
                progress.value = 'failed';
              }}
            />
          )}
    </span>
  );
}

/** Turns in the place of a picture that is still on its way. */
export function LoadingRing() {
  return (
    <svg class={css.ring} viewBox="0 0 36 36" aria-hidden="true">
      <circle cx="18" cy="18" r="16" pathLength="100" />
    </svg>
  );
}
