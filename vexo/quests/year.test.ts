import { expect, test } from 'vitest';
import type { TestDisk } from '../../platform/testing/disk.ts';
import { randomFrom } from '../../tools/content/random.ts';
import { QuestServers } from '../testing/QuestServers.ts';
import { startQuests } from '../testing/startQuests.ts';

const HOUR = 3_600_000;
const levels = [100, 200, 300, 400, 500];
const quests = {
  d1: { qt: 'dailyPuzzles', dq: true, cr: '0-i:3' },
  d2: { qt: 'dailyVideos', dq: true, cr: '0-i:1' },
  ...Object.fromEntries(levels.map((level) => [`l${level}`, { qt: 'level', pa: `${level}`, bt: 'levels' }])),
};
const types = { dailyPuzzles: 'dailyQuest', dailyVideos: 'dailyQuest', level: 'absoluteProgression' };

test('in 300 days of lost, late and doubled answers, kills and midnights, every quest is paid exactly once', async () => {
  const random = randomFrom(7);
  const luck = (count: number) => Math.floor(random() * count);
  const servers = new QuestServers(quests, types);
  const late: (() => void)[] = [];
  servers.deliver = async (serve) => {
    const fate = luck(10);
    if (fate === 0) return 'lost';
    if (fate === 1) return 'refused';
    if (fate === 2) return new Promise((answer) => late.push(() => answer(serve())));
    const answer = serve();
    if (fate === 3) serve();
    return fate === 4 ? 'lost' : answer;
  };

  let now = new Date('2026-03-02T10:00').getTime();
  let saved = {
    device: servers.addDevice(),
    game: {},
    counted: { dailyPuzzles: 0, dailyVideos: 0, level: 0 } as Record<string, number>,
  };
  const start = async (disk?: TestDisk) => {
    const started = await startQuests({ servers, disk, ...saved, now: new Date(now).toISOString() });
    const { answers, counted } = started;
    const { addCash } = answers;
    answers.addCash = (message) => {
      const day = `${message.questId}`.startsWith('d') ? new Date(started.time.epoch()).toDateString() : '';
      const payment = `paid ${message.questId} ${day}`;
      counted[payment] = (counted[payment] ?? 0) + 1;
      addCash?.(message);
    };
    saved = started.saved;
    return started;
  };
  let phone = await start();

  for (let day = 0; day < 300; day++) {
    now = phone.time.epoch() + (12 + luck(24)) * HOUR;
    if (luck(3) === 0) phone = await start(phone.disk);
    else await phone.sleepUntil(new Date(now).toISOString());
    phone.game.isOnline = luck(4) > 0;
    for (let puzzle = luck(6); puzzle > 0; puzzle--) {
      phone.play({ dailyPuzzles: 1, dailyVideos: luck(2), level: 1 });
      if (luck(4) > 0) await phone.save();
    }
    phone.claim(...Object.keys(quests));
    await phone.time.advance(luck(90_000));
    for (const answer of late.splice(0)) answer();

    const { counted, game, time } = phone;
    const payments = Object.entries(counted).filter(([name]) => name.startsWith('paid'));
    expect(payments.filter(([, times]) => times !== 1)).toEqual([]);
    if (!game.isOnline) continue;
    const today = new Date(time.epoch()).toDateString();
    const due = [
      ...(counted.dailyPuzzles && counted.dailyPuzzles >= 3 ? [`paid d1 ${today}`] : []),
      ...(counted.dailyVideos ? [`paid d2 ${today}`] : []),
      ...levels.filter((level) => (counted.level ?? 0) >= level).map((level) => `paid l${level} `),
    ];
    expect(payments.map(([name]) => name)).toEqual(expect.arrayContaining(due));
  }
  expect(phone.game.coins).toBeGreaterThan(5000);
});
