import { paying } from '../../../../vexo/centre/QuestCentre.ts';
import * as Quests from '../../../../vexo/quests/Quests/index.ts';
import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import css from './RewardButton.module.css';

/** What a reward button is painted with. Without a picture, it is an outline; its radius is a part of a quest's height. */
export function Face({ src, radius }: { src: string | undefined; radius: number }) {
  if (src) return <img class={css.face} src={src} alt="" />;
  return <span class={css.outline} style={{ borderRadius: `calc(${radius} * var(--qh))` }} />;
}

/** How many quests of the bucket can be claimed. */
export function Completes({ bucketId }: { bucketId: number }) {
  const count = Quests.getQuestCompletesInBucket(bucketId);
  return count > 0 ? <span class={css.count}>{count}</span> : null;
}

/** Whether its quest waits for the player, or for the servers after a tap. One that has paid leaves as it is. */
export function getState(quest: QuestViewData): string {
  const isReady = quest.getButtonType() === 'ready';
  if (paying.value.includes(quest) || (isReady && Quests.isClaimed(quest))) return css.tapped;
  return isReady ? css.waiting : '';
}

/** In the button's place once a daily quest is claimed. */
export function Tick({ src, isNew, isLarge }: { src: string | undefined; isNew: boolean; isLarge?: boolean }) {
  return <img class={`${css.tick} ${isLarge ? css.large : ''} ${isNew ? css.stamped : ''}`} src={src} alt="Done" />;
}
