import { hear } from '../../../../platform/channels.ts';
import type { ArgsOf, Heard, Hearing } from '../../../../platform/contractTypes.ts';
import { text } from '../../../../platform/record.ts';
import * as Config from '../../../core/Config.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as TeamApp from '../TeamApp.ts';
import * as TeamConfig from '../TeamConfig.ts';
import { updateUserInfoInTeam } from './members.ts';
import { syncTeamInfo } from './sync.ts';

const actions = {
  /** Opens the clubs. */
  sst({ teamConfig }) {
    TeamConfig.loadConfig(text.read(teamConfig));
    TeamApp.open();
  },

  sui(message) {
    Config.setUserInfo(message);
    updateUserInfoInTeam();
  },

  sti: ({ teamId }) => syncTeamInfo(text.read(teamId ?? '')),
} satisfies Hearing<'team'>;

/** What the app around the game has to say about clubs. */
export function handleNativeCall(message: Heard<'team'>): void {
  if (!hear(actions, message)) Log.d('team: Case of no matches for action');
}

/** Tells the app what has become of the player's club. */
export function makeNativeCall(message: ArgsOf<'team'>): void {
  Util.makeNativeCall('team', message);
}

/** The player wants more coins. */
export function openStore(): void {
  TeamApp.close();
  makeNativeCall({ a: 'openStore' });
}
