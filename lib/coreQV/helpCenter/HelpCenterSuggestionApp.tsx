// Not built yet.
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function HelpCenterSuggestionApp() {
  return <QVAppBar title="Help Center" />;
}
