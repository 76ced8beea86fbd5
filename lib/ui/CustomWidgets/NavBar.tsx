import type { ViewKey } from '../../../platform/ViewKey.ts';

interface Props {
  /** The tab of the screen that it stands on: 0 the daily challenge, 1 home, 2 the collection. */
  selectedIndex: 0 | 1 | 2;
  /** Where the tabs' icons stand: for tutorials that point at them. */
  dailyLandingButtonKey?: ViewKey;
  homeButtonKey?: ViewKey;
  collectionButtonKey?: ViewKey;
  /** Called when the player leaves for another tab. */
  onLeave?: () => void;
}

/** The three tabs at the lower edge of the screens that the player comes back to. */
export function NavBar(_props: Props) {
  return null;
}
