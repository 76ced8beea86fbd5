// Not built yet.
import { BgWidgetForGame } from '../supplemental/ui/BgWidgetForGame.tsx';
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function HelpBotPage() {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Contact Us" />
    </BgWidgetForGame>
  );
}
