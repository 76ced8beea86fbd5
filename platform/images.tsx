import { useSignal } from '@preact/signals';
import css from './images.module.css';
import { addressOf, isMissing } from './remoteImage.ts';

interface Props {
  url: string;
  /** Gives the box its size; the picture is scaled down to fit, or as `object-fit` says. */
  class?: string;
  /** The icon that stands there when the picture can't be had. Without one, the place stays empty. */
  fallback?: string;
}

/** A picture from the network, kept on the device once it was seen. */
export function RemoteImage(props: Props) {
  return <Picture key={props.url} {...props} />;
}

function Picture({ url, class: className = '', fallback }: Props) {
  const src = addressOf(url).value;
  const isThere = useSignal(src !== '');
  /** What the browser couldn't show. */
  const failed = useSignal('');
  const hasFailed = isMissing(src) || (src !== '' && src === failed.value);
  const isLoading = !isThere.value && !hasFailed;
  return (
    <span class={`${css.box} ${className}`}>
      {isLoading && <LoadingRing />}
      {hasFailed
        ? fallback && <img class={css.fallback} src={fallback} alt="" />
        : src && (
            <img
              class={isLoading ? css.loading : ''}
              src={src}
              alt=""
              onLoad={() => {
                isThere.value = true;
              }}
              onError={() => {
                failed.value = src;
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
