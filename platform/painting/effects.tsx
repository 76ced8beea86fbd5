import type { ComponentChildren } from 'preact';
import { useId } from 'preact/hooks';
import type { Stop } from '../clock.ts';
import css from './effects.module.css';

interface Colored {
  /** A colour or a CSS gradient. */
  fill: string;
  class?: string;
}

/** Letters filled with a gradient. */
export function GradientText({ fill, class: name = '', children }: Colored & { children: ComponentChildren }) {
  return (
    <span class={`${css.text} ${name}`} style={{ '--fill': fill }}>
      {children}
    </span>
  );
}

/** A picture's outline filled with a colour or gradient. */
export function TintedImage({ url, fill, class: name = '' }: Colored & { url: string }) {
  // The stylesheet lies elsewhere than the page, and would look for the picture beside itself.
  const address = new URL(url, document.baseURI);
  return <div class={`${css.tinted} ${name}`} style={{ '--fill': fill, '--picture': `url("${address}")` }} />;
}

/** Blurs what lies in it, up to sharp edges, and keeps the result while other things move. */
export function Blurred({
  sigma,
  saturation = 1,
  class: name = '',
  children,
}: {
  sigma: number;
  /** Above 1 for stronger colours. */
  saturation?: number;
  class?: string;
  children: ComponentChildren;
}) {
  const id = useId();
  return (
    <div class={`${css.blurred} ${name}`}>
      <svg class={css.definition} aria-hidden="true">
        <filter id={id} x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB">
          <feGaussianBlur stdDeviation={sigma} />
          {saturation !== 1 && <feColorMatrix type="saturate" values={`${saturation}`} />}
          {/* Towards its edges a blurred picture fades out; there it gets back its full strength. */}
          <feComponentTransfer>
            <feFuncA type="linear" slope="1000" />
          </feComponentTransfer>
        </filter>
      </svg>
      <div class={css.blur} style={{ filter: `url(#${id})` }}>
        {children}
      </div>
    </div>
  );
}

/** Shrinks its content as a whole when it is larger than its place; never enlarges it. */
export function Fitted({ class: name = '', children }: { class?: string; children: ComponentChildren }) {
  return (
    <div class={`${css.place} ${name}`}>
      <div class={css.fitted} ref={shrink}>
        {children}
      </div>
    </div>
  );
}

function shrink(content: HTMLElement | null): Stop {
  const place = content?.parentElement;
  if (!place) return () => {};
  const observer = new ResizeObserver(() => {
    const scale = Math.min(1, place.clientWidth / content.offsetWidth, place.clientHeight / content.offsetHeight);
    content.style.transform = scale < 1 ? `scale(${scale})` : '';
  });
  observer.observe(place);
  observer.observe(content);
  return () => observer.disconnect();
}
