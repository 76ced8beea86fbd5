import { expect, test, vi } from 'vitest';
import { StorageFull } from '../platform/Disk.ts';
import type { Purchase } from '../platform/purchases.ts';
import type { Section } from '../platform/record.ts';
import { type Claim, readClaims } from '../wire/claims.ts';
import { outroParameters } from './testing/content.ts';
import { type Lot, lotsFrom, Network, seeds } from './testing/roughNetwork.ts';
import { type Game, startGame } from './testing/startGame.ts';

/*
 * A week of somebody who earns, buys and spends on two devices, while all that can go wrong does: games die in the
 * middle of what they do, the storage is full, and of requests and replies some are lost, late or doubled. In the end,
 * both devices and the servers must have what the books say, to the coin, and the store has delivered each order once.
 */

const SAVE = '/flutter-WordSearchData.json';
const DAY = 86_400_000;

/** Nothing reaches the servers until the answer is called. */
function holdUp(server: Game['server']): () => void {
  const { fetch } = server;
  let letThrough = () => {};
  const way = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  server.fetch = async (request) => {
    if (request.method === 'POST') await way;
    return fetch.call(server, request);
  };
  return () => {
    server.fetch = fetch;
    letThrough();
  };
}

/** Coins, and hints of each kind. */
type Purse = readonly number[];
const plus = (purse: Purse, other: Purse): Purse => purse.map((count, i) => count + (other[i] ?? 0));

/** Both devices may pay these. The servers know what counts. */
const claimed = ['quest_center', 'fb_connect', 'leaderboard', 'river_race'];
const coinsOf = (claims: readonly Claim[]) => claims.reduce((sum, { coins }) => sum + coins, 0);

class Device {
  /** All that came less all that went: until now, and until the game was last kept. */
  made: Purse = [0, 0, 0, 0];
  private kept = this.made;
  /** The orders that the store has got money for, or will get it for soon. */
  readonly paid = new Set<string>();
  isFull = false;
  /** How many more files are written before the game dies. */
  writesLeft = Number.POSITIVE_INFINITY;

  private constructor(public game: Game) {}

  static async start(options: Parameters<typeof startGame>[0]): Promise<Device> {
    const device = new Device(await startGame({ run: true, ...options }));
    await device.follow();
    return device;
  }

  private async follow(): Promise<void> {
    const { game } = this;
    const { config, hintKinds } = game.GameEconomy;
    if (!config) throw new Error('There is no wallet.');
    const { sendEconomyTracking, sendSpecialHintsEconomyTracking } = config;
    const note = (change: Purse) => {
      // A game that was killed may still be told something. Nobody has it any more.
      if (game === this.game) this.made = plus(this.made, change);
    };
    config.sendEconomyTracking = (source, coins, purchase) => {
      if (!claimed.includes(source)) note([coins]);
      sendEconomyTracking(source, coins, purchase);
    };
    config.sendSpecialHintsEconomyTracking = (kind, change, ...more) => {
      note([0, ...hintKinds.map((other) => (other === kind ? change : 0))]);
      sendSpecialHintsEconomyTracking(kind, change, ...more);
    };
    const save = game.files.save.bind(game.files);
    game.files.save = async (path, file) => {
      if (game !== this.game || this.writesLeft-- <= 0) return new Promise(() => {});
      if (path === SAVE && this.isFull) throw new StorageFull();
      const { made } = this;
      await save(path, file);
      if (path === SAVE) this.kept = made;
      const orders: Purchase[] = path.endsWith('orders') ? JSON.parse(`${file?.data}`) : [];
      for (const { purchaseId } of orders) this.paid.add(purchaseId);
    };
    game.navigation.setViews(Object.fromEntries(views.map((name) => [name, async () => ({ [name]: () => null })])));
    game.host.comeBack();
    game.opening.finishLoadingScreen();
    // What a game loads later than this would belong to the one that has started last.
    game.host.send({ route: 'native', action: 'changeInventory', id: 'nothing' });
    game.host.send({ route: 'team', action: 'nothing' });
    await vi.dynamicImportSettled();
    game.applications.begin(game.host, '');
    await game.GameAds.startAds();
    await game.GameAds.payLastVideo();
  }

  get purse(): Purse {
    const { cash, specialHints } = this.game.GameEconomy;
    return [cash.peek(), ...specialHints.peek()];
  }

  async restart({ later = 0 } = {}): Promise<void> {
    const { files, server, time } = this.game;
    const { ge } = JSON.parse(files.readText(SAVE) ?? '');
    // The old game writes no more, wherever it is.
    this.writesLeft = 0;
    const letThrough = holdUp(server);
    this.game = await startGame({ run: true, files, server, now: time.epoch() + later });
    this.writesLeft = Number.POSITIVE_INFINITY;
    // Some rewards are paid by the start itself, and the servers had no part in it yet.
    const rewards = this.purse.map((count, i) => count - [ge.cash, ...ge.specialHints][i]);
    const { claims } = this.game.GameEconomy.saveData();
    const claimedNow = coinsOf(readClaims(claims)) - coinsOf(readClaims(ge.claims));
    this.made = plus(plus(this.kept, rewards), [-claimedNow]);
    this.kept = this.made;
    letThrough();
    await this.follow();
  }

  /** The night goes by, and the game stays open or not. */
  async sleep(isOpen: boolean): Promise<void> {
    const { time } = this.game;
    if (!isOpen) return this.restart({ later: DAY });
    time.setEpoch(time.epoch() + DAY);
  }
}

/** What opens in a week, seen by nobody. */
const views = ['GameScreen', 'MiniGamesSheet', 'OutroScreen', 'RecommendedTeams', 'TeamInfo', 'VideoPlayerView'];

const club = { name: 'Tea at Four', badgeUrl: '3', minScoreReq: '1', joinType: '1' };

/** What the player does, each as often as the others. */
const deeds: ((game: Game, lot: Lot) => unknown)[] = [
  solve,
  buy,
  buy,
  async function watchVideos({ films, GameAds, host, navigation, time }, lot) {
    for (let video = 0; video < 3; video++) {
      host.next('advert', oneOf(['watched', 'closed', 'refused'], lot));
      GameAds.showVideoAd('puzzle');
      await time.advance(0);
      // Every third one is ours.
      if (navigation.current()?.view === 'VideoPlayerView') films.adCloseCallback({ shouldGrantReward: lot(3) > 0 });
      await time.advance(10_000);
    }
  },
  function claimQuests({ questParams, Vexo }) {
    const base = { controller: 'quests', ...questParams.getBaseParams(true) } as const;
    const callback = ({ condensedQuestsViewData }: Section) => {
      const quests: { questId: string }[] = JSON.parse(`${condensedQuestsViewData}`);
      Vexo.route({ ...base, action: 'claimListOfQuests', claimList: quests.map(({ questId }) => questId) });
    };
    Vexo.route({ ...base, action: 'getCondensedQuestsViewData', callback: { callback } });
  },
  async function foundClub({ applications, host, TeamController, time }) {
    applications.openApplication(host, 'team');
    await vi.dynamicImportSettled();
    await time.advance(3000);
    if (TeamController.isUserInTeam()) TeamController.leaveTeam();
    await time.advance(3000);
    TeamController.createTeam(club);
  },
  async function swapHintsInClub({ applications, GiftController, host, server, TeamController, TeamGifting, time }) {
    applications.openApplication(host, 'chat');
    await vi.dynamicImportSettled();
    await time.advance(3000);
    TeamGifting.canAskForGift();
    for (const { from, giftType, expiryAt } of GiftController.activeGiftRequests.canSend) {
      TeamGifting.canSendGift(giftType, from, expiryAt);
    }
    await time.advance(5000);
    const [request] = GiftController.activeGiftRequests.canReceive;
    if (!request) return;
    const { from, giftType, expiryAt } = request;
    // Three others help at once.
    const givers = ['1', '2', '3'];
    const gifts = server.table<object>('gifts');
    const id = `${TeamController.getTeamId()}/${from}/${expiryAt}`;
    gifts.set(id, { ...gifts.get(id), givers });
    request.responses = givers.map((giver) => ({ id: giver }));
    TeamGifting.claimGiftReceived(giftType, from, expiryAt);
  },
  function playRounds({ host, tickets }) {
    for (let round = 0; round < 5; round++) if ([1, 2].includes(tickets.findPrice(host))) tickets.pay(host);
  },
  async function playTournament({ applications, host, navigation, time }) {
    const round = { ticketsLeft: 0, wordsSolved: 9, longestWordFound: 7, invalidWordsCount: 0 };
    host.transport.call('WordSearch', { a: 'handleMiniGamesData', eventType: 'search', score: 90_000, ...round });
    await time.advance(3000);
    // Whoever looks at the games gets what last week's has brought.
    applications.openApplication(host, 'minigames');
    navigation.back();
  },
  ({ host }) =>
    host.transport.call('LetterHunt', { a: 'objectRevealed', objectIndex: 11, objectsRevealedInSceneCount: 12 }),
  function takeHints({ GameScreenState, HintLogic, navigation, ScreenTransition }) {
    navigation.replaceAll(ScreenTransition.gameScreenRoute());
    const screen = new GameScreenState();
    const { hints } = screen.board.peek();
    HintLogic.normalHintAction(hints);
    HintLogic.burstHintAction(hints);
    screen.dispose();
  },
  function openGiftBox({ DailyRewardsController }) {
    DailyRewardsController.calculateAndSetNextClaimData();
    DailyRewardsController.grantDailyReward('left');
  },
  function takeWelcomeGift({ WelcomeRewardLogic }) {
    WelcomeRewardLogic.promise();
    WelcomeRewardLogic.grantReward();
  },
  function solveDailyChallenge({ DailyChallengeContent, DailyChallengeController }) {
    DailyChallengeController.checkAndUpdateDCState('start');
    if (DailyChallengeController.currentDCState.peek() !== 'unsolved') return;
    for (const word of DailyChallengeContent.puzzle.peek().answerWords) DailyChallengeController.addFoundWord(word);
    DailyChallengeController.puzzleComplete();
  },
  ({ DCStreakLogic }) => DCStreakLogic.restoreStreak(),
  function collectPrizes({ race, tournament }) {
    tournament.grantLeaderboardReward();
    race.grantEventReward();
  },
  ({ GameSync }) => GameSync.syncToServer(true),
];

const oneOf = <T>(choices: readonly [T, ...T[]], lot: Lot): T => choices[lot(choices.length)] ?? choices[0];

/** A dozen puzzles, which is more than most countries have. */
async function solve(game: Game): Promise<void> {
  const { completion, GameController, navigation, OutroScreenState, time, WisdomTournament } = game;
  for (let i = 0; i < 12; i++) {
    GameController.loadPuzzle();
    GameController.updateCurrentLevelShown();
    for (const word of GameController.answerWords.peek()) GameController.addFoundWord(word);
    GameController.updateCurrentLevelWisdomScore(5);
    for (let words = 0; words < 200; words++) WisdomTournament.increaseCurrentPuzzleScore(1);
    completion.completePuzzle();
    navigation.replaceAll({ name: '/OutroScreen', view: 'OutroScreen' });
    new OutroScreenState(outroParameters).dispose();
    await time.advance(0);
  }
}

function buy({ catalogue, host, Payments }: Game, lot: Lot): void {
  const packs = catalogue.getAllPacks();
  const pack = packs[lot(packs.length)];
  const product = pack && Payments.getPurchaseDetails(pack.id);
  host.next('purchase', oneOf(['bought', 'bought', 'pending', 'failed', 'canceled'], lot));
  if (product) Payments.makePurchase(product, pack);
}

/** Both devices live through the same time. */
async function pass(devices: Device[], seconds: number): Promise<void> {
  for (const { game } of devices) await game.time.advance(seconds * 1000);
}

/** All that is pending reaches the servers, and what they know then reaches both devices. */
async function settle(devices: Device[]): Promise<void> {
  for (let times = 0; times < 3; times++) {
    for (const { game } of devices) game.GameSync.syncToServer(true);
    await pass(devices, 75);
  }
}

test.each(seeds(35, 101))('the money holds over a rough week (%i)', { timeout: 300_000 }, async (seed) => {
  const lot = lotsFrom(seed);
  const now = '2027-01-08T10:00';
  const save = { cp: 58, sn: 1, ppa: true, it: Date.parse(now) / 1000 - 30 * 86_400 };
  const files = { [SAVE]: JSON.stringify(save) };
  const first = await Device.start({ now, files });
  const { server } = first.game;
  first.game.logIn();
  await settle([first]);
  const second = await Device.start({ now: first.game.time.epoch(), files, server });
  const devices = [first, second];
  // Nobody can spend on one device what is gone on the other.
  for (const { game } of devices) {
    game.GameEconomy.addCash(5000, 'test');
    for (const kind of game.GameEconomy.hintKinds) game.GameEconomy.addSpecialHints(kind, 30, 'test');
  }
  // As a guest who has an account of their own by then.
  await settle([second]);
  second.game.logIn();
  await settle(devices);

  const network = new Network(server, lot);
  network.isRough = true;
  for (let day = 0; day < 7; day++) {
    for (let hour = 0; hour < 8; hour++) {
      const device = devices[lot(2)] ?? first;
      if (lot(3) === 0) device.writesLeft = lot(8);
      if (lot(6) === 0) device.isFull = !device.isFull;
      await deeds[lot(deeds.length)]?.(device.game, lot);
      await pass(devices, lot(3) * 10);
      if (lot(3) === 0) network.arrive();
      if (device.writesLeft <= 0) await device.restart();
    }
    for (const device of devices) await device.sleep(lot(3) > 0);
  }

  network.isRough = false;
  network.arrive();
  for (const device of devices) {
    device.isFull = false;
    await device.restart();
  }
  await settle(devices);
  const gained = [200 + coinsOf(server.table<Claim>('claims').all()), 0, 0, 0];
  const books = devices.reduce<Purse>((sum, { made }) => plus(sum, made), gained);
  const { syncId } = first.game.User.userData;
  const { wallet } = server.table<{ wallet: Record<string, number> }>('games').get(syncId) ?? {};
  expect([first.purse, second.purse, Object.values(wallet ?? {})]).toEqual([books, books, books]);
  // Each club has been paid for once, by one of the devices.
  const clubs = server.table<{ name: string; price?: { step?: string } }>('clubs').all();
  const prices = clubs.flatMap(({ name, price }) => (name === club.name ? price?.step : []));
  const changes = devices.flatMap(({ game }) => game.StoreLogic.record.appChanges);
  expect(changes.filter((id) => prices.includes(id)).sort()).toEqual(prices.sort());
  for (const { game, paid } of devices) {
    expect([...game.StoreLogic.record.deliveredOrders].sort()).toEqual([...paid].sort());
    expect(game.files.readText('preferences/host.orders') ?? '[]').toBe('[]');
  }
});
