import { BgWidgetForGame } from './BgWidgetForGame.tsx';

/** Better than an empty screen, for whoever embeds the game. */
export function UnknownRoute({ route }: { route: string }) {
  return (
    <BgWidgetForGame>
      <p style={{ margin: 'auto' }}>Unknown route: {route}</p>
    </BgWidgetForGame>
  );
}
