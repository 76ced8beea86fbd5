/** Where a file of the game lies. Names without a folder share one prefix, so that they can't meet files of others. */
export function pathOf(name: string): string {
  return name.includes('/') ? name : `/flutter-${name}`;
}
