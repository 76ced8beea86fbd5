// Not built yet.
import { BgWidgetForGame } from '../supplemental/ui/BgWidgetForGame.tsx';
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function LLPApp() {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Journey" />
    </BgWidgetForGame>
  );
}
