import { reasonOf } from '../../platform/reasonOf.ts';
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
  fill?(): Partial<R>;
  onLoad?(record: R): void;
  /** Under which a save request of the game has the record. */
  saveKey?: string;
  onSaveRequest?(record: R): void;
  /** What the game has sent can't be read: the record stays as it is. Without it, that is put on record as any fault. */
  onDamage?(reason: string): void;
  /** Under which the game has its callbacks. */
  callback?: string;
  /** What begins anew with a day. */
  inDay?: Partial<R>;
  /** What else a new day changes. */
  onNewDay?(record: R): void;
  /** What begins anew with a session. */
  inSession?: Partial<R>;
  /** The game hears which fields these are. */
  tellsFields?: true;
  /** It hears nothing of new sessions. */
  isQuiet?: true;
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
    const { key, record, isFlatInOldFiles, fill, onLoad } = this.options;
    const found = state.player?.[key];
    const isNew = found === undefined || found === null;
    const fields = isNew && isFlatInOldFiles ? saved : found;
    giveBack(isMap(fields) ? fields : {}, (some) => {
      const read = record.read(some);
      if (isNew) Object.assign(read as object, fill?.());
      onLoad?.(read);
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
    const { saveKey = '', record, onSaveRequest, onDamage } = this.options;
    const changed = request[saveKey];
    if (!isMap(changed)) return;
    try {
      this.record = record.read(changed);
      onSaveRequest?.(this.record);
    } catch (error) {
      if (!onDamage) throw error;
      onDamage(reasonOf(error));
    }
  }

  updateDailyData(): void {
    const { inDay, onNewDay } = this.options;
    if (!this.record || !(inDay || onNewDay)) return;
    Object.assign(this.record as object, inDay);
    onNewDay?.(this.record);
    this.tellGame('dailyUpdate');
  }

  inSessionResetData(): void {
    const { inSession, isQuiet } = this.options;
    if (!this.record || !inSession) return;
    Object.assign(this.record as object, inSession);
    if (!isQuiet) this.tellGame('sessionUpdate');
  }

  private tellGame(src: 'init' | 'dailyUpdate' | 'sessionUpdate'): void {
    const { callback = '', record, inSession = {}, tellsFields } = this.options;
    if (!this.record) return;
    const fields = src === 'sessionUpdate' ? Object.keys(inSession).join(',') : '';
    VexoUtils.callFeature(callback, 'initialise', {
      featureDataString: JSON.stringify(record.write(this.record)),
      src,
      ...(tellsFields && { fields }),
    });
  }
}
