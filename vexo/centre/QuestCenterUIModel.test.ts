import { expect, test } from 'vitest';
import type { Section } from '../../platform/record.ts';
import { QuestServers } from '../testing/QuestServers.ts';
import { startQuests } from '../testing/startQuests.ts';

const types = { level: 'absoluteProgression', video: 'dailyQuest' };
/** Finishing a level. */
const level = (number: number, bt: string) => ({ qt: 'level', pa: `${number}`, bt });
const video = { qt: 'video', dq: true, cr: '0-i:1' };

/** The quest centre with these quests, open before a player who has finished level 30. */
async function open(quests: Record<string, Section>, { isMerged = false } = {}) {
  const section = (type: string, title = type) => ({ section_type: type, section_header_text: title });
  const quest_section_map = { daily: section('daily'), legendary: section('legendary', isMerged ? '' : undefined) };
  const questListUIData = { quest_section_map, should_merge_sections: isMerged };
  const variantUIData = { qc_control: { appBarUIData: {}, questListUIData } };
  const servers = new QuestServers(quests, types);
  servers.content['/qv_core_web/vexo/staging/27/quests_UI.json'] = JSON.stringify({ version: 1, variantUIData });
  const init = { vexoCustomisableQCVariant: 1 };
  const vexo = await startQuests({ types, servers, init, counted: { level: 30 } });
  const { QuestCenterUIModel } = await import('./QuestCenterUIModel.ts');
  const model = new QuestCenterUIModel();
  /** The quests on the screen, section by section. */
  const see = () =>
    model.sections.peek().map(({ look, rows }) => {
      const quests = rows.peek().map(({ quest }) => quest.peek().config.questId);
      return `${look.sectionType}: ${quests}`;
    });
  return { ...vexo, model, see };
}

test('the next quest of a bucket pushes the claimed one out, and a bucket that is done closes', async () => {
  const quests = { l40: level(40, 'a'), l50: level(50, 'a'), l35: level(35, 'b'), l60: level(60, 'c') };
  const { model, see, play, claim, time } = await open(quests);
  const list = model.sections.peek();
  const [row] = list[0].rows.peek();
  play({ level: 10 });
  await time.advance(0);
  expect(row.quest.peek().status).toBe(2);
  await claim('l40', 'l35');
  await time.advance(99);
  expect(see()).toEqual(['legendary: l40,l35,l60']);
  await time.advance(1);
  expect([see(), row.former.peek()?.config.questId]).toEqual([['legendary: l50,l35,l60'], 'l40']);
  expect(model.coins.peek()).toBe(50);
  await time.advance(350);
  expect([see(), row.former.peek()]).toEqual([['legendary: l50,l60'], undefined]);
  expect(model.sections.peek()).toBe(list);
});

test('a section goes with its last quest, once that has left', async () => {
  const { model, see, play, claim, time } = await open({ l40: level(40, 'a'), v1: video });
  expect(see()).toEqual(['legendary: l40', 'daily: v1']);
  play({ level: 10 });
  await claim('l40');
  await time.advance(499);
  expect(model.sections.peek()[0].rows.peek()[0].presence.peek()).toBe(0);
  expect(see()).toEqual(['legendary: l40', 'daily: v1']);
  await time.advance(1);
  expect(see()).toEqual(['daily: v1']);
});

test('a section without a title joins the one above it, where the servers want that', async () => {
  const quests = { v1: video, l40: level(40, 'a') };
  const { see, play, claim, time } = await open(quests, { isMerged: true });
  expect(see()).toEqual(['daily: v1,l40']);
  play({ level: 10 });
  await claim('l40');
  await time.advance(400);
  expect(see()).toEqual(['daily: v1']);
});
