import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as TeamApp from '../TeamApp.ts';
import * as TeamController from '../TeamController/index.ts';
import * as TeamInfo from '../TeamInfo.ts';

export class TeamInfoState extends Owner {
  constructor() {
    super();
    this.own(navigation.onBack(this.goBack));
  }

  /** From another club to where it was found; from the own one out of the clubs. */
  readonly goBack = (): void => {
    if (!TeamInfo.visitedTeam.peek()) TeamApp.close();
    else if (TeamController.isUserInTeam()) TeamInfo.showMyTeam(3);
    else navigation.pop();
  };
}
