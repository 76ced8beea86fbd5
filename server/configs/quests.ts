import { sisterGames } from '../../wire/makersGames.ts';
import { type QuestType, questTypes } from '../../wire/questTypes.ts';

/*
 * The quests, bucket by bucket, from the top of the quest centre to its end. A bucket shows one at a time.
 *
 * For a new season, change the texts, coins and targets of the daily quests in place. What was claimed never comes again,
 * so other quests get new ids, behind the old ones of their bucket. Take none out: whoever has finished it could no longer
 * claim it. Then raise the versions in `runtimes.ts` (`vexo_qc_ab_…`), or games keep what they have.
 */

/** In the store, too. */
export const COINS_PER_DOLLAR = 250;

/** In the short keys that games read. */
type Quest = Record<string, unknown>;
type Bucket = Record<string, Quest>;

const quest = (type: QuestType, text: string, coins: number, more: Quest = {}): Quest => ({
  qt: type,
  d: text,
  re: coins / COINS_PER_DOLLAR,
  gh: 27,
  cl: [0, 1, 2],
  enabled: 1,
  ...more,
});

const daily = (type: QuestType, text: string, coins: number, targets: number[]) =>
  quest(type, text, coins, { dq: true, cr: byDay(targets) });

/** Finishing so many levels within so many hours. */
const inTime = (levels: number, hours: number, time: string, coins: number) =>
  quest('levelCompleteInTime', `Finish %value% levels in ${time}`, coins, { pa: `${levels}:${hours}:0:0` });

const level = (number: number, coins: number): [string, Quest] => [
  `l${number}`,
  quest('levelComplete', `Finish level ${number}`, coins, { pa: `${number}` }),
];

const daysInRow = (days: number, coins: number) =>
  quest('playConsecutiveDays', `Come back ${days} days in a row`, coins, { pa: `${days}` });

function install(...ids: number[]): Bucket {
  const games = ids.flatMap((id) => sisterGames.filter((game) => game.id === id));
  return Object.fromEntries(
    games.map(({ id, name, app, appStoreId }) => {
      const pa = `${app}:::${appStoreId}:${app}`;
      return [`g${id}`, quest('installGame', `Install and play ${name}`, 100, { pa, cg: 1, gh: id, gs: [27] })];
    }),
  );
}

const buckets: Record<string, Bucket> = {
  puzzles: { d1: daily('dailyQuestsPuzzleClears', 'Solve %value% puzzles', 20, [5, 3, 3, 4, 6, 4, 5]) },
  videos: { d2: daily('dailyQuestsWatchToEarn', 'Watch %value% videos', 15, [1, 3, 2, 2, 1, 3, 1]) },
  challenge: { d3: daily('dailyQuestsDailyChallenge', "Solve today's Daily Challenge", 25, [1]) },
  'games 1': install(46, 43, 41),
  'games 2': install(42, 45),
  'games 3': install(47, 44),
  clock: { t1: inTime(8, 24, '24 hours', 40), t2: inTime(20, 72, '3 days', 75) },
  levels: Object.fromEntries([
    level(50, 75),
    ...[100, 150, 200].map((number) => level(number, 100)),
    ...[250, 300].map((number) => level(number, 125)),
    ...[400, 500, 600, 700, 800, 900, 1000, 1100, 1200].map((number) => level(number, 150)),
  ]),
  loyalty: { s7: daysInRow(7, 75), s14: daysInRow(14, 100), s30: daysInRow(30, 150) },
  // From the eighth day on.
  store: { b1: quest('purchaseCoins', 'Buy anything in the store', 150, { ea: 7 }) },
};

/** The file that games read. */
export const quests = {
  qc: {
    qc_control: {
      buckets: Object.fromEntries(
        Object.entries(buckets).map(([name, quests], i) => {
          return [name, { bucketType: name, priority: (i + 1) * 10, contents: Object.keys(quests) }];
        }),
      ),
    },
  },
  quests: Object.assign({}, ...Object.values(buckets)) as Bucket,
};

/** How games count a quest of each type. */
export const questRules = Object.fromEntries(
  Object.entries(questTypes).map(([type, { way: processingType }]) => [type, { processingType }]),
);

/** Another target for each day since the install, over and over. After eight weeks it changes by the week. */
function byDay(targets: number[]): string {
  if (targets.length === 1) return `0-i:${targets[0]}`;
  const days = Array.from({ length: 56 }, (_, day) => `${day}-${day}:${targets[day % 7]}`);
  const weeks = Array.from({ length: 44 }, (_, i) => {
    const from = 56 + i * 7;
    return `${from}-${from + 6}:${targets[(8 + i) % 7]}`;
  });
  return [...days, ...weeks, `364-i:${targets[0]}`].join(';');
}
