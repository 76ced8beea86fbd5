import { signal } from '@preact/signals';
import { ask } from './ask.ts';
import { epoch } from './clock.ts';
import * as files from './files.ts';
import { type Kind, parseJson } from './record.ts';

const DAY = 86_400_000;

/**
 * A record that is edited on a server. The device keeps the last copy, and fetches a newer one when that is a day old. Until
 * there is any, it holds what the app is packaged with.
 */
export class ServedRecord<T> {
  private readonly copy = signal<T | undefined>(undefined);

  /** All of this may only be known when the record is first used. */
  constructor(
    private readonly place: () => { path: string; url: string },
    private readonly kind: Kind<T>,
    private readonly packaged: () => T,
  ) {}

  get value(): T {
    return this.copy.value ?? this.packaged();
  }

  load(): void {
    const { path } = this.place();
    const age = epoch() - (files.lastModified(path)?.getTime() ?? 0);
    if (!this.take(files.readText(path)) || age >= DAY) this.fetch();
  }

  /** What is no such record changes nothing: some networks answer every question with a page of their own. */
  async fetch(): Promise<void> {
    const { path, url } = this.place();
    const text = await (await ask(url))?.text();
    if (text && this.take(text)) files.write(path, text);
  }

  private take(text?: string): boolean {
    try {
      this.copy.value = this.kind.read(parseJson(text));
      return true;
    } catch {
      return false;
    }
  }
}
