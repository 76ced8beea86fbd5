import { giveBack, isMap, type Kind, type Section } from '../../platform/record.ts';
import type { QuestGeneralData } from '../records/QuestGeneralData.ts';
import { state } from '../state.ts';
import * as VexoUtils from '../VexoUtils/index.ts';

/** The fields of the player's file that promotions have for themselves. */
type Key = { [K in keyof QuestGeneralData]: unknown extends QuestGeneralData[K] ? K : never }[keyof QuestGeneralData];

interface Options<R> {
  key: Key;
  record: Kind<R>;
  /** In old files its fields stand among the others. */
  isFlatInOldFiles?: true;
  /** Gives a new record what the defaults don't say. */
  fill?(record: R): void;
  /** Under which a save request of the game has the record. */
  saveKey?: string;
  /** Under which the game has its callbacks. */
  callback?: string;
  onNewDay?(record: R): void;
  onNewSession?(record: R): void;
  /** What a new session changes, between commas, where the game wants to know. */
  sessionFields?: string;
}

/**
 * A promotion. The game counts what players have seen and tapped of it. Here the record is kept from start to start, begins
 * anew with a day or a session, and goes to the game each time.
 */
export class Feature<R> {
  /** None before the player's file is read. */
  record: R | undefined;

  constructor(private readonly options: Options<R>) {}

  /** Takes the record from the player's file. Throws when some of it was damaged, and lost. */
  load(saved: Section): void {
    const { key, record, isFlatInOldFiles, fill } = this.options;
    const found = state.player?.[key];
    const isNew = found === undefined || found === null;
    const fields = isNew && isFlatInOldFiles ? saved : found;
    giveBack(isMap(fields) ? fields : {}, (some) => {
      const read = record.read(some);
      if (isNew) fill?.(read);
      this.record = read;
      this.tellGame('init');
    });
  }

  /** Puts the record back. What was never taken stays as it was. */
  keep(): void {
    const { key, record } = this.options;
    if (state.player && this.record) state.player[key] = record.write(this.record);
  }

  handleSaveRequest(request: Section): void {
    const { saveKey = '', record } = this.options;
    const changed = request[saveKey] ?? undefined;
    if (changed !== undefined) this.record = record.read(changed);
  }

  updateDailyData(): void {
    const { onNewDay } = this.options;
    if (!this.record || !onNewDay) return;
    onNewDay(this.record);
    this.tellGame('dailyUpdate');
  }

  inSessionResetData(): void {
    const { onNewSession } = this.options;
    if (!this.record || !onNewSession) return;
    onNewSession(this.record);
    this.tellGame('sessionUpdate');
  }

  private tellGame(src: 'init' | 'dailyUpdate' | 'sessionUpdate'): void {
    const { callback = '', record, sessionFields } = this.options;
    if (!this.record) return;
    const fields = src === 'sessionUpdate' ? sessionFields : '';
    VexoUtils.callFeature(callback, 'initialise', {
      featureDataString: JSON.stringify(record.write(this.record)),
      src,
      ...(sessionFields !== undefined && { fields }),
    });
  }
}
