/** Days since the player's account was created; 0 for a player without one. */
export function getDOfUser(): number {
  return 0;
}

/** The player's picture in the social network. */
export function getFBImageURL(_userId: string): string {
  return '';
}
