/* Bytes as a text of one character each: the shortest that localStorage takes. */

export const spell = (bytes: Uint8Array): string => new TextDecoder('utf-16le').decode(new Uint16Array(bytes));

export const bytesOf = (text: string): Uint8Array<ArrayBuffer> =>
  new Uint8Array(text.length).map((_, at) => text.charCodeAt(at));
