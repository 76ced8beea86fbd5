import * as navigation from '../../../platform/navigation/index.ts';
import * as Config from '../../core/Config.ts';
import * as User from '../../core/identity/User/index.ts';
import * as Util from '../../core/Util/index.ts';
import { pageOf } from '../../game/screens.ts';
import * as HelpBot from './HelpBot.ts';
import * as HelpCenterFlow from './HelpCenterFlow.ts';

let isHelpCenterInitDone = false;

/** What the support wants to know about player and device, under the names by which it asks. */
async function aboutPlayer(puzzlesSolved: string) {
  const [o, cc, m] = await Promise.all([Util.getOsVersion(), Util.getCountry(), Util.getDeviceModel()]);
  return {
    r: User.getSyncId(),
    pi: User.getQvId(),
    tr: User.getTrackingId(),
    g: String(Config.gid),
    o,
    a: '',
    cc,
    m,
    cn: User.getChosenName(),
    ce: User.getChosenEmail(),
    gi: User.getGameUserInfoHash(),
    createdAt: User.getCreated(),
    email: User.getEmail(),
    p: `PuzzlesSolved^${puzzlesSolved}`,
  };
}

/** Notes who the player is, for the help and privacy screens. `pnp` is "1" for a payer, else "0". */
export async function setTriggerParamsForHelpCenter(client: string, pnp: string, puzzlesSolved: string): Promise<void> {
  const [about, v] = await Promise.all([aboutPlayer(puzzlesSolved), Util.getBuildVersion()]);
  const params = { route: 'helpCenter', theme: 'blue', ...about, c: client, v, issue: 'ContactUs', pnp };
  Config.setTriggerParams(JSON.stringify(params));
}

export async function openHelpCenter(client: string, pnp: string, puzzlesSolved: string): Promise<void> {
  await prepareHelp(client, pnp, puzzlesSolved);
  navigation.push(pageOf('/helpCenterHome'));
}

export async function openHelpBot(client: string, pnp: string, puzzlesSolved: string): Promise<void> {
  await prepareHelp(client, pnp, puzzlesSolved);
  HelpBot.markHelpBotVisited();
  navigation.push(HelpBot.getInitialRoute());
}

async function prepareHelp(client: string, pnp: string, puzzlesSolved: string): Promise<void> {
  await setTriggerParamsForHelpCenter(client, pnp, puzzlesSolved);
  if (!isHelpCenterInitDone) HelpCenterFlow.init();
  isHelpCenterInitDone = true;
}

/** Sends what the player thinks of the game. Here `pnp` is the platform's number. */
export async function sendFeedback(pnp: string, puzzle: string, message: string): Promise<void> {
  const [about, ver] = await Promise.all([aboutPlayer(puzzle), Util.getBuildVersion()]);
  const { r: refId, g: gid, cn: name } = about;
  HelpBot.sendFeedbackToServer({ ...about, refId, gid, c: '0', cli: '0', ver, name, issue: 'feedback', pnp, message });
}
