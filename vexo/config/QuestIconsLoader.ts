import { questIcons } from './VexoAssetManager.ts';

export function downloadIcon(url: string): Promise<void> {
  return questIcons.addAsset(url);
}

/** The icon's address on this device. */
export function getIcon(url: string): string | undefined {
  return questIcons.getAsset(url);
}
