import { signal } from '@preact/signals';
import { Owner, useOwned } from '../platform/Owner.ts';
import css from './Advert.module.css';
import type { Outcomes } from './index.ts';
import { Lemonade } from './Lemonade.tsx';

/** In seconds: how long it runs, and when it can be closed. */
const lengths = { video: { whole: 15, least: 5 }, interstitial: { whole: 5, least: 5 } };

class AdvertState extends Owner {
  readonly seconds = signal(0);

  constructor(whole: number) {
    super();
    const stop = this.every(1000, () => {
      this.seconds.value += 1;
      if (this.seconds.peek() === whole) stop();
    });
  }
}

interface Props {
  kind: keyof typeof lengths;
  onOutcome(outcome: Outcomes['advert']): void;
}

/** Covers the game. A video that is closed too early was watched in vain. */
export function Advert({ kind, onOutcome }: Props) {
  const { whole, least } = lengths[kind];
  const seconds = useOwned(() => new AdvertState(whole)).seconds.value;
  const isOver = seconds >= whole;
  const end = kind === 'video' ? 'Reward earned' : 'Ad';
  return (
    <section class={css.advert}>
      <header>
        <span class={css.pill}>{isOver ? end : `${kind === 'video' ? 'Reward' : 'Close'} in ${whole - seconds}`}</span>
        {seconds >= least && (
          <button
            type="button"
            class={css.close}
            aria-label="Close"
            onClick={() => onOutcome(isOver ? 'watched' : 'closed')}
          >
            <svg viewBox="0 0 24 24" aria-hidden="true">
              <path d="M6 6L18 18M18 6L6 18" />
            </svg>
          </button>
        )}
      </header>
      <h2>Lemonade</h2>
      <Lemonade level={seconds / whole} />
      <p>Cold, sour and made up.</p>
    </section>
  );
}

/** Lies below the game for as long as it may. */
export function Banner() {
  return (
    <aside class={css.banner}>
      <Lemonade level={1} />
      <b>Lemonade</b>
      <span>Cold, sour and made up</span>
      <small>Ad</small>
    </aside>
  );
}
