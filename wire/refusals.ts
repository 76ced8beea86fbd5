/* Why servers refuse a request, by the value "e" in their answer. */

/** They can't add the changes to what they know: the game is to send everything. */
export const NEEDS_ALL = '1015';
/** They know no such account: its player has had it deleted, or their records are new. */
export const NO_ACCOUNT = '1016';
