// Not built yet.
export async function init(): Promise<void> {}
export function checkAndConsumePendingPurchases(): void {}
export function adjustPurchaseVerificationCallback(_status: string): void {}
