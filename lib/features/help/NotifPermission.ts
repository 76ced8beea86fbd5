// Not built yet.
interface NotifPermissionConfig {
  trackingCB(row: Record<string, string>): void;
  fetchRuntime(): string;
  /** Hears whether the prompt still stands there. */
  statusCB(isShown: boolean): void;
}

export const isEligibleForNotifPermission = false as boolean;

export function init(_config: NotifPermissionConfig): void {}
export function saveData(): void {}
export function updateDataOnDayChange(): void {}
export async function updateIsEligibleForNotifPermission(): Promise<void> {}
export async function checkAndShowNativeNotifPopup(): Promise<void> {}

/** Whether the prompt may show now. */
export async function elgbForNotifPerm(): Promise<boolean> {
  return false;
}

export async function areNotificationsEnabled(): Promise<boolean> {
  return false;
}
