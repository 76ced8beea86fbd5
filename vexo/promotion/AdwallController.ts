// Not built yet.

import type { Section } from '../../platform/record.ts';

/** The quests start it, with the same message. */
export function initialize(_message: Section): void {}
export function routeRequests(_message: Section): void {}
