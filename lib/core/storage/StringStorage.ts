import * as files from '../../../platform/files.ts';
import { pathOf } from './FileManager.ts';

/** One file of text, most often JSON. What is missing reads as empty. */
export class StringStorage {
  private readonly path: string;

  constructor(name: string) {
    this.path = pathOf(name);
  }

  fileExists(): boolean {
    return files.exists(this.path);
  }

  readFile(): string {
    return files.readText(this.path) ?? '';
  }

  /** Resolves when the device has kept the text, or rejects. */
  writeFile(text: string): Promise<void> {
    return files.write(this.path, text);
  }

  getLastModified(): Date | undefined {
    return files.lastModified(this.path);
  }
}
