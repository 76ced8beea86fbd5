// Not built yet.
interface MyData {
  isOptedOut: boolean;
  retrievalRequestStatus: string;
  deletionRequestStatus: string;
}

/** What players have asked for about their own data; absent until loaded. */
export const myData = undefined as MyData | undefined;

export async function init(): Promise<void> {}
export function checkAndtriggerStatusUpdateForDataPrivacyRequests(): void {}

export function sendDataPrivacyRequest(_action: string, _requestType: string): void {}

export function shouldCancelDeletionOptionBeShown(): boolean {
  return false;
}

export function shouldAccountLockedBeShown(): boolean {
  return false;
}
