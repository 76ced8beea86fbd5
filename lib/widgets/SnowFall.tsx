import { moves } from '../../platform/motion/moves.ts';
import { Owner, useOwned } from '../../platform/Owner.ts';
import * as Positioning from '../core/Positioning.ts';
import * as Util from '../core/Util/index.ts';
import css from './SnowFall.module.css';

interface Props {
  /** The address of the picture that falls. */
  particle: string;
}

const COUNT = 30;
/** As in the stylesheet: a flake comes from above the screen. */
const SIZE = 35;

class Snow extends Owner {
  /** The slowest flake falls through the screen once. */
  private readonly fall = this.controller(10_000);
  readonly flakes = Array.from({ length: COUNT }, () => this.flake());

  constructor() {
    super();
    this.fall.repeat();
  }

  private flake() {
    const random = Util.getRandomDoubleInRange;
    const { width, height } = Positioning;
    const [scale, speed] = [random(0.7, 1), random(1, 2)];
    let [x, y, turn] = [random(0, 1), random(0, 1), random(0, Math.PI)];
    let last = 0;
    return moves({
      transform: () => {
        const passed = (this.fall.value - last + 1) % 1;
        last = this.fall.value;
        turn += passed * 12;
        y += passed * speed;
        // From the top it comes down somewhere else.
        if (y >= 1) [x, y] = [random(0, 1), y - 1];
        return `translate(${x * width.value}px, ${y * (height.value + SIZE) - SIZE}px) rotate(${turn}rad) scale(${scale})`;
      },
    });
  }
}

/** Little pictures that fall without end. */
export function SnowFall({ particle }: Props) {
  const { flakes } = useOwned(() => new Snow());
  return (
    <div class={css.sky}>
      {flakes.map((flake, i) => (
        <img key={i} class={css.flake} src={particle} alt="" ref={flake} />
      ))}
    </div>
  );
}
