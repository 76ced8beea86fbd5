import { BgWidgetForGame } from './BgWidgetForGame.tsx';
import { QVAppBar } from './QVAppBar.tsx';

/** A sign of life for an app that embeds the game. */
export function MyApp() {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Welcome" />
      <p style={{ margin: 'auto' }}>Hello World</p>
    </BgWidgetForGame>
  );
}
