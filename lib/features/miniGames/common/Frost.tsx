import { useState } from 'preact/hooks';
import * as frame from '../../../../platform/frame.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import css from './Frost.module.css';

/**
 * Fills what it lies in with the screen's picture, as seen through frosted glass. It is blurred once: a `backdrop-filter`
 * would do so in every frame in which something moves above it.
 */
export function Frost({ picture }: { picture: string | undefined }) {
  const [place] = useState(() =>
    moves<HTMLElement>({
      draw(element) {
        const { width, height } = frame.size.value;
        const { x, y } = element.parentElement?.getBoundingClientRect() ?? element.getBoundingClientRect();
        const corner = frame.pointAt(x, y);
        const style = { left: `${-corner.x}px`, top: `${-corner.y}px`, width: `${width}px`, height: `${height}px` };
        Object.assign(element.style, style);
      },
    }),
  );
  return (
    <div class={css.frost}>
      <img src={picture} alt="" ref={place} />
    </div>
  );
}
