// Not built yet.
import { QVAppBar } from '../../supplemental/ui/QVAppBar.tsx';

export function LetterHuntApp() {
  return <QVAppBar title="Letter Hunt" />;
}
