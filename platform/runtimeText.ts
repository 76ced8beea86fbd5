import { isMap, parseJson } from './record.ts';

/*
 * The servers tune features by short texts: fields between colons, each with separators of its own. Where players of some
 * variants have settings of their own, the text has an entry for them between "##", which begins with these variants.
 */

type Reader<T> = (field: string) => T;
/** In the order of the fields. */
type Readers<T> = { [Name in keyof T]: Reader<T[Name]> };

/** Takes over what the text says. A text that is too short says nothing; a damaged field ends it. */
export function readText<T extends object>(
  settings: T,
  readers: Readers<Partial<T>>,
  text: string,
  least: number,
): void {
  const fields = text.split(':');
  if (fields.length >= least) take(settings, readers, fields);
}

/** Takes over the first whole entry for the variant, and tells whether there is any. One that is too short ends the text. */
export function readEntry<T extends object>(
  settings: T,
  readers: Readers<Partial<T>>,
  text: string,
  variant: number,
  least: number,
): boolean {
  let isThere = false;
  for (const entry of text.split('##')) {
    const [variants = '', ...fields] = entry.split(':');
    if (1 + fields.length < least) break;
    if (!variants.split('_').includes(`${variant}`)) continue;
    isThere = true;
    if (take(settings, readers, fields)) break;
  }
  return isThere;
}

/** The entries for the control group and those for the variants, as JSON holds both under names that begin alike. */
export function entriesIn(json: string, name: string): string[] {
  const texts = parseJson(json);
  if (!isMap(texts)) return [];
  return [texts[`${name}_control`], texts[`${name}_var`]].filter((entries) => typeof entries === 'string');
}

function take<T extends object>(settings: T, readers: Readers<Partial<T>>, fields: string[]): boolean {
  const table = Object.entries(readers) as [keyof T, Reader<T[keyof T]>][];
  try {
    for (const [i, [name, read]] of table.entries()) settings[name] = read(fields[i] ?? '');
    return true;
  } catch (error) {
    console.warn('A runtime text is damaged:', error);
    return false;
  }
}

export function whole(field: string): number {
  if (!/^-?\d+$/.test(field)) throw new TypeError(`"${field}" is not a whole number`);
  return Number(field);
}

export function decimal(field: string): number {
  if (!field.trim() || !Number.isFinite(Number(field))) throw new TypeError(`"${field}" is not a number`);
  return Number(field);
}

export function list<T>(separator: string, read: Reader<T>): Reader<T[]> {
  return (field) => field.split(separator).map(read);
}

/** "0^30&16^75" */
export function table<T>(separator: string, sign: string, read: Reader<T>): Reader<Record<string, T>> {
  return (field) =>
    Object.fromEntries(
      field.split(separator).map((entry) => {
        const [key, value, ...rest] = entry.split(sign);
        if (value === undefined || rest.length > 0) throw new TypeError(`"${entry}" has no "${sign}"`);
        return [key, read(value)];
      }),
    );
}
