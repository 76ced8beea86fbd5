import { INT, Reader, SIZED, writeInt, writeSized } from './bytes.ts';

/*
 * Records in the protobuf encoding, each described by a table of its fields: `{ name: [1, text] }`. Older and newer
 * versions of the game read each other's files as long as a field keeps its number and kind. The number of a field that
 * has gone is never given again.
 */

/** How a value is written. A value that equals `empty` isn't, and a missing one reads so. */
interface Kind<T> {
  readonly type: number;
  readonly empty?: T;
  read(reader: Reader): T;
  write(to: number[], value: T): void;
}

interface List<T> {
  readonly item: Kind<T>;
}

const encoder = new TextEncoder();
const decoder = new TextDecoder();

export const text: Kind<string> = {
  type: SIZED,
  empty: '',
  read: (reader) => decoder.decode(reader.sized()),
  write: (to, value) => writeSized(to, encoder.encode(value)),
};

/** A whole number. Times in seconds need more than 32 bits from 2038 on. */
export const int: Kind<number> = {
  type: INT,
  empty: 0,
  read: (reader) => reader.int(),
  write: writeInt,
};

export function listOf<T>(item: Kind<T>): List<T> {
  return { item };
}

/** For records that never change: each is encoded once, however often the file that holds them is written. */
export function unchanging<T extends object>(kind: Message<T>): Kind<T> {
  const encoded = new WeakMap<T, Uint8Array>();
  return {
    ...kind,
    read(reader) {
      const bytes = reader.sized();
      const record = kind.decode(bytes);
      encoded.set(record, bytes);
      return record;
    },
    write(to, record) {
      const bytes = encoded.get(record) ?? kind.encode(record);
      encoded.set(record, bytes);
      writeSized(to, bytes);
    },
  };
}

// biome-ignore lint/suspicious/noExplicitAny: a table of fields holds fields of all types.
type Fields = Record<string, readonly [number: number, kind: Kind<any> | List<any>]>;
type ValueOf<K> = K extends List<infer T> ? T[] : K extends Kind<infer T> ? T : never;
type RecordOf<F extends Fields> = { -readonly [Name in keyof F]: ValueOf<F[Name][1]> };

interface Message<T> extends Kind<T> {
  create(values?: Partial<T>): T;
  encode(record: T): Uint8Array<ArrayBuffer>;
  /** Throws when the bytes are no such record. */
  decode(bytes: Uint8Array): T;
}

/** The record that a message describes. */
export type Of<M> = M extends Message<infer T> ? T : never;

export function message<F extends Fields>(fields: F): Message<RecordOf<F>> {
  type Value = RecordOf<F>;
  const table = Object.entries(fields).map(([name, [number, kind]]) => {
    const isList = 'item' in kind;
    const item = isList ? kind.item : kind;
    // Lists of numbers are written packed, with one length before all of them, and read either way.
    return { name: name as keyof F, number, isList, isPacked: isList && item.type === INT, item };
  });

  // Files hold hundreds of records, and the first screen waits for them.
  const byNumber = new Map(table.map((field) => [field.number, field]));
  const lists = table.filter(({ isList }) => isList);
  const empty = Object.fromEntries(table.map(({ name, item }) => [name, item.empty])) as Value;

  const create = (values?: Partial<Value>): Value => {
    const record = { ...empty };
    for (const { name } of lists) record[name] = [] as Value[keyof F];
    return Object.assign(record, values);
  };

  const decode = (bytes: Uint8Array): Value => {
    const record = create();
    const reader = new Reader(bytes);
    while (!reader.isAtEnd()) {
      const tag = reader.int();
      // Fields are numbered from 1 on. A phone that loses its power can leave a file full of zeros.
      if (tag < 8) throw new RangeError('The record is damaged');
      const type = tag % 8;
      const field = byNumber.get(Math.floor(tag / 8));
      if (!field) {
        reader.skip(type);
        continue;
      }
      const { name, isList, isPacked, item } = field;
      const list = record[name] as unknown[];
      if (isPacked && type === SIZED) {
        for (const packed = new Reader(reader.sized()); !packed.isAtEnd(); ) list.push(item.read(packed));
      } else if (type !== item.type) throw new TypeError(`"${String(name)}" is of another kind`);
      else if (isList) list.push(item.read(reader));
      else record[name] = item.read(reader);
    }
    return record;
  };

  const write = (record: Value): number[] => {
    const bytes: number[] = [];
    for (const { name, number, isList, isPacked, item } of table) {
      const values = isList ? (record[name] as unknown[]) : [record[name]].filter((value) => value !== item.empty);
      if (isPacked && values.length > 0) {
        const packed: number[] = [];
        for (const value of values) item.write(packed, value);
        writeInt(bytes, number * 8 + SIZED);
        writeSized(bytes, packed);
      } else {
        for (const value of values) {
          writeInt(bytes, number * 8 + item.type);
          item.write(bytes, value);
        }
      }
    }
    return bytes;
  };

  return {
    type: SIZED,
    read: (reader) => decode(reader.sized()),
    write: (to, record) => writeSized(to, write(record)),
    create,
    encode: (record) => Uint8Array.from(write(record)),
    decode,
  };
}
