import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { type Curve, linear } from '../../../../platform/motion/curves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as BonusWordPopup from '../bonusWord/BonusWordPopup.ts';
import type { Board } from './Board.ts';

/** How full the bonus-word button's ring looks. The words count as soon as they are found; the ring fills when they arrive. */
export class BonusMeter {
  /** The dot on the button. */
  readonly dot = new Player();
  private readonly run: AnimationController;
  private level = passing({ 0: ratio() });

  constructor(private readonly board: Board) {
    this.run = board.controller(500);
  }

  /** From 0 to 1. Whoever asks in `moves` follows it. */
  ratio(): number {
    return this.level(this.run.ms);
  }

  async fill(): Promise<void> {
    await this.turn(500);
    const { puzzle } = this.board;
    if (!GameController.isBwLevelComplete() || puzzle.isCompleted() || BasePopup.getIsAnyPopupOpen()) return;
    if (CustomRouteObserver.screenName.peek() !== puzzle.route) return;
    BonusWordPopup.show({ isAutoOpened: true, onClaimed: () => this.drain() });
  }

  /** The reward has been claimed: what was too much for it begins the next level. */
  drain(): void {
    const thresholds = [GameController.getBwPreviousThreshold(), GameController.getBwCurrentThreshold()];
    TrackUtil.sendDialogTracking('bonus_word', 'auto_close', ...(thresholds.map(String) as [string, string]));
    this.board.after(1000, () => void this.turn(1200, linear));
  }

  /** From where the ring stands: a word may arrive while it still drains. */
  private turn(duration: number, curve?: Curve): Promise<void> {
    this.level = passing({ 0: this.ratio(), [duration]: ratio() }, curve);
    this.run.duration = duration;
    return this.run.forward(0);
  }
}

function ratio(): number {
  return Math.min(1, GameController.getBwProgressRatio(GameController.bwCurrentProgress.peek()));
}
