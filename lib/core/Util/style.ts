/**
 * A colour for a stylesheet from a code that servers and configurations send: "rrggbb", or "aarrggbb" with its opacity
 * first; a "#" may lead. What is no such code is black.
 */
export function getColorForHexCode(code: string): string {
  const digits = code.replace(/^#/, '').toLowerCase();
  if (!/^([0-9a-f]{2})?[0-9a-f]{6}$/.test(digits)) return '#000000';
  return digits.length === 6 ? `#${digits}` : `#${digits.slice(2)}${digits.slice(0, 2)}`;
}
