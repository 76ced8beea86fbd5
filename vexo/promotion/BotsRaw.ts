// Not built yet.
export function loadBotsData(_bots: unknown[]): void {}
