// Not built yet.
export function init(): void {}
/** Takes a whole message as JSON. */
export function route(_message: string): void {}
export function setChannels(): void {}
