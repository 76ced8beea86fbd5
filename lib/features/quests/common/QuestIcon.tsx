import { questIcons } from '../../../../vexo/config/VexoAssetManager.ts';
import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import { Picture } from './Picture.tsx';
import css from './QuestIcon.module.css';

interface Props {
  quest: QuestViewData;
  /** What stands there until the icon is on the device. */
  fallback: string | undefined;
  /** The same for the quest's own icon beside a friend. */
  ownFallback?: string;
  class: string;
}

/** What a quest is about. Where a friend does it too, their face is the large one. */
export function QuestIcon({ quest, fallback, ownFallback = fallback, class: name }: Props) {
  const look = quest.socialQuest ? css.face : css.picture;
  return (
    <div class={`${css.icon} ${name}`}>
      <Picture pictures={questIcons} url={quest.getMainIcon()} fallback={fallback} class={look} />
      {quest.canShowAdditionalIcon() && (
        <Picture pictures={questIcons} url={quest.iconUrl} fallback={ownFallback} class={css.small} />
      )}
    </div>
  );
}
