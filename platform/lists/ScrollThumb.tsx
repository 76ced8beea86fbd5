import { moves } from '../motion/moves.ts';
import { Owner, useOwned } from '../Owner.ts';
import type { ScrollController } from './ScrollController.ts';
import css from './ScrollThumb.module.css';

interface Props {
  scroll: ScrollController;
  /** Also when the list is at rest. */
  isAlwaysShown?: boolean;
  class?: string;
}

/** How long it stays once the list has come to rest, and how long it then fades. */
const STAY = 600;
const FADE = 300;

class ScrollThumbState extends Owner {
  private readonly presence = this.controller(FADE);

  constructor(
    private readonly scroll: ScrollController,
    isAlwaysShown: boolean,
  ) {
    super();
    if (isAlwaysShown) {
      this.presence.value = 1;
      return;
    }
    let endStay = () => {};
    this.own(
      scroll.onScroll((event) => {
        endStay();
        if (event === 'end') endStay = this.after(STAY, () => this.presence.reverse());
        else this.presence.value = 1;
      }),
    );
  }

  /** Down the track by the track's length and back up by the thumb's own: so it ends with the track, however long. */
  readonly track = moves({
    transform: () => `translateY(${this.percent}%)`,
    opacity: () => this.presence.value,
  });
  readonly thumb = moves({ transform: () => `translateY(${-this.percent}%)` });

  private get percent(): number {
    const { offset, remaining } = this.scroll;
    return (100 * offset) / (offset + remaining || 1);
  }
}

/** Shows beside a list where it stands, while it moves. Its class gives the thumb's width, colour and corners. */
export function ScrollThumb({ scroll, isAlwaysShown = false, class: name }: Props) {
  const { track, thumb } = useOwned(() => new ScrollThumbState(scroll, isAlwaysShown));
  if (scroll.share >= 1) return null;
  return (
    <div class={css.track} ref={track}>
      <div class={name} style={{ height: `${100 * scroll.share}%` }} ref={thumb} />
    </div>
  );
}
