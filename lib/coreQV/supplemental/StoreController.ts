// Not built yet.

/** Takes a whole message as JSON. */
export function handleNativeCall(_message: string): void {}
