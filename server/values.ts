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
    const value = JSON.parse(`${json}`);
    return typeof value === 'object' && !Array.isArray(value) ? { ...value } : {};
  } catch {
    return {};
  }
}
