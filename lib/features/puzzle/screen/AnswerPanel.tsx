import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { type Ref, refs } from '../../../../platform/refs.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import look from '../../../widgets/look.module.css';
import type { Board } from '../board/Board.ts';
import css from './AnswerPanel.module.css';
import type { Passage } from './Passage.ts';

interface Props {
  board: Board;
  passage: Passage;
  panelRef?: Ref;
  title: ComponentChildren;
  rows: readonly ComponentChildren[];
  /** Units of the design, like the letters' size. */
  rowHeight: number;
  size: number;
}

/** What the player looks for: under a title, rows of answers, or a quote with gaps. */
export function AnswerPanel({ board, passage, panelRef, title, rows, rowHeight, size }: Props) {
  const [motion] = useState(() => refs(passage.fading, panelRef));
  return (
    <section class={css.panel} ref={motion}>
      <h1 class={`${look.band} ${css.title}`}>{title}</h1>
      <div class={css.answers} style={{ '--rows': rows.length, '--row': rowHeight, '--size': size }}>
        <Flash board={board} />
        {rows.map((row, i) => (
          <div key={i} class={css.row}>
            {row}
          </div>
        ))}
      </div>
    </section>
  );
}

/** The light of a hint, for as long as it plays. */
function Flash({ board: { hints } }: { board: Board }) {
  const [motion] = useState(() => moves({ opacity: () => hints.flash() }));
  if (hints.letters.value.length === 0) return null;
  return <img class={css.flash} src={QVThemes.url('burst_hint_highlight.png')} alt="" ref={motion} />;
}
