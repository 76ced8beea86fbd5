// Not built yet.

interface Props {
  countryCode: string;
  /** The player is led to the collection, with no other way on. */
  shouldForceRedirectionToCollections: boolean;
  bannerGradientColors: readonly [string, string];
  callbackOnContinue: () => void;
  callbackOnRedirection: () => void;
}

/** Celebrates a set of stamps that the outro's country has completed. */
export function SetCompletionScreen(_props: Props) {
  return null;
}
