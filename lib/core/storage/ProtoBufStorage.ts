import * as files from '../../../platform/files.ts';
import { pathOf } from './FileManager.ts';

/** One file that holds a protobuf record. */
export class ProtoBufStorage {
  private readonly path: string;

  constructor(name: string) {
    this.path = pathOf(name);
  }

  fileExists(): boolean {
    return files.exists(this.path);
  }

  readFile(): Uint8Array<ArrayBuffer> | undefined {
    return files.readBytes(this.path);
  }

  /** Resolves when the device has kept the record, or rejects. */
  writeFile(bytes: Uint8Array): Promise<void> {
    return files.write(this.path, bytes);
  }
}
