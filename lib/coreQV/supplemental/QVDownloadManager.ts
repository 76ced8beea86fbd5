// Not built yet.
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
