export function toBase64(bytes: Uint8Array): string {
  // Each byte becomes a character. One by one, a long answer of the servers would take a second.
  return btoa(new TextDecoder('utf-16le').decode(new Uint16Array(bytes)));
}

/** Throws when the text is not Base64. */
export function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  const characters = atob(text);
  // Going through the text itself takes twenty times as long, also where a slow phone reads an answer.
  return new Uint8Array(characters.length).map((_, at) => characters.charCodeAt(at));
}
