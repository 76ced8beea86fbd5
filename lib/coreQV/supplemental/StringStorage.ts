import { FileManager } from './FileManager.ts';

/** One file of text, most often JSON. */
export class StringStorage {
  private readonly fileManager: FileManager;

  constructor(name: string) {
    this.fileManager = new FileManager(name);
  }

  fileExists(): boolean {
    return this.fileManager.fileExists();
  }

  readFile(): string {
    return this.fileManager.readAsString();
  }

  writeFile(text: string): void {
    this.fileManager.writeAsString(text);
  }

  getLastModified(): Date | undefined {
    return this.fileManager.getLastModified();
  }
}
