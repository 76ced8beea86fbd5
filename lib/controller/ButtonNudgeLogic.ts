// Not built yet.
export type NudgedButton = 'QC' | 'W2E' | 'DC';

export function init(): void {}
export function updateW2eTimer(): void {}
export function sendButtonNudgeTracking(): void {}
export function sendButtonNudgeRuntimeTracking(_button: NudgedButton): void {}

export function checkAndShowButtonNudge(_button: NudgedButton): boolean {
  return false;
}
