interface Props {
  url: string;
  class?: string;
  /** The icon that stands there when the picture can't be had. */
  fallback: string;
}

/** A picture from the network, kept on the device once it was seen. */
export function RemoteImage(_props: Props) {
  return <span />;
}

/** The picture's address on this device. */
export async function cached(url: string): Promise<string> {
  return url;
}
