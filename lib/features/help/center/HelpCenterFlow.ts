import dataTexts from '../../../../assets/configs/ccpa_support.json';
import { layout, listOf, may, must, tableOf, text } from '../../../../platform/record.ts';
import { ServedRecord } from '../../../../platform/ServedRecord.ts';
import { withPlainMarks } from '../../../../wire/texts.ts';
import * as Config from '../../../core/Config.ts';
import * as Settings from '../../../core/Settings.ts';
import { pathOf } from '../../../core/storage/FileManager.ts';
import * as Util from '../../../core/Util/index.ts';
import { openConversation, openPage, openWebPage } from '../pages.ts';

/* What the help centre says, and where its entries lead. It is edited on the servers. */

/** "url" opens its only entry as a page, "list" shows its entries; any other does nothing. */
const topic = layout({ actionType: may('at', text), actions: may('a', listOf(text)) });

const content = layout({
  /** The first entry is the heading. */
  home: must('home', listOf(text)),
  topics: may('topics', tableOf(topic)),
  /** Answers by their questions. */
  suggestions: may('suggestions', tableOf(text)),
});

const HEADING = 'HOW CAN WE HELP YOU?';
const POLICY = 'Privacy Policy';

const helpCenter = new ServedRecord(
  () => ({
    path: pathOf(`${Config.gid}-support.json`),
    url: `${Settings.get().contentUrl}/qv_core_web/support/${Config.gid}/support.json`,
  }),
  content,
  () => ({
    home: [HEADING, 'Write to Us', 'My Data', POLICY],
    topics: new Map([
      [HEADING, { actionType: 'none', actions: [] }],
      [POLICY, { actionType: 'url', actions: [`${Settings.get().policyUrl}/privacy`] }],
    ]),
    suggestions: new Map([['My Data', dataTexts.myDataHomeInfo1]]),
  }),
);

export function loadData(): void {
  helpCenter.load();
}

export function getHomeItemList(): readonly string[] {
  return helpCenter.value.home;
}

/** The answer to a question; empty when it has none any more. */
export function getSuggestion(title: string): string {
  return helpCenter.value.suggestions.get(title) ?? '';
}

/** Letters from which on the search has something to say. */
export const LEAST = 3;

export function getTopicsMatchingSearchQuery(query: string): string[] {
  const { topics, suggestions } = helpCenter.value;
  if (query.length < LEAST) return [];
  const plain = (text: string) => withPlainMarks(text).toLowerCase();
  return [...topics.keys(), ...suggestions.keys()].filter((title) => plain(title).includes(plain(query)));
}

/** The entry of the first page below which the player is. */
export let currentTopicForTracking = '';

export function tapHomeItem(title: string): void {
  currentTopicForTracking = title;
  Util.sendTracking('help_center', '', '', title, '', 'click');
  handleItemClick(title);
}

export function tapListItem(title: string): void {
  Util.sendTracking('help_center', '', '', currentTopicForTracking, title, 'click');
  handleItemClick(title);
}

/** What leads nowhere else leads to the people behind the game. */
export function handleItemClick(title: string): void {
  const { topics, suggestions } = helpCenter.value;
  const topic = topics.get(title);
  if (title.toUpperCase() === 'MY DATA') openPage('/myDataHome');
  else if (suggestions.has(title)) openPage('/helpCenterSuggestion', { title });
  else if (!topic) openConversation();
  else if (topic.actionType === 'list') openPage('/helpCenterSubList', { title, entries: topic.actions });
  else if (topic.actionType === 'url' && topic.actions[0]) openWebPage(topic.actions[0]);
}
