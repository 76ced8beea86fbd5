// Not built yet.

/** Whether the ways to the store lead anywhere. */
export const isBuilt = false as boolean;

export function refreshScreen(): void {}
