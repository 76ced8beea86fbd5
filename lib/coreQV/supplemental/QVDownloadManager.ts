// Not built yet.
import { readAsset } from '../../../platform/assets.ts';

export interface DownloadConfig {
  /** The version of each file that the app is packaged with. */
  filesToCheck: Record<string, number>;
  validSuccessCallBackFunctions: Record<string, () => unknown>;
  downloadCheckMethods: Record<string, (fileName: string, version: number) => boolean>;
  localFilePath: string;
  miscWebUrl: string;
}

export async function init(_config: DownloadConfig): Promise<void> {}
export async function checkAndDownloadFiles(_collectOnly: boolean): Promise<void> {}
export function setDownloadsMapUndefinedForFile(_fileName: string, _reason: string): void {}

export function versionCheck(_fileName: string, _version: number): boolean {
  return false;
}

export function shouldUseLocalVersionOfFile(_fileName: string) {
  return { useLocalVersionOfFile: true, version: 0 };
}

export function getFileInfo(_fileName: string) {
  return { filePath: '', exists: false, fileUrl: '' };
}

export const miscWebUrl = '';

/**
 * Hands over the text of a file: the newest copy on the device, or the packaged one. A receiver that can't use the text
 * throws.
 */
export async function loadData(_fileName: string, receive: (text: string) => void, assetPath: string): Promise<void> {
  const text = await readAsset(assetPath);
  if (text) receive(text);
}

export function isFileDownloaded(_fileName: string): boolean {
  return false;
}

export async function downloadFile(_url: string, _fileName: string, _type: string, _version: number): Promise<void> {}
