/** At the bottom of the screen, where the game has no place of its own for it. */
export function showToast(_message: string): void {}

export function showToastMiddle(_message: string): void {}

/** Says that the wallet is full. */
export function showToastMiddleShort(): void {}
