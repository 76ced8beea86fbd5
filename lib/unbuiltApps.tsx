// Not built yet.
import { BgWidgetForGame } from './widgets/BgWidgetForGame.tsx';
import { QVAppBar } from './widgets/QVAppBar.tsx';

/** So far each of them has a title and a way back. */
function titled(title: string) {
  return () => (
    <BgWidgetForGame>
      <QVAppBar title={title} />
      <p style={{ margin: '40% 10%', color: '#777', textAlign: 'center' }}>There is nothing here yet.</p>
    </BgWidgetForGame>
  );
}

export const GDPRConsent = titled('Privacy Policy');
export const HelpBotApp = titled('Contact Us');
export const HelpBotPage = titled('Contact Us');
export const HelpCenterApp = titled('Help Center');
export const HelpCenterHome = titled('Help Center');
export const HelpCenterSuggestionApp = titled('Help Center');
export const PrivacyApp = titled('Privacy Policy');
