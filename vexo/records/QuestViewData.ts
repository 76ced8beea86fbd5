import * as Quests from '../quests/Quests/index.ts';
import type { QuestConfig } from './QuestConfig.ts';

/** A quest as the quest centre shows it: made anew for each list, and never saved. */
export class QuestViewData {
  /** As in `QuestProgressData`. */
  status = 0;
  curProgress = 0;
  reqProgress = 0;
  /** In seconds; below 1, there is none. */
  timeLimit = 0;
  /** For a quest in a time, the second is when it began. */
  params: unknown[] = [];
  iconUrl: string;
  /** A friend plays it, too. */
  socialQuest = false;
  socialDescription: string;
  socialIcon: string;
  /** It has just taken another's place in the list. */
  replace = false;

  constructor(readonly config: QuestConfig) {
    this.iconUrl = Quests.getQuestIcon(config);
    this.socialDescription = config.description;
    this.socialIcon = this.iconUrl;
  }
}
