import type { FieldsOf, Heard, Said } from '../../../platform/contractTypes.ts';
import { layout, may, optional, text } from '../../../platform/record.ts';
import * as User from './User/index.ts';

const details = layout({
  appleUserId: may('appleid', optional(text)),
  name: may('fullName', optional(text)),
  email: may('emailID', optional(text)),
} satisfies FieldsOf<Said<'qvlogin'>>);

/** Tells the servers again of a login that they hadn't heard of when the game ended. */
export function init(): void {
  if (User.isLoggedInWithApple() && !User.isLinked()) User.syncToServer(true, 2);
}

/** The player has signed in with Apple, which the app around the game offers. */
export function handleNativeCall(message: Heard<'qvlogin'>): void {
  if (message.type !== 'apple') return;
  User.learn({ ...details.read(message), loginType: '3' });
  User.syncToServer(true, 2);
}
