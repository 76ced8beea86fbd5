/*
 * Texts from the servers hold a few tags. They are read here, and never reach the page as markup: a browser would follow
 * whatever else stood in them.
 */

/** One piece of such a text. */
export interface HtmlElement {
  readonly tag: 'text' | 'b' | Tag;
  /** What a text says. */
  readonly text: string;
  /** What stands in the tag, by its names. */
  readonly params: Partial<Record<string, string>>;
}

const tags = ['img', 'a', 'button', 'heading'] as const;
type Tag = (typeof tags)[number];

/** What each tag may hold, in this order, and after a "!" what it must. */
type Dialect = Partial<Record<Tag, readonly string[]>>;

/** What answers may be made of. */
export const answers: Dialect = { img: ['!src'], a: ['!href', '!title'], button: ['!action', '!title'] };

/** What the pages about the player's data may be made of. */
export const pages: Dialect = {
  img: ['src', 'type', 'align'],
  a: ['href', 'title', 'type'],
  button: ['action', '!title', 'actionType', 'color', 'target'],
  heading: ['align', '!title', 'color'],
};

/** What makes no sense in the text is left out. */
export function getIndividualElements(markup: string, dialect: Dialect): HtmlElement[] {
  const elements: HtmlElement[] = [];
  const add = (tag: HtmlElement['tag'], text: string, params = {}) => elements.push({ tag, text, params });
  let rest = markup;
  while (rest) {
    const [plain = ''] = rest.split('<', 1);
    if (plain) add('text', plain);
    const end = rest.indexOf('>', plain.length);
    if (end === -1) break;
    const inside = rest.slice(plain.length + 1, end);
    rest = rest.slice(end + 1);
    const boldEnd = rest.indexOf('</b>');
    if (inside === 'b' && boldEnd !== -1) {
      add('b', rest.slice(0, boldEnd));
      rest = rest.slice(boldEnd + '</b>'.length);
    }
    const tag = tags.find((name) => dialect[name] && inside.startsWith(name));
    const params = tag && readParams(inside, dialect[tag]);
    if (params) add(tag, '', params);
  }
  return elements;
}

/** Nothing when one is missing that the tag can't do without. */
function readParams(inside: string, names: readonly string[] = []): Record<string, string> | undefined {
  const params: Record<string, string> = {};
  let from = 0;
  for (const entry of names) {
    const name = entry.replace('!', '');
    const begin = inside.indexOf(`${name}='`, from) + name.length + 2;
    const end = inside.indexOf("'", begin);
    const isThere = begin > name.length + 1 && end !== -1;
    if (isThere) {
      params[name] = inside.slice(begin, end);
      from = begin;
    } else if (entry.startsWith('!')) return undefined;
  }
  return params;
}
