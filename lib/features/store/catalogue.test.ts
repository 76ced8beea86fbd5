import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test.each(['android', 'ios'] as const)('the packaged catalogues for %s are complete', async (platform) => {
  const { Payments, StoreLogic, catalogue } = await startGame({ settings: { platform } });
  await catalogue.initStoreScreenUIInfo();
  const { rows = [], payers, others } = StoreLogic.catalogue.value ?? {};
  expect(rows.map(({ pid, price }) => [pid, price])).toEqual(Object.entries(Payments.consumables));
  const contents = new Map<string, string>();
  for (const { packs, miniStoreViews, fullStoreViews } of [payers, others].flatMap((all) => all ?? [])) {
    const listed = Object.values({ ...miniStoreViews, ...fullStoreViews }).flat();
    expect(Object.keys(packs)).toEqual(expect.arrayContaining(listed));
    expect(Object.values(packs).map(({ id }) => id)).toEqual(expect.arrayContaining(['noads_6', 'noads_10']));
    for (const [key, pack] of Object.entries(packs)) {
      // A purchase may be paid when the player is already offered other packs.
      expect(contents.get(pack.id) ?? JSON.stringify(pack)).toBe(JSON.stringify(pack));
      contents.set(pack.id, JSON.stringify(pack));
      if (!/^[lr]d\d$/.test(key)) continue;
      expect(pack.duration).toBeGreaterThan(0);
      expect(miniStoreViews[`${key}_view`]).toContain(key);
    }
  }
  expect(contents.size).toBe(19);
  // A running deal goes on after the player's first purchase.
  const deals = Object.keys(others?.packs ?? {}).filter((key) => /^[lr]d\d$/.test(key));
  expect(Object.keys(payers?.packs ?? {})).toEqual(expect.arrayContaining(deals));
});
