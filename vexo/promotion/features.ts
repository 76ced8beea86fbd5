// Not built yet.

import type { Section } from '../../platform/record.ts';

/** Hands the game's changes to the promotions that they belong to. */
export function handleSaveRequest(_request: Section): void {}
