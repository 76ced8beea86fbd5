// Not built yet.
/** The outro plays on the solved puzzle. */
export function isOutroShown(): boolean {
  return false;
}
