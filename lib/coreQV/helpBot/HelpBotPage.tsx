// Not built yet.
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function HelpBotPage() {
  return <QVAppBar title="Contact Us" />;
}
