// Not built yet.
import { BgWidgetForGame } from '../supplemental/ui/BgWidgetForGame.tsx';
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function HelpCenterSuggestionApp() {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Help Center" />
    </BgWidgetForGame>
  );
}
