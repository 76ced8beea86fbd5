/** What the features need from the top floor. */
interface Above {
  /** All is loaded, and the loading bar runs to its end. */
  finishLoadingScreen(whenFull: Promise<void>): void;
  /** The first screen stands: what can be opened from there is loaded. */
  loadLateFeatures(): void;
  /** The puzzle is solved: everything that counts hears of it. */
  completePuzzle(): void;
  /** Where midnight has passed, leads to the landing page. Answers whether it did. */
  beginNextDay(): boolean;
}

export let above: Above;

export function handOver(given: Above): void {
  above = given;
}
