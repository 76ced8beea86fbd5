import * as files from '../../../platform/files.ts';
import * as Analytics from '../tracking/Analytics.ts';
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

  /** A damaged record counts as missing, and is kept aside for somebody who can get out what is still in there. */
  readRecord<T>(kind: { decode(bytes: Uint8Array): T }): T | undefined {
    const bytes = this.readFile();
    if (!bytes) return undefined;
    try {
      return kind.decode(bytes);
    } catch (error) {
      files.setAside(this.path, bytes);
      Analytics.logException(error);
    }
  }

  /** Resolves when the device has kept the record, or rejects. */
  writeFile(bytes: Uint8Array): Promise<void> {
    return files.write(this.path, bytes);
  }
}
