/** Where a file of the package lies. The app around the game and the maker's other games know some of them by name. */
export function pathOf(name: string): string {
  return `/flutter-${name}`;
}
