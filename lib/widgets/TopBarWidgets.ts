export type TopBarButton = 'back' | 'settings' | 'store';

/** What the screens have along their upper edges, in the same places. */
const buttons: Readonly<Record<string, readonly TopBarButton[]>> = {
  '/HomeScreen': ['settings'],
  '/LandingPageRevamp': ['back', 'settings', 'store'],
  '/CollectionScreen': ['back', 'settings', 'store'],
  '/DailyPuzzleLandingScreen': ['back', 'settings', 'store'],
  '/GameScreen': ['back', 'store'],
};

/** While one screen gives way to another, what both have stays, and the rest fades. */
export function hasButton(screen: string, button: TopBarButton): boolean {
  return buttons[screen]?.includes(button) ?? false;
}
