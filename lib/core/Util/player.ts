import * as User from '../identity/User/index.ts';
import * as Settings from '../Settings.ts';
import { daysBetween, getCurrentTime } from './time.ts';

/** How many days ago the player's account was created; 0 for a player without one. */
export function getDOfUser(): number {
  const created = User.getCreated();
  return created ? daysBetween(new Date(Number(created) * 1000), getCurrentTime()) : 0;
}

/** The player's picture in the social network. */
export function getFBImageURL(userId: string): string {
  return `${Settings.get().socialUrl}/${encodeURIComponent(userId)}/picture?type=large`;
}
