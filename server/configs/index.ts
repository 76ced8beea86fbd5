import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { adverts } from './adverts.ts';
import { schedule } from './events.ts';
import { experiments } from './experiments.ts';
import { adwall, adwallGames, adwallVersion, filmsOfGames } from './promotion.ts';
import { questCenter } from './questCenter.ts';
import { questRules, quests } from './quests.ts';
import { questRuntimes, runtimes } from './runtimes.ts';

/** The files by which the game is set up, as it reads them. They are made from the lists beside this one. */
export class Configs {
  readonly runtimes = { ...runtimes };
  readonly questRuntimes = { ...questRuntimes };
  readonly experiments = { ...experiments };
  quests: object = quests;
  /** The experiments can't be others than when the servers started, except in tests. */
  experimentsChangedAt = Date.now();

  /** `now` is in unix seconds. */
  find(path: string, now: number): object | undefined {
    return files.find(([pattern]) => pattern.test(path))?.[1](this, now);
  }
}

/** Quests and the other games have environments of their own, which get the same. */
const files: [path: RegExp, make: (configs: Configs, now: number) => object][] = [
  [/^\/qv_core_web\/runtime\/\d+\/\w+\/runtime\.json$/, () => adverts],
  [
    /^\/misc_web_server\/configs\/local\/runtimes\/.*config\.json$/,
    ({ runtimes }) => ({ r: joinEntries(runtimes, (name, value) => `${name},${value}`) }),
  ],
  [
    /^\/misc_web_server\/configs\/local\/experiments\/.*config\.json$/,
    ({ experiments, experimentsChangedAt }) => ({ e: joinEntries(experiments, define), lu: experimentsChangedAt }),
  ],
  [/^\/misc_web_server\/configs\/local\/events\/.*config\.json$/, (_, now) => schedule(now)],
  [
    /^\/misc_web_server\/configs\/(staging|prod)\/runtimes\/quests\/current\/config\.json$/,
    ({ questRuntimes }, now) => ({ r: joinEntries(questRuntimes, (name, value) => `${name},${value}`), l: now }),
  ],
  [/^\/misc_web_server\/quest_center\/(staging\/27\/\d+|prod\/27\/\d+\/v\d+)\/quest\.json$/, ({ quests }) => quests],
  [/^\/qv_core_web\/vexo\/(staging|prod)\/questTypeProcessing\.json$/, () => questRules],
  [/^\/misc_web_server\/configs\/xpromo\/quests\/(staging|prod)\/config\.json$/, () => adwallGames],
  [/^\/misc_web_server\/configs\/xpromo\/features\/(staging|prod)\/27\/\d+\/config\.json$/, () => adwall],
  [/^\/misc_web_server\/configs\/xpromo\/.*\/version\.json$/, () => adwallVersion],
  [/^\/qv_core_web\/xpromoads\/(staging|production)\/config\.json$/, () => filmsOfGames],
  [/^\/qv_core_web\/support\/27\/support\.json$/, () => read('help/center.json')],
  // What the app is packaged with stays as it is; its slips are corrected here.
  [
    /^\/qv_core_web\/ccpa_support\/ccpa_support\.json$/,
    () => ({ ...read('../assets/configs/ccpa_support.json'), ...read('help/dataTexts.json') }),
  ],
  [/^\/qv_core_web\/vexo\/(staging|prod)\/27\/quests_UI\.json$/, () => questCenter],
];

const read = (file: string): object => JSON.parse(readFileSync(join(import.meta.dirname, '..', file), 'utf8'));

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
