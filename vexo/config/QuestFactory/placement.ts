import { isMap, type Section } from '../../../platform/record.ts';
import { QuestBucketContents, QuestConfig } from '../../records/QuestConfig.ts';

/*
 * The servers' file has all quests, and for each variant of players the buckets in which they stand: of a bucket, players
 * see one quest at a time. What is kept of it is one configuration for each quest.
 */

export const CONTROL = 'qc_control';

interface Placed {
  /** The quests of this player, and all that there are. */
  current: Map<string, QuestConfig>;
  all: Map<string, QuestConfig>;
}

/** A quest that is in none of the variant's buckets has its place in the last variant, or in the first that knows it. */
export function placeQuests(variants: Section, quests: Section, chosen: string, last: string): Placed {
  const byId = new Map(Object.entries(quests).filter((entry): entry is [string, Section] => isMap(entry[1])));
  const places = findPlaces(variants, byId, chosen);
  const placed: Placed = { current: new Map(), all: new Map() };
  for (const [questId, quest] of byId) {
    const own = places.get(questId);
    const source = own?.get(chosen) ?? own?.get(last) ?? own?.values().next().value ?? quest;
    const config = readQuest(questId, source);
    if (!config) continue;
    placed.all.set(questId, config);
    if (source.variantKey === chosen) placed.current.set(questId, config);
  }
  return placed;
}

/** A quest that can't be read costs no other. */
function readQuest(questId: string, source: Section): QuestConfig | undefined {
  try {
    return { ...QuestConfig.read(source), questId };
  } catch {
    return undefined;
  }
}

/** By quest and variant, the quest as it is there. */
function findPlaces(variants: Section, quests: Map<string, Section>, chosen: string) {
  const places = new Map<string, Map<string, Section>>();
  for (const [variantKey, variant] of Object.entries(variants)) {
    bucketsOf(variant).forEach(({ bucketType, priority, contents, overrides }, bucket) => {
      contents.forEach((questId, place) => {
        const quest = quests.get(questId);
        // Some quests name their variant themselves.
        if (!quest || quest.variantKey === chosen) return;
        const placed: Section = { ...quest, variantKey, b: bucket + 1, p: place + 1, qp: priority, bt: bucketType };
        const known = Object.entries(overrides.get(questId) ?? {}).filter(([key]) => Object.hasOwn(placed, key));
        const own = places.get(questId) ?? new Map();
        places.set(questId, own.set(variantKey, { ...placed, ...Object.fromEntries(known) }));
      });
    });
  }
  return places;
}

export function hasBuckets(variant: unknown): boolean {
  return isMap(variant) && isMap(variant.buckets) && Object.keys(variant.buckets).length > 0;
}

function bucketsOf(variant: unknown): QuestBucketContents[] {
  const buckets = isMap(variant) && isMap(variant.buckets) ? Object.values(variant.buckets) : [];
  return buckets.flatMap(readBucket).sort((a, b) => a.priority - b.priority);
}

function readBucket(bucket: unknown): QuestBucketContents[] {
  try {
    return [QuestBucketContents.read(bucket)];
  } catch {
    return [];
  }
}
