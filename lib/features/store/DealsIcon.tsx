// Not built yet.
/** The way to the deal that runs, with the time that is left for it. */
export function DealsIcon(_props: { activeDealType: 'ld' | 'rd' }) {
  return null;
}
