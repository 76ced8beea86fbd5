import { signal } from '@preact/signals';
import * as navigation from '../platform/navigation/index.ts';
import { Owner, useOwned } from '../platform/Owner.ts';
import { pan } from '../platform/touch.ts';
import type { Notice } from './index.ts';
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

interface Props extends Notice {
  onTap(): void;
  onEnd(): void;
}

/** A message from elsewhere, at the upper edge. */
export function Note({ name, picture, text, onTap, onEnd }: Props) {
  const state = useOwned(() => new NoteState(onEnd));
  const open = () => {
    if (state.isLeaving.peek()) return;
    state.leave();
    onTap();
  };
  return (
    <aside class={`${css.note} ${state.isLeaving.value ? css.leaving : ''}`} ref={state.swipe}>
      <button type="button" class={css.message} onClick={open}>
        <img src={picture} alt="" />
        <b>{name}</b>
        <i>now</i>
        <span>{text}</span>
      </button>
    </aside>
  );
}
