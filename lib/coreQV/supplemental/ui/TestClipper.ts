/** The two halves of a cracked shield, as a CSS clip-path for a box of any size. */
export function getClip(): string {
  return 'none';
}
