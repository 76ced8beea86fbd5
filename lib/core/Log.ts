/*
 * The console, with levels. Everything that is logged can end up in somebody else's hands: a line names routes, actions
 * and members, but never holds what a message or request says, and no secret, whatever the level.
 */

let isOn = false;

export function init(): void {
  isOn = true;
}

/** What an error may say in a log or a report: the parser's own errors quote the text that could not be parsed. */
export function reasonOf(error: unknown): string {
  return error instanceof SyntaxError ? error.name : String(error);
}

/** For whoever looks for a fault. */
export function d(message: string): void {
  if (isOn) console.log(`DEBUG: ${message} `);
}

/** For what should not have happened. */
export function e(message: string): void {
  if (isOn) console.error(`SEVERE: ${message} `);
}
