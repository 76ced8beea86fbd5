/*
 * Progress as the servers and the maker's other games write it: phrases become numbers, as in "lz-string", and 15 bits a
 * character that every text may hold. The first three numbers are no phrases.
 */

const LETTER = 0;
const WIDE_LETTER = 1;
const END = 2;

const BITS = 15;
const FIRST = 32;

/** How many bits a number has: the more phrases there are, the more it needs. */
class Width {
  bits = 2;
  private left = 2;

  /** One more phrase, or a letter that comes for the first time. */
  count(): void {
    this.left -= 1;
    if (this.left > 0) return;
    this.left = 2 ** this.bits;
    this.bits += 1;
  }
}

export function compressProgress(text: string): string {
  const phrases = new Map<string, number>();
  const newLetters = new Set<string>();
  const width = new Width();
  const out = new BitWriter();
  const learn = (phrase: string) => phrases.set(phrase, phrases.size + END + 1);

  let phrase = '';
  const writePhrase = () => {
    if (newLetters.delete(phrase)) {
      const letter = phrase.charCodeAt(0);
      const isWide = letter > 255;
      out.write(isWide ? WIDE_LETTER : LETTER, width.bits);
      out.write(letter, isWide ? 16 : 8);
      width.count();
    } else {
      out.write(phrases.get(phrase) ?? END, width.bits);
    }
    width.count();
  };

  for (const letter of text.split('')) {
    if (!phrases.has(letter)) {
      learn(letter);
      newLetters.add(letter);
    }
    if (phrases.has(phrase + letter)) {
      phrase += letter;
      continue;
    }
    writePhrase();
    learn(phrase + letter);
    phrase = letter;
  }
  if (phrase) writePhrase();
  out.write(END, width.bits);
  return `${out.end()} `;
}

/** Nothing for a text that is damaged. */
export function decompressServerProgress(text: string): string {
  const phrases = ['', '', ''];
  const width = new Width();
  const bits = new BitReader(text);
  let result = '';
  let last = '';
  while (!bits.isAtEnd) {
    let code = bits.read(width.bits);
    if (code === END) return result;
    if (code === LETTER || code === WIDE_LETTER) {
      code = phrases.push(String.fromCharCode(bits.read(code === LETTER ? 8 : 16))) - 1;
      width.count();
    }
    // The next phrase can be the one that it completes.
    const phrase = phrases[code] ?? (code === phrases.length ? last + last.charAt(0) : '');
    if (!phrase) return '';
    if (last) phrases.push(last + phrase.charAt(0));
    width.count();
    result += phrase;
    last = phrase;
  }
  return '';
}

/** Numbers begin with their lowest bit, characters with their highest. */
class BitWriter {
  private text = '';
  private value = 0;
  private count = 0;

  write(number: number, bits: number): void {
    for (let i = 0; i < bits; i++) {
      this.value = (this.value << 1) | ((number >> i) & 1);
      this.count += 1;
      if (this.count < BITS) continue;
      this.text += String.fromCharCode(this.value + FIRST);
      this.value = 0;
      this.count = 0;
    }
  }

  /** Fills the last character, which is never a full one. */
  end(): string {
    this.write(0, BITS - this.count);
    return this.text;
  }
}

class BitReader {
  private at = 0;

  constructor(private readonly text: string) {}

  get isAtEnd(): boolean {
    return this.at >= this.text.length * BITS;
  }

  read(bits: number): number {
    let number = 0;
    for (let i = 0; i < bits; i++, this.at++) {
      const value = this.text.charCodeAt(Math.floor(this.at / BITS)) - FIRST;
      number |= ((value >> (BITS - 1 - (this.at % BITS))) & 1) << i;
    }
    return number;
  }
}
