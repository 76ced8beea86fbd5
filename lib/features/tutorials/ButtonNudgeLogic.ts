// Not built yet.

/** A glow, or else a ring around the button. */
export const isGlow = true as boolean;
/** Whether it moves. */
export const isAnimated = true as boolean;

export function init(): void {}
export function updateW2eTimer(): void {}
export function sendButtonNudgeTracking(): void {}
export function sendButtonNudgeRuntimeTracking(_button: string): void {}

export function checkAndShowButtonNudge(_button: string): boolean {
  return false;
}
