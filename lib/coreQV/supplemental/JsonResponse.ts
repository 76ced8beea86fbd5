import { bool, int, layout, mapOf, may, optional, type RecordOf, text } from '../../../platform/record.ts';

const fields = {
  success: may('s', bool),
  controller: may('c', text),
  action: may('a', text),
  /** Structured data travels as JSON text inside a value. */
  data: may('d', optional(mapOf(text))),
  /** The server's clock, in seconds. */
  timestamp: may('ts', int),
};

/** What a server answers. */
export type JsonResponse = RecordOf<typeof fields>;
export const JsonResponse = layout(fields);
