// Not built yet.
import { BgWidgetForGame } from '../supplemental/ui/BgWidgetForGame.tsx';
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function PrivacyApp() {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Privacy Policy" />
    </BgWidgetForGame>
  );
}
