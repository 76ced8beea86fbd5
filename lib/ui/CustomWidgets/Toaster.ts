// Not built yet.
export interface Toast {
  image: string;
  text: string;
}

/** Whether a puzzle screen is there to show a toast, and no toast is moving on it. */
export function isFree(): boolean {
  return false;
}

export function show(_toast: Toast): void {}
