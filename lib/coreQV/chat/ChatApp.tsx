// Not built yet.
import { BgWidgetForGame } from '../supplemental/ui/BgWidgetForGame.tsx';
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function ChatApp() {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Chat" />
    </BgWidgetForGame>
  );
}
