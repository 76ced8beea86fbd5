/* What players write for others: names, descriptions and chats. */

const plainMarks: readonly [typographic: RegExp, plain: string][] = [
  [/[‘’‚‛‹›]/g, "'"],
  [/[“”„‟«»]/g, '"'],
  [/[‐-―]/g, '-'],
  [/…/g, '...'],
];

/** The text with plain marks in the place of typographic ones, which phones' keyboards write by themselves. */
export function withPlainMarks(text: string): string {
  return plainMarks.reduce((all, [typographic, plain]) => all.replace(typographic, plain), text);
}

/** The text with nothing in it but the letters and marks that others may read; `instead` stands in the place of all else. */
export function plainText(text: string, instead: string): string {
  return withPlainMarks(text).replace(/[^\w !*\-=@,.;?()&#|"']/g, instead);
}
