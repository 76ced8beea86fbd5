import { adverts } from './adverts.ts';
import { schedule } from './events.ts';
import { experiments } from './experiments.ts';
import { runtimes } from './runtimes.ts';

/** The files by which the game is set up, as it reads them. They are made from the lists beside this one. */
export class Configs {
  readonly runtimes = { ...runtimes };
  readonly experiments = { ...experiments };
  /** The experiments can't be others than when the servers started, except in tests. */
  experimentsChangedAt = Date.now();

  /** `now` is in unix seconds. */
  find(path: string, now: number): object | undefined {
    if (/^\/qv_core_web\/runtime\/\d+\/\w+\/runtime\.json$/.test(path)) return adverts;
    const [, kind] = path.match(/^\/misc_web_server\/configs\/local\/(\w+)\/.*config\.json$/) ?? [];
    if (kind === 'runtimes') return { r: joinEntries(this.runtimes, (name, value) => `${name},${value}`) };
    if (kind === 'experiments') return { e: joinEntries(this.experiments, define), lu: this.experimentsChangedAt };
    if (kind === 'events') return schedule(now);
  }
}

function joinEntries<T>(entries: Record<string, T>, write: (name: string, value: T) => string): string {
  return Object.entries(entries)
    .map(([name, value]) => write(name, value))
    .join(';');
}

/** A share for each variant: all players get the last one. Its number makes the version, so another one counts as news. */
function define(name: string, variant: number): string {
  const shares = [...Array(variant).fill(0), 1];
  return `${name}:${variant + 1}:-1:1:1:[${shares}]`;
}
