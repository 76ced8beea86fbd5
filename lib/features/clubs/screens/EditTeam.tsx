import * as navigation from '../../../../platform/navigation/index.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import * as form from '../CreateTeam.ts';
import { CreateTeam } from './CreateTeam.tsx';
import { TeamPage } from './TeamPage.tsx';

class EditTeamState extends Owner {
  constructor() {
    super();
    form.fillFromTeam();
    this.own(navigation.onBack(form.leave));
  }
}

/** Where a leader changes what their club says of itself. */
export function EditTeam() {
  useOwned(() => new EditTeamState());
  return (
    <TeamPage title="Edit Club" onBack={form.leave}>
      <CreateTeam isCreate={false} />
    </TeamPage>
  );
}
