export function handleNativeCall(_message: Record<string, unknown>): void {}
