// Not built yet.
/** How long the race still goes on, or how it has ended. */
export function IconFooter() {
  return null;
}
