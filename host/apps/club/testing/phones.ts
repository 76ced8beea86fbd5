import { vi } from 'vitest';
import { startGame } from '../../../../lib/testing/startGame.ts';

type Options = Parameters<typeof startGame>[0] & {
  /** In milliseconds: by so much, the phone's clock is ahead of the servers'. */
  error?: number;
};

/** A phone whose player has come to the title page, and all that the clubs need is loaded. */
export async function play({ error = 0, ...options }: Options = {}) {
  const game = await startGame({ run: true, ...options });
  game.server.now = () => game.time.epoch() - error;
  const view = async () => ({ RecommendedTeams: () => null, TeamInfo: () => null, RewardClaimed: () => null });
  game.navigation.setViews({ RecommendedTeams: view, TeamInfo: view, RewardClaimed: view });
  const apps = await import('../../index.ts');
  const TeamController = await import('../../../../lib/features/clubs/TeamController/index.ts');
  const ChatController = await import('../../../../lib/features/clubs/ChatController.ts');
  const GiftController = await import('../../../../lib/features/clubs/GiftController/index.ts');
  const { unread } = await import('../chat.ts');
  const TeamChat = await import('../../../../lib/features/clubs/chat/TeamChat.ts');
  const TeamGifting = await import('../../../../lib/features/clubs/TeamGifting.ts');
  // What a game loads later than this would belong to the one that has started last.
  game.host.send({ route: 'native', action: 'changeInventory', id: 'nothing' });
  game.host.send({ route: 'team', action: 'nothing' });
  await vi.dynamicImportSettled();
  const network = globalThis.fetch;
  const state = { isOnline: true };
  const offline = () => Promise.reject(new TypeError('Failed to fetch'));
  game.host.comeBack();
  await game.time.advance(25_000);
  apps.begin(game.host, '');
  const pass = async (seconds: number) => {
    // Each phone has a network of its own, and asks for something only while its time goes on.
    vi.stubGlobal('fetch', state.isOnline ? network : offline);
    await vi.dynamicImportSettled();
    await game.time.advance(seconds * 1000);
  };
  await pass(2);
  const getMessages = () =>
    ChatController.getChatHistoryForContact(TeamController.getTeamGroupId())?.messages.toReversed() ?? [];
  return Object.assign(state, {
    ...game,
    apps,
    TeamController,
    ChatController,
    TeamChat,
    TeamGifting,
    unread,
    requests: () => GiftController.activeGiftRequests,
    pass,
    async openClub() {
      apps.openApplication(game.host, 'team');
      await pass(5);
    },
    /** What the chat shows, oldest first. */
    chat: () => getMessages().flatMap(({ messageText }) => (messageText.startsWith('sys:') ? [] : messageText)),
    /** The requests for hints that it shows. */
    cards: () =>
      getMessages().flatMap(({ messageText }) => {
        const { action, details = '' } = ChatController.readSystemMessage(messageText) ?? {};
        const request = action === 'ask' ? GiftController.findAsked(details) : undefined;
        return request && TeamController.getTeamMemberDetails(request.from) ? request : [];
      }),
  });
}
export type Phone = Awaited<ReturnType<typeof play>>;

export const club = { name: 'Tea at Four', badgeUrl: '3', minScoreReq: '1', joinType: '1' };

/** Somebody has founded a club, and somebody else has joined it. Nobody else lives there. */
export async function meet(): Promise<[Phone, Phone]> {
  const ada = await play();
  await ada.openClub();
  ada.TeamController.createTeam(club);
  await ada.pass(5);
  const plans = ada.server.table<{ id: string }>('plans');
  for (const { id } of plans.all()) plans.delete(id);
  const bo = await play({ server: ada.server, now: ada.time.epoch() });
  await bo.openClub();
  bo.TeamController.joinTeam({ teamId: ada.TeamController.getTeamId() });
  await bo.pass(5);
  await ada.pass(40);
  return [ada, bo];
}
