import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { BlurredCountry, CountryPicture } from '../../journey/CountryPicture.tsx';
import type { Shown } from './GameScreenState.ts';

/** The country's picture behind the puzzle, and its blur on the way to the outro. */
export function BgImage({ screen }: Shown) {
  // A copy that fades in costs a frame less than a blur that grows.
  const [blur] = useState(() => moves({ opacity: () => 1 - screen.passage.entryFade() }));
  return (
    <>
      <CountryPicture />
      {screen.showOutro.value && (
        <div ref={blur}>
          <BlurredCountry />
        </div>
      )}
    </>
  );
}
