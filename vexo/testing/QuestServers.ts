import type { Section } from '../../platform/record.ts';
import { GameServer, Refusal } from '../../server/index.ts';
import { newPlayer } from '../../server/players.ts';
import * as game from '../../server/services/game.ts';
import * as service from '../../server/services/quests.ts';
import { makeKeys } from '../../server/settings.ts';
import type { Answer } from './startVexo.ts';

const GAME = 27;

/** The servers, with quests of a test's own and one player, who can have several devices. */
export class QuestServers {
  readonly content: Record<string, string>;
  /** What the game says of each type of quests. */
  readonly types: Record<string, Section>;
  readonly server = new GameServer({ keys: makeKeys() });
  readonly player = newPlayer(this.server, 'tracking', 'device');
  private devices = 0;

  constructor(
    private readonly quests: Record<string, Section>,
    types: Record<string, string | Section>,
  ) {
    const describe = (type: string, way: string | Section) =>
      typeof way === 'string' ? { progressKey: type, processingType: way } : { progressKey: type, ...way };
    this.types = Object.fromEntries(Object.entries(types).map(([type, way]) => [type, describe(type, way)]));
    this.content = {
      '/spare/misc_web_server/quest_center/staging/27/0/quest.json': JSON.stringify(this.describeQuests()),
      '/qv_core_web/vexo/staging/questTypeProcessing.json': JSON.stringify(this.types),
    };
  }

  /** What becomes of a request on its way: tests lose some. */
  deliver = async (serve: () => Answer): Promise<Answer> => serve();

  readonly answers = {
    getDollar: () => this.deliver(() => service.getDollar()),
    getInGameProgress: (data: Section) => this.serve(service.getInGameProgress, data),
    updateInGameProgress: (data: Section) => this.serve(service.updateInGameProgress, data),
    getCrossGameProgress: (data: Section) => this.serve(service.getCrossGameProgress, data),
    updateCrossGameProgress: (data: Section) => this.serve(service.updateCrossGameProgress, data),
    // The wallet.
    sg: (data: Section) => this.serve(game.sg, data),
    srf: (data: Section) => this.serve(game.srf, data),
  };

  private serve(action: (data: Section, server: GameServer) => Answer, data: Section): Promise<Answer> {
    return this.deliver(() => {
      try {
        return action(data, this.server);
      } catch (error) {
        if (error instanceof Refusal) return error;
        throw error;
      }
    });
  }

  /** The player comes with another device. */
  addDevice(): string {
    this.devices += 1;
    return `device ${this.devices}`;
  }

  identify(tr: string): Section {
    const { syncId: refId, qvId: pi, hash: gi } = this.player;
    return { refId, gameUserHashInfoParams: { pi, gi, tr } };
  }

  private describeQuests(): Section {
    const buckets: Record<string, { bucketType: string; priority: number; contents: string[] }> = {};
    for (const [id, { bt = id }] of Object.entries(this.quests)) {
      const bucketType = `${bt}`;
      buckets[bucketType] ??= { bucketType, priority: Object.keys(buckets).length + 1, contents: [] };
      buckets[bucketType].contents.push(id);
    }
    const common = { gh: GAME, cl: [0, 1, 2], enabled: 1, re: 0.1, d: '' };
    const all = Object.fromEntries(Object.entries(this.quests).map(([id, quest]) => [id, { ...common, ...quest }]));
    return { qc: { qc_control: { buckets } }, quests: all };
  }
}
