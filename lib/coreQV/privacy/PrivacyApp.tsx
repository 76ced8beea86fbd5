// Not built yet.
import { QVAppBar } from '../supplemental/ui/QVAppBar.tsx';

export function PrivacyApp() {
  return <QVAppBar title="Privacy Policy" />;
}
