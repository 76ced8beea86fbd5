// Not built yet.
export async function init(): Promise<void> {}
