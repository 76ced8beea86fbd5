import { BgWidgetForGame } from './widgets/BgWidgetForGame.tsx';
import { QVAppBar } from './widgets/QVAppBar.tsx';

/** A sign of life for an app that embeds the game. */
export function MyApp() {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Welcome" />
      <p style={{ margin: 'auto' }}>Hello World</p>
    </BgWidgetForGame>
  );
}

/** Better than an empty screen, for whoever embeds the game. */
export function UnknownRoute({ route }: { route: string }) {
  return (
    <BgWidgetForGame>
      <p style={{ margin: 'auto' }}>Unknown route: {route}</p>
    </BgWidgetForGame>
  );
}
