// Not built yet.
interface Options {
  /** The meter has just become full. */
  isAutoOpened: boolean;
  /** The coins of the full meter have arrived. */
  onClaimed(): void;
}

export function show(_options: Options): void {}
