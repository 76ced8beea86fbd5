import { makersGames, sisterGames } from '../../wire/makersGames.ts';

/*
 * What the games show of each other. They keep it until its version rises, and have another wall from their next start on.
 */

const VERSION = 1;

/** Android and iOS. */
const clients = [0, 1];

const keyOf = (id: number, client: number) => `game${id}_${client}`;

/** Every game, for all the others. */
const quests = clients.flatMap((cli) =>
  makersGames.map(({ id, name, app, appStoreId }) => {
    const appId = cli === 1 ? appStoreId : app;
    const pa = { appId, appLink: `%content%/store.html?id=${appId}`, appPkg: app };
    const quest = { questId: `adwall_${id}`, d: name, cli, qt: 'installXGame', gh: id, pa, rq: [`g${id}`] };
    return [keyOf(id, cli), quest];
  }),
);
export const adwallGames = { configVersion: VERSION, quests: Object.fromEntries(quests) };

/** Those on this game's wall: three on the upper shelf, three on the lower one, and all of them as wide pictures. */
const contents = clients.flatMap((client) =>
  sisterGames.map(({ id }, i) => [keyOf(id, client), { priority: i + 1, enabled: 1 }]),
);
export const adwall = { configVersion: VERSION, features: { default: { contents: Object.fromEntries(contents) } } };

/** Stands beside both. */
export const adwallVersion = { version: VERSION };

const films = '%content%/qv_core_web/xpromoads';
const placement = {
  /** The first game's film comes until the player has seen it three times, then the next one's. */
  priority: sisterGames.map(({ id }) => `${id}`),
  creatives: Object.fromEntries(
    sisterGames.map(({ id, film }) => [
      id,
      { mvv: 2, mvc: 2, vp: `${films}/${film}.mp4`, ecp: `${films}/endCard-${id}.jpg` },
    ]),
  ),
};
const devices = { mobile: placement, tablet: placement };

/** Short films that pay like adverts. */
export const filmsOfGames = {
  gameConfigs: { 27: Object.fromEntries(clients.map((client) => [client, devices])) },
  androidAppBundles: Object.fromEntries(sisterGames.map(({ id, app }) => [id, app])),
};
