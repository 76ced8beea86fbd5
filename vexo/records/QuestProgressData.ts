import { reasonOf } from '../../platform/reasonOf.ts';
import { anything, int, type Kind, layout, listOf, may, type Of, orText, real, text } from '../../platform/record.ts';

/** How far the player is with a quest. It says something only as a whole: without its beginning, it would look finished. */
const recordWith = (param: Kind<unknown>) => {
  const record = layout({
    questId: may('id', text),
    /** One of `QuestStatus.ts`. Merged records hold it as a text. */
    status: may('status', orText(int)),
    /** What they mean depends on the way of counting. */
    params: may('params', listOf(param)),
  });
  const read: typeof record.read = (value) => {
    try {
      return record.read(value);
    } catch (error) {
      throw new TypeError(reasonOf(error));
    }
  };
  return { ...record, read };
};

export const QuestProgressData = recordWith(orText(real));
export type QuestProgressData = Of<typeof QuestProgressData>;

/** The same for a quest that leads to another game: it may hold where that is in the store. */
export const CrossGameProgressData = recordWith(anything);

export const QuestLocalProgressData = layout({
  /** When milestones were last looked for. */
  previousProgress: may('prevProgress', int),
});
export type QuestLocalProgressData = Of<typeof QuestLocalProgressData>;
