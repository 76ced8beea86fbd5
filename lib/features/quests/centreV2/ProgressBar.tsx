import { signal } from '@preact/signals';
import { useLayoutEffect } from 'preact/hooks';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import type { QuestListUIData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import css from './ProgressBar.module.css';

/** In milliseconds. The bar grows, and then the number changes. */
const GROWTH = 400;

class BarState extends Owner {
  readonly text;

  constructor(text: string) {
    super();
    this.text = signal(text);
  }

  readonly follow = (text: string) => {
    if (text === this.text.peek()) return;
    return this.after(GROWTH, () => {
      this.text.value = text;
    });
  };
}

/** How far the player is with a quest. The servers choose one of two: the number stands beside the bar, or on it. */
export function ProgressBar({ quest, look }: { quest: QuestViewData; look: QuestListUIData }) {
  const required = quest.reqProgress;
  const current = quest.getShownProgress();
  // Where nothing is asked for, all of it is done.
  const part = required > 0 ? Math.floor((current * 100) / required) : 100;
  const state = useOwned(() => new BarState(`${current}/${required}`));
  useLayoutEffect(() => state.follow(`${current}/${required}`), [current, required]);
  const text = state.text.value;
  const isOnBar = look.progressBarLayout === 1;
  const styles = {
    '--from': UiKit.fromArray(look.progressBarFillColorStart),
    '--to': UiKit.fromArray(look.progressBarFillColorEnd),
    '--border': UiKit.fromArray(look.progressBarBorderColor),
    color: UiKit.fromArray(look.progressBarValueTextColor),
  };
  return (
    <div class={isOnBar ? css.around : css.beside} style={styles}>
      <div class={css.bar} style={{ background: UiKit.fromArray(look.progressBarEmptyColor) }}>
        <i class={css.fill} style={{ width: `${part}%`, transitionDuration: `${GROWTH}ms` }} />
      </div>
      <b class={css.number}>{isOnBar || text.length <= 8 ? text : text.replace('/', '/\n')}</b>
    </div>
  );
}
