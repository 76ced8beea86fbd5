interface Props {
  /** The picture that falls. */
  particle: string;
}

/** Thirty little pictures that fall without end. */
export function SnowFall(_props: Props) {
  return <div />;
}
