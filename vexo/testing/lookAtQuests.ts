import type { Section } from '../../platform/record.ts';
import type { Action } from '../controllers/QuestController.ts';

/** The quests that the player sees, each as "status progress/target". `tell` hands a message to the package. */
export function lookAtQuests(tell: (action: Action, more: Section) => unknown): Record<string, string> {
  let seen: Section[] = [];
  const callback = ({ condensedQuestsViewData }: Section) => {
    seen = JSON.parse(`${condensedQuestsViewData}`);
  };
  tell('getCondensedQuestsViewData', { callback: { callback } });
  return Object.fromEntries(
    seen.map(({ questId, status, curProgress, reqProgress }) => [questId, `${status} ${curProgress}/${reqProgress}`]),
  );
}
