import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { GameServer } from './index.ts';
import { roomsOf } from './rooms.ts';

/* The season frames that players have won in races: a new device asks for them. */

const FRAMES = join(import.meta.dirname, '../assets/frames/frames_config.json');
const quarters = { SP: 2, SU: 5, FL: 8, WN: 11 };

/** "WN2025". Each season begins at noon (UTC) on the first Monday of its month, given in unix seconds. */
export function seasonAt(second: number): string {
  const year = new Date(second * 1000).getUTCFullYear();
  const seasons = [year - 1, year].flatMap((year) =>
    Object.entries(quarters).map(([name, month]) => {
      const first = new Date(Date.UTC(year, month, 1, 12));
      first.setUTCDate(1 + ((8 - first.getUTCDay()) % 7));
      return { id: `${name}${year}`, start: first.getTime() / 1000 };
    }),
  );
  return seasons.findLast(({ start }) => start <= second)?.id ?? '';
}

/** As games read them: the best frame of each season that is over, and the tokens of this one. */
export function framesOf(syncId: string, server: GameServer): { cosfd: string; cusfd: string } {
  const now = server.second();
  const tokens = new Map<string, number>();
  for (const { start, end, player } of roomsOf(server, syncId, 'race')) {
    if (end >= now && player.sc < 75) continue;
    // In the game, a season lasts until the race is over that has begun in it.
    const season = seasonAt(start);
    tokens.set(season, (tokens.get(season) ?? 0) + 10 * Math.floor(player.sc / 25));
  }
  const current = seasonAt(now);
  const costs: number[] = JSON.parse(readFileSync(FRAMES, 'utf8')).fc;
  const past = [...tokens].filter(([season]) => season !== current);
  return {
    cosfd: past.map(([season, sum]) => `${season}:${costs.filter((cost) => cost <= sum).length}`).join('-'),
    cusfd: `${current}:${tokens.get(current) ?? 0}`,
  };
}
