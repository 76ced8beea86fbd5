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

  /** Another club has just gone: a second tap was meant for that, too. */
  private isBack = false;

  /** From another club to where it was found; from the own one out of the clubs. */
  readonly goBack = (): void => {
    if (this.isBack) return;
    if (!TeamInfo.visitedTeam.peek()) TeamApp.close();
    else if (!TeamController.isUserInTeam()) navigation.pop();
    else {
      TeamInfo.showMyTeam(TeamInfo.tabs.search);
      this.isBack = true;
      this.after(500, () => {
        this.isBack = false;
      });
    }
  };
}
