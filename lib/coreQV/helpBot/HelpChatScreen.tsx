// Not built yet.
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function HelpChatScreen() {
  return <QVAppBar title="Contact Us" />;
}
