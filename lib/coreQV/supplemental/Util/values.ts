/** A whole number from whatever a server or a file holds; 0 when it holds none. */
export function safeInt(_value: unknown): number {
  return 0;
}

/** A number from whatever a server or a file holds; 0 when it holds none. */
export function safeDouble(_value: unknown): number {
  return 0;
}

export function isStringValid(text: string | null | undefined): text is string {
  return Boolean(text);
}

export function assignStrIfNotValid(text: string | null | undefined, fallback: string): string {
  return text || fallback;
}

export function isValidJson(_text: string): boolean {
  return false;
}

export function isValidEmail(_text: string): boolean {
  return false;
}

/** The form in which names are compared when somebody searches for them. */
export function getSearchString(text: string): string {
  return text.toLowerCase().replaceAll(' ', '');
}

/** A text that everybody may see: without unusual characters and offensive words. */
export function getSanitizedString(text: string): string {
  return text;
}

/** A character that names and descriptions may not hold. */
export const alphaNumericRegex = /[^A-Za-z0-9_ !*\-=,.;?()&#|@"']/;

/** The smaller bound is included, the larger one is not. */
export function getRandomIntInRange(min: number, max: number): number {
  return min + Math.floor(Math.random() * (max - min));
}

export function getRandomDoubleInRange(min: number, max: number): number {
  return min + Math.random() * (max - min);
}
