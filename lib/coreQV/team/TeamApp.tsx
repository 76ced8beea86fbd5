// Not built yet.
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function TeamApp() {
  return <QVAppBar title="Club" />;
}
