/*
 * What happens in a club is told by messages of its chat that are for the game: "sys:team:jt:…". Their details are fields
 * between slashes, and hold neither these nor colons. Players ask for gifts and give them by five: category, gift, who
 * writes, when the request ends, and then for a request how many gifts, for a gift who gets it.
 */

export interface SystemMessage {
  /** "team" for what happens to the club itself, "gift" for hints that its members give each other. */
  category: string;
  action: string;
  details: string;
}

export function getSystemMessage(category: string, action: string, details: string): string {
  return `sys:${category}:${action}:${details}`;
}

export function isSystemMessage(message: string): boolean {
  return message.startsWith('sys:');
}

/** Nothing, when somebody has written the message. */
export function readSystemMessage(message: string): SystemMessage | undefined {
  const [, category = '', action = '', details] = message.split(':');
  return isSystemMessage(message) && details !== undefined ? { category, action, details } : undefined;
}
