import { every, type Stop } from '../../platform/clock.ts';
import { fetchFile } from '../../platform/downloads.ts';
import * as files from '../../platform/files.ts';
import { reasonOf } from '../../platform/reasonOf.ts';
import { type Kind, later, parseJson } from '../../platform/record.ts';
import {
  type AdwallInitParams,
  type AdwallV2Config,
  AdwallV2Global,
  type AdwallV2GlobalQuests,
  AdwallV2Local,
  type AdwallV2LocalQuests,
  AdwallV2VersionConfig,
} from '../records/adwall.ts';
import { state } from '../state.ts';
import * as VexoConstants from '../VexoConstants.ts';
import { customDebugPrint, pathOf, sendTracking } from '../VexoUtils/index.ts';
import * as AdwallActionHandler from './AdwallActionHandler.ts';

/*
 * Which other games there are, and which of them are shown here, where and in which order. Two files of the content server
 * say so: one for all of the maker's games, the other for this one. What is on the device when both are there holds until
 * the next start.
 */

class Configuration<C extends { version: number }> {
  config: C | undefined;
  /** The version that the servers have. They are asked until it is known. */
  private latest: number | undefined;

  constructor(
    private readonly name: 'Global' | 'Local',
    private readonly kind: Kind<C>,
    private readonly folder: () => string,
  ) {}

  private get path(): string {
    return pathOf(`adwallV2_${this.name.toLowerCase()}.json`);
  }

  load(): void {
    const json = files.readText(this.path);
    if (json) this.config = this.read(this.kind, json);
  }

  /** Fetches a newer one, if there is any. */
  async update(): Promise<void> {
    this.latest ??= this.read(AdwallV2VersionConfig, await this.fetch('version.json'))?.version;
    if (this.latest === undefined || this.latest <= Math.max(0, this.config?.version ?? 0)) return;
    const json = await this.fetch('config.json');
    const config = this.read(this.kind, json);
    if (!json || !config) return;
    if (config.version === this.latest) {
      this.config = config;
      files.write(this.path, json);
    } else {
      const fault = `${this.name.toLowerCase()}ConfigVersionsMismatched`;
      sendTracking('debug', fault, '', 'Adwall', '', 'view_flutter');
    }
  }

  private async fetch(name: string): Promise<string | undefined> {
    return (await fetchFile(this.folder() + name))?.text();
  }

  private read<T>(kind: Kind<T>, json: string | undefined): T | undefined {
    if (json === undefined) return undefined;
    try {
      return kind.read(parseJson(json));
    } catch (error) {
      customDebugPrint(`ERROR!! ${this.name} config load failed e=${reasonOf(error)}`);
    }
  }
}

const all = new Configuration(
  'Global',
  later(() => AdwallV2Global),
  () => VexoConstants.xpromoGlobalConfigBaseUrl(),
);
const own = new Configuration(
  'Local',
  later(() => AdwallV2Local),
  () => {
    const { gameId, clientId } = state.adwall ?? {};
    return `${VexoConstants.xpromoLocalConfigBaseUrl()}${gameId}/${clientId}/`;
  },
);

/** Once both files are there: the games by feature, and this one. */
let merged: { features: ReadonlyMap<string, AdwallV2Config[]>; self?: AdwallV2GlobalQuests } | undefined;
let stopTrying: Stop = () => {};

export function initialize(): void {
  all.load();
  own.load();
  merge();
  update();
  stopTrying();
  stopTrying = every(1000 * VexoConstants.CONFIGS_FETCH_INTERVAL, () => {
    if (merged) stopTrying();
    else update();
  });
}

function update(): void {
  all.update().then(merge);
  own.update().then(merge);
}

function merge(): void {
  const { adwall: init } = state;
  const quests = all.config?.quests;
  const features = own.config?.features;
  if (merged || !init || !quests?.size || !features?.has('default')) return;
  const lists = [...features].map(([name, { contents }]): [string, AdwallV2Config[]] => {
    const games = [...contents].flatMap(([key, rules]) => {
      const quest = quests.get(key);
      return quest ? choose(quest, rules, init) : [];
    });
    return [name, games.sort((a, b) => a.priority - b.priority)];
  });
  merged = {
    features: new Map(lists.filter(([, games]) => games.length > 0)),
    self: [...quests.values()].findLast(
      ({ client, gameHosted }) => client === init.clientId && gameHosted === init.gameId,
    ),
  };
  AdwallActionHandler.onConfigLoaded();
}

/** A game never promotes itself. */
function choose(quest: AdwallV2GlobalQuests, rules: AdwallV2LocalQuests, init: AdwallInitParams): AdwallV2Config[] {
  const countries = quest.countries.map((country) => country.toLowerCase());
  const isHere = countries.length === 0 || countries.includes(init.country);
  const isMeant = rules.enabled === 1 && init.build >= rules.minBuild && quest.client === init.clientId;
  return isHere && isMeant && quest.gameHosted !== init.gameId ? [{ ...quest, countries, ...rules }] : [];
}

export function areAdwallQuestsAvailable(): boolean {
  return getFeatureQuestMap().size > 0;
}

export function getFeatureQuestMap(): ReadonlyMap<string, readonly AdwallV2Config[]> {
  return merged?.features ?? new Map();
}

/** This game as the others promote it. */
export function getSelf(): AdwallV2GlobalQuests | undefined {
  return merged?.self;
}

/** The maker's other games, as the adwall shows them. */
export function getAdwallQuests(): readonly AdwallV2Config[] {
  const features = getFeatureQuestMap();
  const games = features.get('Adwall') ?? features.get('default');
  if (!games && features.size > 0) sendTracking('debug', 'defaultKeyUnavailable', '', 'Adwall', '', 'view_flutter');
  return games ?? [];
}
