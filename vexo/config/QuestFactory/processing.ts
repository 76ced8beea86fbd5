import { layout, may, optional, tableOf, text } from '../../../platform/record.ts';
import { state } from '../../state.ts';
import * as VexoConstants from '../../VexoConstants.ts';
import { downloadJSONTextFile } from './downloads.ts';
import { attempt, save, trackUnreadable, useSaved } from './saved.ts';

/* How quests of each type are counted. The game has its own idea of it, the servers have the last word. */

const FILE = 'quest_type_processing.json';

const Rules = optional(tableOf(layout({ processingType: may('processingType', optional(text)) })));

export function loadProcessing(): void {
  useSaved(FILE, 'processing_load_fail', apply, trackUnreadable);
}

export async function fetchProcessing(): Promise<void> {
  await downloadJSONTextFile(
    VexoConstants.questTypeProcessingUrl(),
    handleFetchQuestTypeProcessingConfig,
    'ProcessingType',
  );
}

function handleFetchQuestTypeProcessingConfig(json: string): void {
  const take = () => {
    apply(json);
    save(FILE, json);
  };
  attempt('processing_parse_fail', take, trackUnreadable);
}

function apply(json: string): void {
  const rules = Rules.read(JSON.parse(json));
  if (!rules?.size) return;
  for (const [questType, { processingType }] of rules) {
    const params = state.init.questTypeParams.get(questType);
    if (params && processingType !== undefined) params.processingType = processingType;
  }
  state.isProcessingLoaded = true;
}
