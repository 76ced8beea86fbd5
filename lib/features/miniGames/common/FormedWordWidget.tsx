import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import * as Positioning from '../../../core/Positioning.ts';
import type { FormedWord } from './FormedWord.ts';
import css from './FormedWordWidget.module.css';

/** The word under the finger, with what it has scored, or why it hasn't. Without the word, the reason shakes its head. */
export function FormedWordWidget({ formed, isWordShown }: { formed: FormedWord; isWordShown: boolean }) {
  const [motion] = useState(() =>
    moves({
      transform: () => `translateX(${Positioning.getDefaultWidthDim(formed.offset())}px) scale(${formed.scale()})`,
    }),
  );
  const { text, badge } = formed;
  const reason = <p class={css.reason}>{formed.refusal.value?.text}</p>;
  return (
    <div class={isWordShown ? css.place : css.between}>
      <div class={css.word} ref={motion}>
        {!isWordShown && reason}
        {text.value && (
          <b class={css.pill} data-key="formedWord">
            {text}
            {badge.value && <i class={badge.value === '!' ? css.wrong : css.score}>{badge}</i>}
          </b>
        )}
      </div>
      {isWordShown && reason}
    </div>
  );
}
