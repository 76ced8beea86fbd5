/** Of letters on their board. */
export function inkOf(opacity = 1): string {
  return `rgba(29, 36, 51, ${opacity})`;
}

/** Of a letter that is taken away or faded. */
export function shadeOf(opacity?: number): string | undefined {
  return opacity === undefined ? undefined : `rgba(0, 0, 0, ${opacity})`;
}
