// Not built yet.
/** Tells the services that count installs, days and cleared puzzles. */
export async function triggerEvents(_event: string, _value?: number): Promise<void> {}
