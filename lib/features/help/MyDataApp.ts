// Not built yet.
interface MyData {
  isOptedOut: boolean;
  retrievalRequestStatus: string;
  deletionRequestStatus: string;
}

/** What the player has asked for about the own data; absent until loaded. */
export const myData = undefined as MyData | undefined;

export async function init(): Promise<void> {}
export function checkAndtriggerStatusUpdateForDataPrivacyRequests(): void {}

export function shouldAccountLockedBeShown(): boolean {
  return false;
}
