// Not built yet.

interface Stamp {
  countryCode: string;
  orientation: string;
  /** Gives it its size. */
  class?: string;
}

/** A stamp that the player has won. */
export function CollectedStampUI(_props: Stamp & { trackingParams: Record<string, string>; showNewTag: boolean }) {
  return null;
}

/** The silhouette of the stamp that the player plays for. */
export function CurrentStampUI(_props: Stamp) {
  return null;
}
