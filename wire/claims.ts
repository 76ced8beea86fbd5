/** A quest or a prize that was paid. A player gets it once in each round, on whichever of their devices. */
export interface Claim {
  readonly quest: string;
  /** The day of a daily quest, the beginning of one in a time, the end of an event, and 0 for what is paid once. */
  readonly round: number;
  /** Rounds that lie closer together are the same. 0 is for what each device pays. */
  readonly length: number;
  readonly coins: number;
}

export function isSameRound({ round, length }: Claim, other: number): boolean {
  return Math.abs(round - other) < length;
}

/** "d1:20270131:1:25;t1:1801389600:86400:40" */
export function writeClaims(claims: readonly Claim[]): string {
  return claims.map(({ quest, round, length, coins }) => [quest, round, length, coins].join(':')).join(';');
}

/** The last ones. What can't be read is left out. */
export function readClaims(text: unknown, most = Number.POSITIVE_INFINITY): Claim[] {
  const claims = `${text ?? ''}`.split(';').slice(-most);
  return claims.flatMap((claim) => {
    // Beginning anywhere, it would look through a long text from each of its letters.
    const [, quest, ...numbers] = claim.match(/^([^:]+):(\d{1,15}):(\d{1,15}):(\d{1,15})$/) ?? [];
    const [round = 0, length = 0, coins = 0] = numbers.map(Number);
    return quest ? { quest, round, length, coins } : [];
  });
}
