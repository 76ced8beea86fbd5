import { signal } from '@preact/signals';
import * as navigation from '../platform/navigation/index.ts';
import { Owner, useOwned } from '../platform/Owner.ts';
import * as pictures from '../platform/pictures.ts';
import { pan } from '../platform/touch.ts';
import type { Found, Notice } from './index.ts';
import css from './Note.module.css';

/** In milliseconds: how long it stays, and how long it takes to go, as in its stylesheet. */
const STAY = 4000;
const LEAVING = 200;

class NoteState extends Owner {
  readonly isLeaving = signal(false);
  /** How far the finger has pushed it up, in pixels. */
  private pushed = 0;

  constructor(private readonly onEnd: () => void) {
    super();
    this.after(STAY, () => this.leave());
    // On the next page it would lie over what the player has come for.
    this.own(navigation.onPage(() => this.leave()));
    if (navigation.isPausing.peek()) this.effect(() => void (navigation.isPausing.value || this.leave()));
  }

  leave(): void {
    if (this.isLeaving.peek()) return;
    this.isLeaving.value = true;
    this.after(LEAVING, this.onEnd);
  }

  /** Swiped up, it goes. */
  readonly swipe = pan({
    update: ({ delta }) => {
      this.pushed -= delta.y;
      if (this.pushed > 12) this.leave();
    },
  });
}

interface Props {
  notice: Notice;
  onTap(): void;
  onEnd(): void;
}

/** News at the upper edge. */
export function Note({ notice, onTap, onEnd }: Props) {
  const state = useOwned(() => new NoteState(onEnd));
  const open = () => {
    if (state.isLeaving.peek()) return;
    state.leave();
    onTap();
  };
  const isFound = 'letter' in notice;
  return (
    <aside
      class={`${css.note} ${isFound ? css.found : css.written} ${state.isLeaving.value ? css.leaving : ''}`}
      ref={state.swipe}
    >
      <button type="button" onClick={open}>
        {isFound ? (
          <FoundLetter {...notice} />
        ) : (
          <>
            <img src={notice.picture} alt="" />
            <b>{notice.name}</b>
            <i>now</i>
            <span>{notice.text}</span>
          </>
        )}
      </button>
    </aside>
  );
}

/** It comes from the puzzle at its left, and lies behind the door at its right. */
function FoundLetter({ letter, door: { name, picture, background } }: Found) {
  return (
    <>
      <span class={css.letter}>{letter}</span>
      <b>You've found a golden {letter}!</b>
      <span class={css.door} style={{ background }}>
        <img src={pictures.url(picture)} alt={name} />
      </span>
    </>
  );
}
