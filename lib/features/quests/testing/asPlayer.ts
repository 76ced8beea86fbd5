import type { Section } from '../../../../platform/record.ts';
import type { Action } from '../../../../vexo/controllers/QuestController.ts';
import { lookAtQuests } from '../../../../vexo/testing/lookAtQuests.ts';
import type { Game } from '../../../testing/startGame.ts';

type Quests = Pick<Game, 'Vexo' | 'questParams'>;

/** What the player does in the quest centre, as its views tell the package. */
export function tell({ Vexo, questParams }: Quests, action: Action, more: Section = {}): void {
  Vexo.route({ controller: 'quests', action, ...questParams.getBaseParams(true), ...more });
}

/** What they see there, each quest as "status progress/target". */
export const look = (game: Quests) => lookAtQuests((action, more) => tell(game, action, more));
