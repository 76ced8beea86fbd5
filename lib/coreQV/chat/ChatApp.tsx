// Not built yet.
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function ChatApp() {
  return <QVAppBar title="Chat" />;
}
