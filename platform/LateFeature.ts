import { wait } from './clock.ts';
import type { Section } from './record.ts';

interface Logic {
  loadDataAndInit(section: Section): void;
  saveData(): Section;
}

/** Loads a part of the game that comes later. On a phone's network that may take several tries. */
export async function loadLate<M>(fetchModule: () => Promise<M>): Promise<M> {
  for (;;) {
    const loaded = await fetchModule().catch(() => undefined);
    if (loaded) return loaded;
    await wait(5000);
  }
}

/** The logic of a feature that isn't needed for the first puzzle. Until it is there, its saved section waits. */
export class LateFeature<L extends Logic> {
  logic: L | undefined;
  private section: Section = {};
  private fetching: Promise<L> | undefined;

  constructor(private readonly fetchLogic: () => Promise<L>) {}

  readonly loadData = (section: Section): void => {
    this.section = section;
  };

  readonly saveData = (): Section => this.logic?.saveData() ?? this.section;

  /** Has it on its way while what it waits for is loaded. */
  readonly fetch = (): Promise<L> => {
    this.fetching ??= loadLate(this.fetchLogic);
    return this.fetching;
  };

  /** Once the saved game is back. */
  async load(): Promise<L> {
    const logic = await this.fetch();
    try {
      logic.loadDataAndInit(this.section);
    } catch (error) {
      // What can't be read begins anew, and the page's own error event tells of it.
      logic.loadDataAndInit({});
      queueMicrotask(() => {
        throw error;
      });
    }
    this.logic = logic;
    return logic;
  }
}
