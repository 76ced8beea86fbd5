// Not built yet.
interface Options {
  /** How much lower than usual it stands, in pixels. */
  yOffset?: number;
  /** For what stands between two "^" in the text. */
  mainWordHighlightColor?: string;
}

export function showToaster(_text: string, _options: Options = {}): void {}
export function handleRouteChange(): void {}
