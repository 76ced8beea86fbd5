/** Whole numbers as messages, servers and old files hold them: as numbers or as texts. What makes no sense counts as 0. */
export function safeInt(value: unknown): number {
  const number = typeof value === 'string' ? readWhole(value) : value;
  return Number.isFinite(number) ? Math.trunc(Number(number)) : 0;
}

/** The same for numbers with a fraction. */
export function safeDouble(value: unknown): number {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return Number.isFinite(number) ? Number(number) : 0;
}

function readWhole(text: string): number {
  const [, sign, digits] = /^\s*([+-]?)(\d+|0x[\da-f]+)\s*$/i.exec(text) ?? [];
  return Number(digits ?? 0) * (sign === '-' ? -1 : 1);
}

/** Keeps apart what a request would take for its own signs. The servers know progress in this form. */
export function sanitizeStringForRest(text: string): string {
  return text.replace(/[%!&',;=#@$()*+:/?[\]]/g, (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`);
}

/** A text with signs like "%20" in it as it was before; nothing when it is damaged. */
export function decodeUri(text: string): string | undefined {
  try {
    return decodeURIComponent(text);
  } catch {
    return undefined;
  }
}
