// Not built yet.
import { BgWidgetForGame } from '../../supplemental/ui/BgWidgetForGame.tsx';
import { QVAppBar } from '../../supplemental/ui/QVAppBar.tsx';

export function LetterHuntApp() {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Letter Hunt" />
    </BgWidgetForGame>
  );
}
