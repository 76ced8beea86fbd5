/* What signs and encrypts requests: a tenth of the game's script, which no player has to wait for. */

export { decrypt } from '../../../wire/encryption.ts';
export { sealedForm } from '../../../wire/forms.ts';
export { sign } from '../../../wire/signing.ts';
