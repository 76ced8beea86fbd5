// Not built yet.
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function HelpCenterHome() {
  return <QVAppBar title="Help Center" />;
}
