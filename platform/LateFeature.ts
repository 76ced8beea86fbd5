import { wait } from './clock.ts';
import * as files from './files.ts';
import { giveBack, type Section } from './record.ts';

/** Loads a part of the game that comes later. On a phone's network that may take several tries. */
export async function loadLate<M>(fetchModule: () => Promise<M>): Promise<M> {
  for (;;) {
    const loaded = await fetchModule().catch(() => undefined);
    if (loaded) return loaded;
    await wait(5000);
  }
}

/** The parameters of one of the logic's functions, and what it gives. */
type Given<L, N extends keyof L> = L[N] extends (...given: infer G) => unknown ? G : never;
type Answer<L, N extends keyof L> = L[N] extends (...given: never) => infer A ? A : never;

/**
 * Logic that the first puzzle does without. Whoever needs it imports its door, a small module that names what the logic
 * can do, and how a call is taken that comes before it:
 *
 *     const race = new LateFeature(() => import('./race/index.ts'));
 *     export const completePuzzle = race.hears('completePuzzle');
 *     export const isRiverRaceWord = race.answers('isRiverRaceWord', false);
 */
export class LateFeature<L extends object> {
  /** Once it runs. */
  logic: L | undefined;
  private fetching: Promise<L> | undefined;
  private starting: Promise<L> | undefined;
  private tellOthers: (logic: L) => void = () => {};
  private readonly whenThere = new Promise<L>((resolve) => {
    this.tellOthers = resolve;
  });

  /** `start` runs before anybody else has a word with the logic. */
  constructor(
    private readonly fetchLogic: () => Promise<L>,
    private readonly start: (logic: L) => unknown = () => {},
  ) {}

  /** Has it on its way while what it waits for is loaded. */
  readonly fetch = (): Promise<L> => {
    this.fetching ??= loadLate(this.fetchLogic);
    return this.fetching;
  };

  /** Loads and starts it. A second call waits for the same. */
  readonly load = (): Promise<L> => {
    this.starting ??= this.begin();
    return this.starting;
  };

  private async begin(): Promise<L> {
    const logic = await this.fetch();
    await this.start(logic);
    this.logic = logic;
    this.tellOthers(logic);
    return logic;
  }

  /** What must not be lost: until the logic is there it waits, in its order. */
  hears<N extends keyof L>(name: N) {
    return async (...news: Given<L, N>): Promise<Awaited<Answer<L, N>>> =>
      await call(this.logic ?? (await this.whenThere), name, news);
  }

  /** What is asked, or matters only at its moment. Until the logic is there, this is the answer. */
  answers<N extends keyof L>(name: N, otherwise: Answer<L, N>) {
    return (...question: Given<L, N>) => (this.logic ? call(this.logic, name, question) : otherwise);
  }

  /** What somebody waits for: it brings the logic. */
  does<N extends keyof L>(name: N) {
    return async (...wish: Given<L, N>): Promise<Awaited<Answer<L, N>>> =>
      await call(this.logic ?? (await this.load()), name, wish);
  }
}

function call<L, N extends keyof L>(logic: L, name: N, given: Given<L, N>): Answer<L, N> {
  return (logic[name] as (...given: Given<L, N>) => Answer<L, N>)(...given);
}

interface Keeper {
  loadDataAndInit(section: Section): void;
  saveData(): Section;
}

/** The same for logic that keeps something in the saved game: it is loaded once that is back. Until then, its section waits. */
export class LateKeeper<L extends Keeper> extends LateFeature<L> {
  private section: Section = {};

  /** What can't be read of its section is kept aside by this name. */
  constructor(name: string, fetchLogic: () => Promise<L>, start: (logic: L) => unknown = () => {}) {
    super(fetchLogic, (logic) => {
      try {
        giveBack(this.section, logic.loadDataAndInit);
      } catch (error) {
        files.setAside(`/flutter-${name}.json`, JSON.stringify(this.section));
        reportError(error);
      }
      return start(logic);
    });
  }

  readonly loadData = (section: Section): void => {
    this.section = section;
  };

  readonly saveData = (): Section => this.logic?.saveData() ?? this.section;
}
