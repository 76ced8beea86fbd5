import * as files from '../../../platform/files.ts';
import { pathOf } from './FileManager.ts';

/** One file of text, most often JSON. What is missing reads as empty; a write replaces the file or throws. */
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

  writeFile(text: string): void {
    files.write(this.path, text);
  }

  getLastModified(): Date | undefined {
    return files.lastModified(this.path);
  }
}
