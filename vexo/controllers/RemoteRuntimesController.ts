import { type Section, section } from '../../platform/record.ts';

/* Runtime values that the game, or the app around it, decides itself. */

let runtimes: Section = {};

export function routeRequests(message: Section): void {
  if (message.action === 'update' && 'runtimes' in message) runtimes = section.read(message.runtimes);
}

/** Empty where there is none. */
export function getRuntime(name: string): string {
  const value = Object.hasOwn(runtimes, name) ? runtimes[name] : undefined;
  return typeof value === 'string' || typeof value === 'number' ? `${value}` : '';
}
