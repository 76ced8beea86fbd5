import { isMap, parseJson } from '../../platform/record.ts';
import { claimOf, type startQuests } from './startQuests.ts';

type Device = Awaited<ReturnType<typeof startQuests>>;

/**
 * Gives a device the game's own wallet, which tells the servers what quests have paid: a guest's once a day. It is kept with
 * `device.game`.
 */
export async function startWallet(device: Device, { isGuest = false } = {}) {
  const { answers, game, save, saved, servers, settings } = device;
  // Those of this device: the next one that starts has others.
  const [{ every }, Config, Settings, Util, User, GameEconomy, GameSync, GameSyncReqResp] = await Promise.all([
    import('../../platform/clock.ts'),
    import('../../lib/core/Config.ts'),
    import('../../lib/core/Settings.ts'),
    import('../../lib/core/Util/index.ts'),
    import('../../lib/core/identity/User/index.ts'),
    import('../../lib/core/GameEconomy/index.ts'),
    import('../../lib/core/GameSync/index.ts'),
    import('../../lib/core/GameSync/GameSyncReqResp.ts'),
  ]);
  Config.isFlutterGame.value = true;
  Settings.set(settings);
  await User.init();
  const { qvId, syncId, hash } = servers.player;
  User.learn({ qvId, syncId, gameUserInfoHash: hash, trackingId: saved.device });

  const take = (answer: unknown) => {
    if (isMap(answer) && answer.ca !== -1) GameEconomy.updateWallet(Number(answer.ca), []);
  };
  const nothing = () => {};
  GameEconomy.init({
    fbConnectReward: () => 0,
    sendEconomyTracking: nothing,
    sendSpecialHintsEconomyTracking: nothing,
    useCashGameCallback: nothing,
    saveDataCall: save,
  });
  GameEconomy.cash.value = 200;
  const { wallet } = game as { wallet?: { economy: object; sync: object } };
  if (wallet) {
    GameEconomy.loadData({ ...wallet.economy });
    GameSync.loadData({ ...wallet.sync });
  }
  GameSync.init({
    workerURL: `${settings.restUrl}/game/rest`,
    syncInterval: 60,
    isGuestUser: () => isGuest,
    completeGameData: (data) => data,
    requiredGameData: (data) => data,
    handleGameSyncResponse: (_, { g }) => take(parseJson(g)),
    handleSyncReqResponse: take,
    saveDataCall: save,
  });
  Object.defineProperties(game, {
    coins: { enumerable: true, get: () => GameEconomy.cash.peek() },
    wallet: { enumerable: true, get: () => ({ economy: GameEconomy.saveData(), sync: GameSync.saveData() }) },
  });
  answers.addCash = (message) => {
    GameEconomy.payClaim(claimOf(message), 'quest_center');
  };
  await Util.checkOnlineFlutter();
  every(10_000, () => {
    GameSync.syncToServer(false);
    GameSyncReqResp.syncToServer();
  });
  const beginDay = () => {
    GameSync.gameSyncDoneForToday.value = false;
  };
  return { ...device, beginDay, hearFromServers: () => GameSync.syncToServer(true) };
}
