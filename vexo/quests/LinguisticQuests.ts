// Not built yet.
export function initialize(): void {}
export function isLinguisticConfigReady(): boolean {
  return true;
}
export async function loadAndFetchQuestConfigs(): Promise<void> {}
