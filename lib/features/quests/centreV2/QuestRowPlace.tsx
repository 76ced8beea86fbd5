import { useMemo } from 'preact/hooks';
import { cubic, easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { clamp } from '../../../../platform/motion/tweens.ts';
import type { QuestRow } from '../../../../vexo/centre/QuestRow.ts';
import type { QuestCenterSectionUIData, QuestListUIData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import { Guarded } from './Guarded.tsx';
import css from './QuestRowPlace.module.css';
import { QuestRowWidget } from './QuestRowWidget.tsx';

interface Props {
  row: QuestRow;
  section: QuestCenterSectionUIData;
  look: QuestListUIData;
}

const easeInOutCubic = cubic(0.645, 0.045, 0.355, 1);

/** Where a bucket's quests stand: the next one pushes the one before out, and after the last one the place closes. */
export function QuestRowPlace({ row, section, look }: Props) {
  const motion = useMemo(() => motionOf(row), [row]);
  const quest = row.quest.value;
  const former = row.former.value;
  const widgetOf = (shown: typeof quest) => (
    <Guarded name="quest_row_widget_v2">
      <QuestRowWidget quest={shown} section={section} look={look} />
    </Guarded>
  );
  return (
    <div class={css.place} ref={motion.place}>
      <div key={quest.config.questId} ref={motion.coming}>
        {widgetOf(quest)}
      </div>
      {former && (
        <div key={former.config.questId} class={css.going} ref={motion.going} inert>
          {widgetOf(former)}
        </div>
      )}
    </div>
  );
}

function motionOf({ change, presence }: QuestRow) {
  const changed = () => 100 * easeInOutCubic(change.value);
  return {
    coming: moves({ transform: () => (change.value < 1 ? `translateX(${100 - changed()}%)` : '') }),
    going: moves({ transform: () => `translateX(${-changed()}%)` }),
    // It leaves first, and then the rows below it move up.
    place: moves({
      transform: () =>
        presence.value < 1 ? `translateX(${100 * easeInOut(clamp(2 * presence.value - 1)) - 100}%)` : '',
      draw(element) {
        element.style.setProperty('--open', `${easeInOut(clamp(2 * presence.value))}`);
      },
    }),
  };
}
