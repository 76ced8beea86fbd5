// Not built yet.
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function GDPRConsent() {
  return <QVAppBar title="Privacy Policy" />;
}
