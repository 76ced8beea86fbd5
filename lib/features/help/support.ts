import * as Config from '../../core/Config.ts';
import * as User from '../../core/identity/User/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameController from '../../game/GameController/index.ts';
import { Support } from './bot/records.ts';

/** What the support wants to know about player and device, under the names by which it asks. */
async function aboutPlayer(puzzlesSolved: number) {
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

/**
 * Who the player is, for the help and privacy screens. A new player has no ids at first, and a login gives others, so it is
 * asked anew before each question.
 */
export async function whoAsks(): Promise<Support> {
  const { currentPuzzle, isPayer } = GameController.puzzleData;
  const [about, v] = await Promise.all([aboutPlayer(currentPuzzle), Util.getBuildVersion()]);
  const pnp = isPayer ? '1' : '0';
  return Support.read({ ...about, c: Util.getPlatformID(), v, issue: 'ContactUs', pnp });
}

/** What the player thinks of the game, as the support is told. Here `pnp` is the platform's number. */
export async function aboutFeedback(message: string) {
  const [about, ver] = await Promise.all([aboutPlayer(GameController.getCurrentPuzzleLevel()), Util.getBuildVersion()]);
  const { r: refId, g: gid, cn: name } = about;
  const pnp = Util.getPlatformID();
  return { ...about, refId, gid, c: '0', cli: '0', ver, name, issue: 'feedback', pnp, message };
}
