/* What signs and encrypts requests: a tenth of the game's script, which no player has to wait for. */

export { seal } from '../../../wire/forms.ts';
export { sign } from '../../../wire/signing.ts';
