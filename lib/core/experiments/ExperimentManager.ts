import { signal } from '@preact/signals';
import {
  int,
  later,
  layout,
  listOf,
  mapOf,
  may,
  must,
  parseJson,
  type Section,
  text,
} from '../../../platform/record.ts';
import { above } from '../above.ts';
import * as Config from '../Config.ts';
import * as RemoteFiles from '../downloads/RemoteFiles.ts';
import * as GameSync from '../GameSync/index.ts';
import * as User from '../identity/User/index.ts';
import * as Log from '../Log.ts';
import { Controller } from '../requests/Controller.ts';
import type { JsonResponse } from '../requests/JsonResponse.ts';
import * as Settings from '../Settings.ts';
import * as steps from '../steps.ts';
import * as Track from '../tracking/Track/index.ts';
import * as Util from '../Util/index.ts';
import { allocateVariant, Experiment, isAvailable, readDefinitions, readPackaged, variantOf } from './Experiment.ts';

/*
 * Which variant of which experiment the player has. The content server says what experiments there are. A worker keeps
 * what each player has, for their other devices: it is asked before variants are given, and told of them afterwards.
 */

interface ExperimentConfig {
  workerURL: string;
  /** In seconds. */
  syncInterval: number;
  /** What a new player is in before any server has answered: a list in JSON. */
  hardCodedExps: string;
}

const FILE = 'QVUserExperiment.json';

const saved = layout({
  experiments: must('arr', listOf(later(() => Experiment))),
  /** Whose they are. */
  lastSyncedUser: may('lastSyncedUser', text),
  /** When the servers last changed what is applied here: the definitions, and what the player has. */
  lastGameExpUpdate: may('lastGameExpUpdate', int),
  lastUserExpUpdateAt: may('lastUserExpUpdateAt', int),
  /** When the worker last heard from here, in unix seconds. */
  lastUserExperimentsSync: may('lastUserExperimentsSync', int),
  /** What the worker has last said: variants by "name_version". */
  experimentsVariantsMap: may('experimentsVariantsMap', mapOf(text)),
});
const definitionsFile = layout({ experiments: must('e', text), lastUpdate: may('lu', int) });
const workerAnswer = layout({ user: may('s', text), experiments: may('e', text) });

let config: ExperimentConfig | undefined;
let state = saved.empty();
export let lastUserExpUpdateAt = 0;

/** A login has told who the player is: the variants that they have elsewhere replace those here. */
export const restoreExpOnLogin = signal(false);
/** When the player last got other variants on another device. */
export const serverUserExpTSToUpdate = signal(0);

let definitions = definitionsFile.empty();
let lastGameExpSyncAt = 0;
let currentSyncedUser = '';
/** The worker has answered, and its answer isn't applied yet. */
let isWorkerHeard = false;

export function init(given: ExperimentConfig): void {
  config = given;
  const isLoaded = load();
  // An empty list is the servers' word: they have ended all experiments.
  if (!isLoaded || state.experiments.length > 0) allocatePackaged(given.hardCodedExps);
  if (isLoaded) tellGame();
}

/** Whether there was anything to load. A damaged file counts as a missing one. */
function load(): boolean {
  try {
    state = saved.read(parseJson(RemoteFiles.copyOf(FILE).readFile()));
    lastUserExpUpdateAt = state.lastUserExpUpdateAt;
    return true;
  } catch {
    return false;
  }
}

function save(): void {
  const json = JSON.stringify(saved.write({ ...state, lastUserExpUpdateAt }));
  const fail = (error: unknown) => Log.e(`Experiments: Exception when writing experiments.${error}`);
  RemoteFiles.copyOf(FILE).writeFile(json).catch(fail);
}

/** Gives the player variants of those packaged experiments that are new here. */
function allocatePackaged(json: string): void {
  const packaged = readPackaged(json);
  const news = packaged.filter(({ expName, version }) => {
    const known = Number(find(expName)?.version);
    // The servers may have told of a later version than the app knows.
    return !(known < 0 || known >= Number(version));
  });
  if (news.length === 0) return;
  for (const one of news) {
    const previous = find(one.expName);
    allocateVariant(one, previous);
    const reason = previous ? 'version_mismatch' : 'exp_null';
    Track.trackCounter('debug', 'experiment', reason, one.expName, one.version, previous?.version, '', '0');
  }
  const names = news.map(({ expName }) => expName);
  state.experiments = [...state.experiments.filter(({ expName }) => !names.includes(expName)), ...news];
  // If this file was lost, the worker still knows what the player had, and that mustn't be overwritten.
  if (state.lastGameExpUpdate > 0) tellWorker();
  save();
}

function find(name: string): Experiment | undefined {
  const experiment = state.experiments.find(({ expName }) => expName === name);
  return experiment && isAvailable(experiment) ? experiment : undefined;
}

/** 0 for a player who isn't in the experiment. */
export function getChosenVariant(name: string): number {
  const experiment = find(name);
  return experiment ? variantOf(experiment) : 0;
}

export function doesExpExist(name: string): boolean {
  return find(name) !== undefined;
}

/** For developers: gives the player another variant of the experiment "content". */
export function assignExperiment(variant: string): void {
  const experiment = find('content');
  if (experiment) experiment.chosenVariant = variant;
}

/** Looks whether the content server has other experiments, when it is time. */
export function syncGameExperiments(isForced: boolean): void {
  if (!config || !User.isUserDataValid()) return;
  if (!isForced && !Util.passesBasicSyncChecks(lastGameExpSyncAt, config.syncInterval)) return;
  lastGameExpSyncAt = Util.getCurrentTimestamp();
  const game = `${Config.flutterGameShortName}/${Util.getPlatformID()}`;
  const path = `${Settings.get().environment}/experiments/${game}/config.json`;
  RemoteFiles.fetchFile(path, loadGameExperiments);
}

function loadGameExperiments(json: string): void {
  definitions = definitionsFile.read(parseJson(json));
  const isNews = definitions.lastUpdate > state.lastGameExpUpdate || isPlayerNews();
  if (isNews && !isWorkerHeard) {
    fetchUserExp();
    return;
  }
  if (isNews) allocate();
  tellGame();
}

function isPlayerNews(): boolean {
  return restoreExpOnLogin.peek() || serverUserExpTSToUpdate.peek() !== 0;
}

function tellGame(): void {
  steps.run(Util.checkAndCallVexoInit, above.updateUserExpAlloc);
}

/** Asks the worker what the player has. */
export function fetchUserExp(): void {
  isWorkerHeard = false;
  send('fe', 'userExp_fetch', {});
}

function tellWorker(): void {
  const entries = state.experiments.map((one) => [one.expName, one.version, variantOf(one)].join(':'));
  send('ue', 'userExp_update', { userExp: entries.join(',') || null });
}

/** Without an account there is nobody whose experiments the worker could keep. */
function send(action: string, label: string, more: Section): void {
  const sid = User.getSyncId();
  if (!config || !sid) return;
  Track.trackCounter('debug', 'experiment', label, '', '', '', '', '0');
  const data = User.getGameUserInfoHashParams({ sid, cli: `${Config.trackingClient}`, ...more });
  new Controller(config.workerURL, respHandler).sendRequest('uea', action, data);
}

function respHandler({ success, action, data }: JsonResponse): void {
  if (action === 'ue') {
    state.lastUserExperimentsSync = Util.getCurrentTimestamp();
    save();
  } else if (success && data) {
    takeAnswer(parseJson(data.userExp));
  }
}

function takeAnswer(answer: unknown): void {
  const { user, experiments } = workerAnswer.read(answer);
  currentSyncedUser = user;
  const entries = experiments.split(',').filter(Boolean);
  state.experimentsVariantsMap = Object.fromEntries(
    entries.map((entry) => {
      const [name, version, variant = ''] = entry.split(':');
      return [`${name}_${version}`, variant];
    }),
  );
  isWorkerHeard = true;
  if (isPlayerNews()) {
    syncGameExperiments(true);
  } else {
    allocate();
    tellGame();
  }
  if (User.shouldForceSyncGameObj.peek()) {
    User.shouldForceSyncGameObj.value = false;
    GameSync.syncToServer(true);
  }
}

/** Settles which variants the player has of today's experiments. Only then do these count as known. */
function allocate(): void {
  const experiments = readDefinitions(definitions.experiments);
  const known = new Map(state.experiments.map((one) => [one.expName, one]));
  const isWorkerBehind = experiments.some(
    (one) =>
      currentSyncedUser !== state.lastSyncedUser ||
      known.get(one.expName)?.version !== one.version ||
      !(keyOf(one) in state.experimentsVariantsMap),
  );
  state.experiments = experiments.flatMap((one) =>
    // The device keeps what it has of these.
    Number(one.version) < 0 ? (known.get(one.expName) ?? []) : settle(one),
  );
  if (isWorkerBehind) tellWorker();
  state.lastSyncedUser = User.getSyncId();
  state.lastGameExpUpdate = definitions.lastUpdate;
  lastUserExpUpdateAt = serverUserExpTSToUpdate.peek() || lastUserExpUpdateAt;
  serverUserExpTSToUpdate.value = 0;
  restoreExpOnLogin.value = false;
  isWorkerHeard = false;
  save();
}

function settle(experiment: Experiment): Experiment {
  const previous = find(experiment.expName);
  const held = state.experimentsVariantsMap[keyOf(experiment)];
  if (held !== undefined) return { ...experiment, chosenVariant: held };
  if (previous?.version === experiment.version) return { ...experiment, chosenVariant: previous.chosenVariant };
  if (previous && Number(previous.version) < 0) return previous;
  allocateVariant(experiment, previous);
  return experiment;
}

const keyOf = ({ expName, version }: Experiment) => `${expName}_${version}`;
