import { signal } from '@preact/signals';
import { now } from '../../../platform/clock.ts';
import type { FieldsOf, Heard, Said } from '../../../platform/contractTypes.ts';
import { layout, may, optional, type Section, text } from '../../../platform/record.ts';
import * as Util from '../Util/index.ts';
import * as User from './User/index.ts';

const details = layout({
  fbid: may('id', optional(text)),
  name: may('name', optional(text)),
  gender: may('gender', optional(text)),
  email: may('email', optional(text)),
  fbbid: may('token_for_business', optional(text)),
} satisfies FieldsOf<Said<'facebook'>>);

const access = layout({
  fbAccessToken: may('accessToken', optional(text)),
  fbPermissions: may('permissions', optional(text)),
} satisfies FieldsOf<Said<'facebook'>>);

/** Whether the player is logged in. Nothing, until the app has said so: it may not know the network. */
const loginStatus = signal<boolean | undefined>(undefined);

let askAgainAt = 0;
let onLogin: (() => void) | undefined;
/** The servers haven't heard of the login: they want its access token, for which the app is asked first. */
let isUntold = false;

export function init(): void {
  // The game may have ended before they had.
  isUntold = User.isLoggedIn() && !User.isLinked();
  checkIsLoggedIn();
  refreshAccessToken();
}

/** Lets the player log in. The callback hears of success. */
export function login(callback: () => void): void {
  if (Util.isIOS()) return;
  onLogin = callback;
  Util.makeNativeCall('facebook', { a: 'login', p: 'public_profile,email' });
}

/** What is known at once. It is asked anew every half minute. */
export function isLoggedIn(): boolean {
  if (Util.isIOS()) return false;
  if (now() >= askAgainAt) {
    checkIsLoggedIn();
    if (isUntold) refreshAccessToken();
  }
  return loginStatus.peek() === true;
}

/** Whether the player can be offered a login. A view that asks is drawn anew when that changes. */
export function isLoginOffered(): boolean {
  // Asks the app anew.
  isLoggedIn();
  return loginStatus.value === false && !Util.isIOS();
}

async function checkIsLoggedIn(): Promise<void> {
  const answer = await Util.makeNativeCall('facebook', { a: 'isLoggedIn' });
  if (typeof answer !== 'boolean') return;
  loginStatus.value = answer;
  askAgainAt = now() + 30_000;
}

/** The servers have forgotten who has logged in. */
export function tellAgain(): void {
  isUntold = true;
  refreshAccessToken();
}

function refreshAccessToken(): void {
  Util.makeNativeCall('facebook', { a: 'refreshToken' });
}

export function handleNativeCall(message: Heard<'facebook'>): void {
  if (message.type === 'refreshToken') takeAccessToken(message);
  if (message.type !== 'login' || message.success !== 0) return;
  loginStatus.value = true;
  User.learn({ ...details.read(message), ...access.read(message), loginType: '1' });
  isUntold = true;
  refreshAccessToken();
  // Once only: the player may choose another name afterwards.
  const callback = onLogin;
  onLogin = undefined;
  callback?.();
}

function takeAccessToken(message: Section): void {
  User.learn(access.read(message));
  if (isUntold) User.syncToServer(true, 1);
  isUntold = false;
}
