import { QVAppBar } from './QVAppBar.tsx';

/** Shows an app that embeds the game that the way there is open. */
export function MyApp() {
  return (
    <>
      <QVAppBar title="Welcome" />
      <p style={{ textAlign: 'center' }}>Hello World</p>
    </>
  );
}
