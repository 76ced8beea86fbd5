/*
 * How protobuf writes a whole number: seven bits to a byte, the lowest first, and the eighth says that another byte
 * follows. A negative one takes ten, for all its 64 bits. What has no length of its own comes after a number that says it.
 */

/** The kinds of values that our records have. */
export const INT = 0;
export const SIZED = 2;
/** Numbers that always take eight or four bytes: only another version of the game may have written any. */
const OTHERS: Record<number, number> = { 1: 8, 5: 4 };

/** Reads one value after the other, and throws where the bytes are damaged. */
export class Reader {
  private position = 0;

  constructor(private readonly bytes: Uint8Array) {}

  isAtEnd(): boolean {
    return this.position === this.bytes.length;
  }

  int(): number {
    const first = this.position;
    let last = first;
    while ((this.bytes[last] ?? 0) > 127) last++;
    this.pass(last < first + 10 ? last + 1 - first : Number.NaN);
    let value = 0;
    // From the highest one down, no digit is lost. Of the tenth, there is only the sign.
    for (let i = last; i >= first; i--) {
      const digit = (this.bytes[i] ?? 0) & 127;
      value = i === first + 9 ? -digit : value * 128 + digit;
    }
    return value;
  }

  sized(): Uint8Array {
    const length = this.int();
    this.pass(length);
    return this.bytes.subarray(this.position - length, this.position);
  }

  skip(type: number): void {
    if (type === INT) this.int();
    else if (type === SIZED) this.sized();
    else this.pass(OTHERS[type] ?? Number.NaN);
  }

  private pass(length: number): void {
    this.position += length;
    if (!(length >= 0 && this.position <= this.bytes.length)) throw new RangeError('The record is damaged');
  }
}

export function writeInt(to: number[], value: number): void {
  let rest = value;
  for (let i = 0; i < 9 && (rest < 0 || rest > 127); i++) {
    to.push((rest & 127) | 128);
    rest = Math.floor(rest / 128);
  }
  to.push(rest < 0 ? 1 : rest);
}

export function writeSized(to: number[], bytes: ArrayLike<number>): void {
  writeInt(to, bytes.length);
  for (let i = 0; i < bytes.length; i++) to.push(bytes[i] ?? 0);
}
