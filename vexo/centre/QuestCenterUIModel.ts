import { batch, type Signal, signal } from '@preact/signals';
import { Owner } from '../../platform/Owner.ts';
import * as GameState from '../client/GameState.ts';
import * as DailyQuests from '../quests/DailyQuests/index.ts';
import * as Quests from '../quests/Quests/index.ts';
import type { QuestCenterSectionUIData, QuestListUIData } from '../records/QuestCenterUIMetaData.ts';
import type { QuestViewData } from '../records/QuestViewData.ts';
import * as QuestCenterAssetLoaderModel from './QuestCenterAssetLoaderModel.ts';
import { open, paying, type QuestCentre } from './QuestCentre.ts';
import * as QuestManagerViewModel from './QuestManagerViewModel/index.ts';
import { QuestRow } from './QuestRow.ts';

/** A tile with its quests. */
export interface Section {
  readonly look: QuestCenterSectionUIData;
  /** Of the daily quests that a new player doesn't have yet, only the time is there. */
  readonly isLocked: boolean;
  readonly rows: Signal<readonly QuestRow[]>;
}

/** The same before it is on the screen. */
interface Content extends Pick<Section, 'look' | 'isLocked'> {
  readonly quests: readonly QuestViewData[];
}

/** By the way in which their quests are counted; all others are legendary. */
const sectionTypes = new Map([
  ['installGame', 'xpromo'],
  ['dailyQuest', 'daily'],
  ['dailyQuestVarKey', 'daily'],
  ['weeklyQuest', 'weekly'],
]);

/**
 * Which quests the screen shows, from its opening to its closing. The engine makes its list anew after each change; here the
 * two are compared, so that players see what has become of a quest.
 */
export class QuestCenterUIModel extends Owner implements QuestCentre {
  /** The list begins anew, from its top, with each new value. */
  readonly sections = signal<readonly Section[]>([]);
  /** What the wallet counts up to. */
  readonly coins = signal(GameState.getCoins());
  private isOutdated = false;
  private isRebuilding = false;

  constructor() {
    super();
    open(this);
    this.show();
  }

  /** Changes come in bursts, and each takes a while to be shown: the last one counts. */
  async uiRebuild(): Promise<void> {
    this.isOutdated = true;
    if (this.isRebuilding) return;
    this.isRebuilding = true;
    while (this.isOutdated) {
      // All that is said at once is heard first.
      await Promise.resolve();
      this.isOutdated = false;
      await this.rebuild();
    }
    this.isRebuilding = false;
  }

  private async rebuild(): Promise<void> {
    this.coins.value = GameState.getCoins();
    if (paying.peek().length > 0) return;
    const latest = getListOfSections();
    const types = new Set(latest.map(typeOf));
    const gone = this.sections.peek().filter((section) => !types.has(typeOf(section)));
    if (gone.length === 0 && types.size === this.sections.peek().length) return this.update(latest);
    for (const { rows } of gone) for (const row of rows.peek()) row.remove();
    await this.pause(500);
    this.show();
  }

  private show(): void {
    this.end();
    this.sections.value = getListOfSections().map(({ quests, ...section }) => ({
      ...section,
      rows: signal(quests.map((quest) => new QuestRow(quest))),
    }));
  }

  /** Each row belongs to a bucket, of which it shows one quest after the other. A new bucket waits for the next list. */
  private async update(latest: readonly Content[]): Promise<void> {
    const quests = new Map(latest.flatMap(({ quests }) => quests.map((quest) => [quest.config.bucketId, quest])));
    const shown = this.sections.peek().flatMap(({ rows }) => rows.peek());
    const buckets = new Set(shown.map(({ bucketId }) => bucketId));
    /** Whoever has paid for the first time goes on in another bucket. */
    const successorOf = ({ bucketId }: QuestRow) => {
      const payerBucket = Quests.getPayerBucket(bucketId) ?? bucketId;
      return quests.get(bucketId) ?? (buckets.has(payerBucket) ? undefined : quests.get(payerBucket));
    };
    const changes = shown.map((row) => ({ row, next: successorOf(row) }));
    if (changes.some(({ row, next }) => next && row.isAnother(next))) await this.pause(100);
    batch(() => {
      for (const { row, next } of changes) {
        if (next) row.update(next);
        else this.remove(row);
      }
    });
  }

  private async remove(row: QuestRow): Promise<void> {
    await row.remove();
    for (const { rows } of this.sections.peek()) rows.value = rows.peek().filter((other) => other !== row);
  }

  private end(): void {
    for (const { rows } of this.sections.peek()) for (const row of rows.peek()) row.dispose();
  }

  override dispose(): void {
    this.end();
    super.dispose();
  }
}

const typeOf = ({ look, isLocked }: Content | Section) => `${look.sectionType} ${isLocked}`;

/** What there is to show just now, from the top down. */
function getListOfSections(): Content[] {
  const { questListUiData: list } = QuestManagerViewModel.getQuestCenterUIData();
  if (!list) return [];
  const grouping = getLatestSectionQuestListMap(list);
  const sections = [...grouping].flatMap(([type, quests]): Content[] => {
    const look = list.questSectionMap.get(type);
    // Without its pictures, a section would look broken.
    const isWhole = look && QuestCenterAssetLoaderModel.areThere(look.sectionSpecificAssets.values());
    return isWhole ? [{ look, isLocked: false, quests }] : [];
  });
  const daily = list.questSectionMap.get('daily');
  const isLocked =
    list.shouldShowDQLockTimer &&
    !grouping.has('daily') &&
    Boolean(daily?.sectionSpecificAssets.get('lock_img')) &&
    !DailyQuests.isDailyQuestEligibleDays();
  return daily && isLocked ? [{ look: daily, isLocked, quests: [] }, ...sections] : sections;
}

/** The player's quests by section, in the engine's order; the sections by the place of their first bucket. */
function getLatestSectionQuestListMap(look: QuestListUIData): Map<string, QuestViewData[]> {
  const found = new Map<string, QuestViewData[]>();
  for (const quest of Quests.getSortedQuestList()) {
    const type = sectionTypes.get(Quests.getProcessingType(quest.config.questType)) ?? 'legendary';
    found.set(type, [...(found.get(type) ?? []), quest]);
  }
  const placeOf = (quests: QuestViewData[]) => Math.min(...quests.map(({ config }) => config.bucketPosition));
  const sections = [...found].sort(([, a], [, b]) => placeOf(a) - placeOf(b));
  if (!look.shouldMergeSections) return new Map(sections);
  const merged: typeof sections = [];
  for (const [type, quests] of sections) {
    const before = merged.at(-1);
    if (before && !look.questSectionMap.get(type)?.sectionHeaderText) before[1].push(...quests);
    else merged.push([type, quests]);
  }
  return new Map(merged);
}
