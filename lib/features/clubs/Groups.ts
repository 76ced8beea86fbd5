import { signal } from '@preact/signals';

/** Who is online, by group. */
const onlineUsers = signal<ReadonlyMap<string, ReadonlySet<string>>>(new Map());

/** "room@service/player": what follows the slash is the sender's id. */
export function getUserIdFromJid(address: string): string {
  return address.split('/')[1] ?? address;
}

/** Somebody has come into the group, or has left it. */
export function handlePresence(address: string, isAvailable: boolean, groupId: string): void {
  const users = new Set(onlineUsers.peek().get(groupId));
  const id = getUserIdFromJid(address);
  if (isAvailable) users.add(id);
  else users.delete(id);
  onlineUsers.value = new Map(onlineUsers.peek()).set(groupId, users);
}

export function getOnlineUsers(groupId: string): ReadonlySet<string> | undefined {
  return onlineUsers.value.get(groupId);
}

/** The player has left the chat, and hears no more of anybody. */
export function forgetPresence(): void {
  onlineUsers.value = new Map();
}
