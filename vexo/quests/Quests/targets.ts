import type { QuestConfig } from '../../records/QuestConfig.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import { getProcessingType } from './configuration.ts';
import { getRecord } from './rounds.ts';

/** The player's day in the game: 0 is the one on which they came. */
export function getDXValue(): number {
  const came = state.game?.userCreatedTimestamp ?? 0;
  return VexoUtils.getDaysDiffBetweenTimestamps(VexoUtils.getCurrentTimestamp(), came);
}

/** How much there is to do; -1 when the quest isn't for this player, or makes no sense. */
export function getQuestTargetForQuestConfig(quest: QuestConfig): number {
  const { questId, questType, cr, creatives } = quest;
  const processing = getProcessingType(questType);
  const isDaily = processing === 'dailyQuest' || processing === 'dailyQuestVarKey';
  if (isDaily || processing === 'absoluteProgressionInTime') {
    // Whoever has begun keeps their target.
    const begun = VexoUtils.safeInt(getRecord(questId)?.params[2]);
    if (begun > 0) return begun;
  }
  const byDay = cr ? Math.trunc(getValueInRange(cr.split(';'), getDXValue())) : undefined;
  const metric = state.game?.questTypeSpecificMetrics.get(questType) ?? state.init.genericMetric;
  const byMetric = creatives && metric !== -1 ? getValueInRange(creatives.split(','), metric) : undefined;
  const areBoth = byDay !== undefined && byMetric !== undefined;
  if (areBoth && (byDay === -1 || byMetric === -1)) return -1;
  let target = isDaily ? (byDay ?? -1) : getOwnTarget(processing, quest.params);
  if (areBoth && (isDaily || processing === 'absoluteProgressionInTime')) target = Math.floor(byDay * byMetric);
  // All counting begins at 0: nothing to do would be a present.
  return target > 0 ? target : -1;
}

function getOwnTarget(processing: string, params: string): number {
  switch (processing) {
    case 'absoluteProgression':
    case 'absoluteProgressionMultiGrant':
    case 'consecutiveDays':
    case 'relativeProgression':
      return VexoUtils.safeInt(params);
    case 'multiAction':
      return params ? VexoUtils.safeInt(params) : 1;
    case 'absoluteProgressionInTime':
    case 'multiActionConditional':
      return VexoUtils.safeInt(params.split(':')[0]);
    case 'singleAction':
    case 'singleActionRedirect':
    case 'pureSurfacing':
    case 'installGame':
      return 1;
    default:
      return -1;
  }
}

/** Of ranges like "0-3:1", "4-i:2", the value of the first that reaches up to the key, or else of the one without an end. */
function getValueInRange(ranges: readonly string[], key: number): number {
  let rest = -1;
  for (const range of ranges) {
    if (!range) break;
    const [keys = '', text] = range.split(':');
    const end = keys.split('-')[1];
    const value = VexoUtils.safeDouble(text) || -1;
    if (end === 'i') rest = value;
    else if (VexoUtils.safeInt(end) >= key) return value;
  }
  return rest;
}
