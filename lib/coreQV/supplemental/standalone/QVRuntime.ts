// Not built yet.
/** Whether the servers have ever told the values. */
export const localDataAvailable = false as boolean;

export async function init(_config: { shouldEnableClientLevelRuntimes: boolean }): Promise<void> {}
export async function load(): Promise<void> {}

/** A value by its name, as the servers have set it. */
export function getRawRuntime(_name: string): string | undefined {
  return undefined;
}

export function fetchFromServer(): void {}
