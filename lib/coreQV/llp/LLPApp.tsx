// Not built yet.
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function LLPApp() {
  return <QVAppBar title="Journey" />;
}
