// Not built yet.
export async function init(): Promise<void> {}

export function getTotalWords(): number {
  return 0;
}
