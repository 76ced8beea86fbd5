/** What an error may say in a log or a report: the parser's own errors quote the text that could not be parsed. */
export function reasonOf(error: unknown): string {
  return error instanceof SyntaxError ? error.name : String(error);
}
