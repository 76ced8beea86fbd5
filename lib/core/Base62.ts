const DIGITS = '0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ';

/** The short form of a whole number, as in tracking ids. */
export function fromBase10(n: number): string {
  const digit = DIGITS.charAt(n % 62);
  return n < 62 ? digit : fromBase10(Math.floor(n / 62)) + digit;
}
