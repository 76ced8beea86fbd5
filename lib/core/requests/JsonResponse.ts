import { bool, int, layout, mapOf, may, type Of, optional, text } from '../../../platform/record.ts';

/** What a server answers. */
export const JsonResponse = layout({
  success: may('s', bool),
  controller: may('c', text),
  action: may('a', text),
  /** Structured data travels as JSON text inside a value. */
  data: may('d', optional(mapOf(text))),
  /** The server's clock, in seconds. */
  timestamp: may('ts', int),
});
export type JsonResponse = Of<typeof JsonResponse>;
