interface Props {
  /** The game's background is that of the new country from now on. */
  countryBgUpdateCallback: () => void;
}

/** The way into the next country. Lies over the outro for four seconds. */
export function CountryCompleteScreen(_props: Props) {
  return null;
}
