import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';

/** What a quest asks for. `--size` is that of its letters, by which long texts find room, too. */
export function QuestText({ quest, class: name }: { quest: QuestViewData; class: string }) {
  const text = quest.getQuestDescription();
  return (
    <p class={name} style={{ '--size': text.length > 48 ? 17 : text.length > 40 ? 18 : 19 }}>
      {text}
    </p>
  );
}
