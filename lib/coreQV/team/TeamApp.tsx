// Not built yet.
import { BgWidgetForGame } from '../supplemental/ui/BgWidgetForGame.tsx';
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function TeamApp() {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Club" />
    </BgWidgetForGame>
  );
}
