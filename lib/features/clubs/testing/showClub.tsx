import { connect } from '../../../../platform/channels.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import type { Section } from '../../../../platform/record.ts';
import { frames } from '../../../../platform/testing/views.tsx';
import { Team, TeamMember } from '../../../../wire/records/Team.ts';
import * as Config from '../../../core/Config.ts';
import { Controller } from '../../../core/requests/Controller.ts';
import * as Settings from '../../../core/Settings.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import * as ChatController from '../ChatController.ts';
import * as TeamApp from '../TeamApp.ts';
import * as TeamConfig from '../TeamConfig.ts';
import { setTeam } from '../TeamController/state.ts';
import * as TeamInfo from '../TeamInfo.ts';
import { teamConfig } from './clubs.ts';

/** What the servers answer, by the action. */
type Answers = Record<string, Section>;

/** The player "me" leads a club with Bo and Cy, and has come into its chat. */
export async function showClub({
  answers = {},
  tab = 1,
  height,
}: {
  answers?: Answers;
  tab?: number;
  height?: number;
} = {}) {
  const game = await showInGame(undefined, { height });
  // There are no pictures.
  Settings.set({ ...Settings.get(), contentUrl: 'data:,' });
  const asked: string[] = [];
  Controller.prototype.ask = async (controller, action) => {
    asked.push(action);
    const texts = Object.entries(answers[action] ?? {}).map(([key, value]) => [key, JSON.stringify(value)]);
    return { success: action in answers, controller, action, data: Object.fromEntries(texts), timestamp: 0 };
  };
  const told: Section[] = [];
  connect({
    async call(_, args) {
      told.push(args as Section);
    },
    listen() {},
  });
  Config.setUserInfo({ refId: 'me', userName: 'Ada', picId: 'owl.png', network: 0, score: 1000 });
  Config.isFlutterGame.value = true;
  TeamConfig.loadConfig(JSON.stringify({ ...teamConfig, defaultPic: 'owl.png', isTeamPopupFtueShown: 'true' }));
  const members = ['me', 'Bo', 'Cy'].map((id, i) => TeamMember.create({ id, name: id, rank: i ? 10 : 1 }));
  setTeam(Team.create({ id: '7', name: 'Night Owls', badgeUrl: '1', minScoreReq: 1, joinType: 1, members }));
  ChatController.clearChatHistoryForContact('t_7');
  const hear = (action: string, from = '', body = '') =>
    ChatController.handleNativeCall({ action, from: `t_7@rooms/${from}`, body });
  hear('mucRoomJoined');
  for (const { id } of members) hear('mucPresence', id, 'true');
  await navigation.preload('TeamInfo', 'RewardClaimed');
  TeamApp.open();
  TeamInfo.showMyTeam(tab);
  const settle = async () => {
    await frames(2);
    await game.time.advance(600);
    await frames(2);
  };
  await settle();
  const toldOf = (action: string) => told.filter(({ a }) => a === action);
  let delivered = 0;
  return {
    ...game,
    /** What has been opened or closed has come, or gone. */
    settle,
    /** The actions that the servers were asked for. */
    asked,
    /** What the game has told the app, by the action's name. */
    told: toldOf,
    /** The chat server hands out what the player has written: to everybody, also to them. */
    deliver() {
      const written = toldOf('sendMessageToGroup').slice(delivered);
      delivered += written.length;
      for (const { message } of written) hear('mucMessageReceived', 'me', `${message}`);
    },
    /** Somebody writes to the club, or their phone does. */
    write: (from: string, body: string) => hear('mucMessageReceived', from, body),
  };
}
