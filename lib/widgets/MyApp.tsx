import { BgWidgetForGame } from './BgWidgetForGame.tsx';
import { QVAppBar } from './QVAppBar.tsx';

/** Shows an app that embeds the game that the way there is open. */
export function MyApp() {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Welcome" />
      <p style={{ margin: 'auto' }}>Hello World</p>
    </BgWidgetForGame>
  );
}
