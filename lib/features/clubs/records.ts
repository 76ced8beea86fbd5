import { ProtoBufStorage } from '../../core/storage/ProtoBufStorage.ts';
import * as Analytics from '../../core/tracking/Analytics.ts';

/* Each part of the clubs keeps one record, in a file of its own. */

/** What has changed since the last write, by file. */
const changed = new Map<string, () => Uint8Array>();

/**
 * Writes the file once, when the running step has ended: a chat may bring hundreds of messages at a time. What was changed
 * last is written last. So the chat has a message only when what has come of it is kept.
 */
export function writeRecord<T>(file: string, kind: { encode(record: T): Uint8Array }, record: T): void {
  if (changed.size === 0) queueMicrotask(writeChanged);
  changed.delete(file);
  changed.set(file, () => kind.encode(record));
}

/** On a full device the clubs go on, and the next change tries again. */
function writeChanged(): void {
  for (const [file, encode] of changed) new ProtoBufStorage(file).writeFile(encode()).catch(Analytics.logException);
  changed.clear();
}
