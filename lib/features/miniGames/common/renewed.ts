import type { Kind, Section } from '../../../../platform/record.ts';

/** A record in which only that is new which a message holds. */
export function renewed<T>(kind: Kind<T>, record: T, news: Section): T {
  return kind.read({ ...(kind.write(record) as Section), ...news });
}
