import { BinaryReader, BinaryWriter, WireType } from '@bufbuild/protobuf/wire';

/*
 * Records in the protobuf encoding, each described by a table of its fields: `{ name: [1, text] }`. Older and newer
 * versions of the game read each other's files as long as a field keeps its number and kind. The number of a field that
 * has gone is never given again.
 */

/** How a value is written. A value that equals `empty` isn't, and a missing one reads so. */
interface Kind<T> {
  readonly type: WireType;
  readonly empty?: T;
  read(reader: BinaryReader): T;
  write(writer: BinaryWriter, value: T): void;
}

interface List<T> {
  readonly item: Kind<T>;
}

export const text: Kind<string> = {
  type: WireType.LengthDelimited,
  empty: '',
  read: (reader) => reader.string(),
  write: (writer, value) => void writer.string(value),
};

/** A whole number. Times in seconds need more than 32 bits from 2038 on. */
export const int: Kind<number> = {
  type: WireType.Varint,
  empty: 0,
  read: (reader) => Number(reader.int64()),
  write: (writer, value) => void writer.int64(value),
};

export function listOf<T>(item: Kind<T>): List<T> {
  return { item };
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
    return { name: name as keyof F, number, isList, isPacked: isList && item.type === WireType.Varint, item };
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

  const read = (reader: BinaryReader, end: number): Value => {
    const record = create();
    while (reader.pos < end) {
      const [number, type] = reader.tag();
      const field = byNumber.get(number);
      if (!field) {
        reader.skip(type, number);
        continue;
      }
      const { name, isList, isPacked, item } = field;
      const list = record[name] as unknown[];
      if (isPacked && type === WireType.LengthDelimited) {
        for (const last = reader.uint32() + reader.pos; reader.pos < last; ) list.push(item.read(reader));
      } else if (type !== item.type) throw new TypeError(`"${String(name)}" is of another kind`);
      else if (isList) list.push(item.read(reader));
      else record[name] = item.read(reader);
    }
    return record;
  };

  const write = (writer: BinaryWriter, record: Value): void => {
    for (const { name, number, isList, isPacked, item } of table) {
      const values = isList ? (record[name] as unknown[]) : [record[name]].filter((value) => value !== item.empty);
      if (isPacked && values.length > 0) {
        writer.tag(number, WireType.LengthDelimited).fork();
        for (const value of values) item.write(writer, value);
        writer.join();
      } else for (const value of values) item.write(writer.tag(number, item.type), value);
    }
  };

  return {
    type: WireType.LengthDelimited,
    read: (reader) => read(reader, reader.uint32() + reader.pos),
    write(writer, record) {
      writer.fork();
      write(writer, record);
      writer.join();
    },
    create,
    encode(record) {
      const writer = new BinaryWriter();
      write(writer, record);
      return writer.finish();
    },
    decode: (bytes) => read(new BinaryReader(bytes), bytes.length),
  };
}
