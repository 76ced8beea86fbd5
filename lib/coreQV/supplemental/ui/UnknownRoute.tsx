/** Better than an empty screen, for whoever embeds the game. */
export function UnknownRoute({ route }: { route: string }) {
  return <p style={{ margin: 'auto' }}>Unknown route: {route}</p>;
}
