// Not built yet.
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function HelpCenterApp() {
  return <QVAppBar title="Help Center" />;
}
