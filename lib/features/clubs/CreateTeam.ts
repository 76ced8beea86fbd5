// Not built yet.
/** Empties the form for a new club. */
export function resetCreateTeamInfo(): void {}
