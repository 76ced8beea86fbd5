import * as files from '../../../platform/files.ts';

/** One of the game's files. What is missing or unreadable reads as empty; a write replaces the file or throws. */
export class FileManager {
  /** Names without a folder share one prefix, so that they can't meet files of others. */
  readonly fileName: string;

  constructor(name: string) {
    this.fileName = name.includes('/') ? name : `/flutter-${name}`;
  }

  fileExists(): boolean {
    return files.exists(this.fileName);
  }

  readAsString(): string {
    return files.readText(this.fileName) ?? '';
  }

  readAsBytes(): Uint8Array<ArrayBuffer> | undefined {
    return files.readBytes(this.fileName);
  }

  writeAsString(text: string): void {
    files.write(this.fileName, text);
  }

  writeAsBytes(bytes: Uint8Array): void {
    files.write(this.fileName, bytes);
  }

  getLastModified(): Date | undefined {
    return files.lastModified(this.fileName);
  }
}
