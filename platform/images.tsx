import { signal } from '@preact/signals';
import css from './images.module.css';
import { loadOnce } from './loadOnce.ts';
import { Owner, useOwned } from './Owner.ts';

interface Props {
  url: string;
  /** Gives the box its size; the picture is scaled down to fit, or as `object-fit` says. */
  class?: string;
  /** The icon that stands there when the picture can't be had. */
  fallback: string;
}

let cache: Worker | undefined;

/** The picture's address on this device, good until the game ends. Rejects when the picture can't be had. */
const cached = loadOnce((url) => {
  cache ??= new Worker(new URL('./pictureCache.ts', import.meta.url), { type: 'module' });
  const worker = cache;
  const { port1, port2 } = new MessageChannel();
  worker.postMessage(new URL(url, document.baseURI).href, [port2]);
  return new Promise<string>((resolve, reject) => {
    // Without a network it may not have come itself, and then answers nobody.
    const fail = () => {
      if (cache === worker) cache = undefined;
      reject(new Error('The cache has failed'));
    };
    worker.addEventListener('error', fail);
    port1.onmessage = ({ data: picture }) => {
      port1.close();
      worker.removeEventListener('error', fail);
      if (picture) resolve(URL.createObjectURL(picture));
      else reject(new Error(`No picture at ${url}`));
    };
  });
});

class RemoteImageState extends Owner {
  readonly src = signal('');
  readonly progress = signal<'loading' | 'there' | 'failed'>('loading');

  constructor(url: string) {
    super();
    // Some servers let a page show their pictures and not keep them.
    cached(url)
      .catch(() => url)
      .then((src) => {
        this.src.value = src;
      });
  }
}

/** A picture from the network, kept on the device once it was seen. */
export function RemoteImage(props: Props) {
  return <Picture key={props.url} {...props} />;
}

function Picture({ url, class: className = '', fallback }: Props) {
  const { src, progress } = useOwned(() => new RemoteImageState(url));
  const isLoading = progress.value === 'loading';
  return (
    <span class={`${css.box} ${className}`}>
      {isLoading && (
        <svg class={css.ring} viewBox="0 0 36 36" aria-hidden="true">
          <circle cx="18" cy="18" r="16" pathLength="100" />
        </svg>
      )}
      {progress.value === 'failed' ? (
        <img class={css.fallback} src={fallback} alt="" />
      ) : (
        src.value && (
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
        )
      )}
    </span>
  );
}
