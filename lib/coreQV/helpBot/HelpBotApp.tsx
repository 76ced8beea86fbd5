// Not built yet.
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function HelpBotApp() {
  return <QVAppBar title="Contact Us" />;
}
