import * as files from '../../platform/files.ts';
import { parseJson } from '../../platform/record.ts';
import * as QuestFactory from '../config/QuestFactory/index.ts';
import { attempt, trackUnreadable } from '../config/QuestFactory/saved.ts';
import { LanguageSpecificQuestConfig } from '../records/QuestConfig.ts';
import { state } from '../state.ts';
import * as VexoConstants from '../VexoConstants.ts';
import * as VexoUtils from '../VexoUtils/index.ts';

/* The servers describe quests in English. For some other languages they have a file with the texts. */

const languages = ['de'];

let translation: LanguageSpecificQuestConfig | undefined;
let currLanguage = 'en';
/** The servers' newest is there. */
let isLoaded = false;

export function initialize(): void {
  currLanguage = state.init.language;
}

function isCurrentLanguageValid(): boolean {
  return languages.includes(currLanguage);
}

export function isLinguisticConfigReady(): boolean {
  return isLoaded || !isCurrentLanguageValid();
}

const getPath = () => VexoUtils.pathOf(`questConfig_${currLanguage}.json`);

export async function loadAndFetchQuestConfigs(): Promise<void> {
  if (!isCurrentLanguageValid()) return;
  const saved = parseJson(files.readText(getPath()));
  try {
    if (saved) translation = LanguageSpecificQuestConfig.read(saved);
  } catch {
    // The servers have it anew.
  }
  const url = `${VexoConstants.questTextsUrl()}${state.init.gameId}/questConfig_${currLanguage}.json`;
  QuestFactory.downloadJSONTextFile(url, handleFetchLangSpecificQuestConfig, 'LanSpecificQuestConfig');
}

function handleFetchLangSpecificQuestConfig(text: string): void {
  attempt('lang_config_parse_fail', () => takeTexts(text), trackUnreadable);
}

function takeTexts(text: string): void {
  const found = LanguageSpecificQuestConfig.read(JSON.parse(text));
  if (found.language !== currLanguage) return;
  if (found.version > (translation?.version ?? 0)) {
    translation = found;
    files.write(getPath(), text);
  }
  isLoaded = true;
}

/** Empty where the quest's own text holds. */
export function getOverriddenQuestDescInSelectedLang(questId: string): string {
  const quest = isCurrentLanguageValid() ? translation?.questIdToConfig.get(questId) : undefined;
  return quest?.description ?? '';
}
