// Not built yet.

import type { Section } from '../../platform/record.ts';

/** Takes the four maps of a message: "gameProgress", "questUnlockState", "questDescOverrides", "questRewardOverrides". */
export function initialize(_message: Section): void {}
export function acknowledgeProgressReset(): void {}
