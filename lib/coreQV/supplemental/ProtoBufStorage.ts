import { FileManager } from './FileManager.ts';

/** One file that holds a protobuf record. */
export class ProtoBufStorage {
  private readonly fileManager: FileManager;

  constructor(name: string) {
    this.fileManager = new FileManager(name);
  }

  fileExists(): boolean {
    return this.fileManager.fileExists();
  }

  readFile(): Uint8Array<ArrayBuffer> | undefined {
    return this.fileManager.readAsBytes();
  }

  writeFile(bytes: Uint8Array): void {
    this.fileManager.writeAsBytes(bytes);
  }
}
