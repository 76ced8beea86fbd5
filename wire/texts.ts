/* What players write for others: names, descriptions and chats. */

const plainMarks: readonly [typographic: RegExp, plain: string][] = [
  [/[‘’‚‛‹›]/g, "'"],
  [/[“”„‟«»]/g, '"'],
  [/[‐-―]/g, '-'],
];

/**
 * The text with nothing in it but the letters and marks that others may read; `instead` stands in the place of all else.
 * Phones' keyboards write typographic marks by themselves: these become plain ones.
 */
export function plainText(text: string, instead: string): string {
  const marked = plainMarks.reduce((all, [typographic, plain]) => all.replace(typographic, plain), text);
  return marked.replace(/[^\w !*\-=@,.;?()&#|"']/g, instead);
}
