/* Reads what games send. Whatever comes instead counts as nothing, so that it can neither end a call nor reach a table. */

/** Sent as a number or its text. */
export function intOf(value: unknown): number {
  return /^-?\d{1,15}$/.test(`${value}`) ? Number(value) : 0;
}

export function textOf(value: unknown): string {
  return typeof value === 'string' ? value : '';
}

/** Sent as JSON text. */
export function mapOf(json: unknown): Record<string, unknown> {
  try {
    return innerMapOf(JSON.parse(`${json}`));
  } catch {
    return {};
  }
}

/** One that such a text holds. */
export function innerMapOf(value: unknown): Record<string, unknown> {
  return typeof value === 'object' && !Array.isArray(value) ? { ...value } : {};
}

/** The same for a list. */
export function listOf(json: unknown): unknown[] {
  try {
    const value = JSON.parse(`${json}`);
    return Array.isArray(value) ? value : [];
  } catch {
    return [];
  }
}

/** What others read. Games put stars in the place of such characters, too: some hold their messages together. */
export function plainTextOf(value: unknown): string {
  return textOf(value).replace(/[^\w !*\-=@,.;?()&#|"']/g, '*');
}
