import type { QuestProgressData } from '../../records/QuestProgressData.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';

/* Progress as one text, for the servers and the maker's other games: "d1~3~5^l50~1~20^", or the same compressed. */

const plain = { gap: '~', end: '^' };
const compressed = { gap: ':', end: ';' };

export function getEncodedProgress(progress: ReadonlyMap<string, QuestProgressData>, isCompressed = false): string {
  const { gap, end } = isCompressed ? compressed : plain;
  const text = [...progress.values()].map((record) => getEncodedQuestEntry(record, gap) + end).join('');
  return VexoUtils.sanitizeStringForRest(isCompressed ? VexoUtils.compressProgress(text) : text);
}

export function getEncodedQuestEntry({ questId, status, params }: QuestProgressData, gap = plain.gap): string {
  return [questId, status, ...params].join(gap);
}

/** What can't be read is left out. */
export function decodeGameProgress(text: string, isCompressed = false): Map<string, QuestProgressData> {
  const { gap, end } = isCompressed ? compressed : plain;
  const decoded = decode(text);
  const entries = (isCompressed ? VexoUtils.decompressServerProgress(decoded) : decoded).split(end).filter(Boolean);
  return new Map(
    entries.map((entry) => {
      const [questId = '', status, ...params] = entry.split(gap);
      return [questId, { questId, status: VexoUtils.safeInt(status), params }];
    }),
  );
}

function decode(text: string): string {
  const decoded = VexoUtils.decodeUri(text);
  if (decoded !== undefined) return decoded;
  VexoUtils.sendTracking('Xpromo', '', 'URI malformed', 'quest_center', 'progress_decode_exception', '');
  return text;
}
