// Not built yet.
export function init(): void {}
export async function loadData(): Promise<void> {}
