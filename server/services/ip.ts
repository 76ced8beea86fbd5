/** Where the player is, and which privacy law holds there. */
export function privacy() {
  return { p: 'ccpa', v: '1', country: 'us' };
}
