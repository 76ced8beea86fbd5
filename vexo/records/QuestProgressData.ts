import { anything, int, type Kind, layout, listOf, may, type Of, text } from '../../platform/record.ts';
import { safeInt } from '../VexoUtils/values.ts';

/** Merged records hold their numbers as texts. */
const lenient: Kind<number> = { ...int, read: (value) => safeInt(value) };

/** How far the player is with a quest. */
export const QuestProgressData = layout({
  questId: may('id', text),
  /** One of `QuestStatus.ts`. */
  status: may('status', lenient),
  /** What they mean depends on the way of counting. */
  params: may('params', listOf(anything)),
});
export type QuestProgressData = Of<typeof QuestProgressData>;

export const QuestLocalProgressData = layout({
  /** When milestones were last looked for. */
  previousProgress: may('prevProgress', int),
});
export type QuestLocalProgressData = Of<typeof QuestLocalProgressData>;
