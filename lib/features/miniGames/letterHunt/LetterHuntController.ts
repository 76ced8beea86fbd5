// Not built yet.
export function handleTick(): void {}
