import { signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import { hasButton, type Screen } from '../../../game/screens.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as SpamTapHandler from '../../../widgets/SpamTapHandler.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import type { Board } from '../board/Board.ts';
import { HALF_TURN } from '../board/HalfTurn.ts';

const barFade = passing({ 53: 1, 160: 0 });
const exit = passing({ 0: 0, 500: 1 });

/** How a puzzle comes onto its screen, turns there, and leaves it. */
export class Passage {
  /** Not while it does. */
  readonly allowScreenTouch = signal(false);
  /** The last answer is found, and the page that follows not yet there: neither touches nor Back count. */
  readonly isCompleting = signal(false);
  /** Whether back button and store fade with the rest when the screen comes or goes. */
  readonly animateStoreAndBackBtn = signal(!hasButton(CustomRouteObserver.lastScreenName.peek(), 'store'));
  /** The found words stay while the rest of the grid fades. */
  readonly showGridLines = signal(false);
  /** Popups and tutorials may come by themselves. */
  readonly isLoadPuzzleAnimationDone = signal(false);
  /** It comes in by now. An advert that comes with the puzzle has been asked for. */
  hasBegun = false;
  /** At 0 the screen is there; at 1 it has left. */
  private readonly loadPuzzleController: AnimationController;
  /** The solved grid's way. */
  private readonly puzzleGridAnimController: AnimationController;
  private isLeaving = false;

  constructor(
    private readonly owner: Owner,
    private readonly screen: Screen,
  ) {
    this.loadPuzzleController = owner.controller(160, { value: 1 });
    this.puzzleGridAnimController = owner.controller(1000);
  }

  /**
   * Settles when popups and tutorials may come. What was drawn behind the loading bar has nothing more to draw: it comes in
   * with its page, and players can begin at once.
   */
  async enter(begin: () => void, whenSeen?: Promise<void>): Promise<void> {
    if (whenSeen) this.loadPuzzleController.value = 0;
    await whenSeen;
    await this.owner.pause(whenSeen ? 0 : 150);
    const entered = this.loadPuzzleController.reverse();
    GameController.setLastGameActionTime();
    begin();
    this.hasBegun = true;
    await entered;
    this.animateStoreAndBackBtn.value = false;
    this.allowScreenTouch.value = true;
    await this.owner.pause(200);
    this.isLoadPuzzleAnimationDone.value = true;
  }

  /** Turns the grid by half. */
  rotateGrid(board: Board): void {
    GameController.setLastGameActionTime();
    FtueController.hideFtue(false);
    this.allowScreenTouch.value = false;
    SoundController.playSound('rotate.mp3');
    TrackUtil.sendPuzzleTracking('rotate');
    board.halfTurn.begin();
    // Also when another progress takes the turning grid away.
    this.owner.after(HALF_TURN + 100, () => {
      this.allowScreenTouch.value = true;
    });
  }

  isTouchable(board: Board): boolean {
    return this.allowScreenTouch.value && !this.isCompleting.value && !board.hints.isPlaying();
  }

  canGoBack(): boolean {
    if (this.isLeaving || this.isCompleting.peek() || SpamTapHandler.disableTouches) return false;
    return !FtueController.showFtueOnScreen.peek();
  }

  /** Fades the puzzle, then opens another screen. */
  async goBack({ isTapped }: { isTapped: boolean }, open: () => void): Promise<void> {
    this.isLeaving = true;
    if (isTapped) SoundController.playSound('button_tap.mp3');
    GameController.setLastGameActionTime();
    TrackUtil.sendPuzzleTracking('back');
    this.loadPuzzleController.forward(0);
    this.allowScreenTouch.value = false;
    await this.owner.pause(250);
    if (CustomRouteObserver.screenName.peek() === this.screen) open();
    else this.stay();
  }

  /** Another page has opened meanwhile; behind it, the puzzle is to be there again. */
  private stay(): void {
    this.isLeaving = false;
    this.loadPuzzleController.reverse();
    this.allowScreenTouch.value = true;
  }

  /** The puzzle is solved: all but the found words fades. Settles when these spin away, after a moment of rest. */
  async finish(): Promise<void> {
    this.showGridLines.value = true;
    this.animateStoreAndBackBtn.value = true;
    this.loadPuzzleController.forward(0);
    await this.owner.pause(160 + 330);
    this.puzzleGridAnimController.forward(0);
    SoundController.playSound('puzzle_complete.mp3');
  }

  /** Acts once no page lies above this one. */
  whenOnTop(action: () => void): void {
    const stop = this.owner.effect(() => {
      if (CustomRouteObserver.screenName.value !== this.screen) return;
      queueMicrotask(() => {
        stop();
        action();
      });
    });
  }

  /** Opacity of the top bar, the answers and the grid's panel. */
  entryFade(): number {
    return 1 - easeInOut(this.loadPuzzleController.value);
  }

  readonly fading = moves({ opacity: () => this.entryFade() });

  /** What answers a word or a hint goes with the puzzle that is left. When one is solved, it plays to its end. */
  readonly effects = moves({ opacity: () => Math.max(this.entryFade(), this.isLeaving ? 0 : 1) });

  /** It slides down by its own height. */
  readonly hintsBar = moves({
    transform: () => `translateY(${100 * easeInOut(this.loadPuzzleController.value)}%)`,
    opacity: () => barFade(this.loadPuzzleController.ms),
  });

  /** On its way the grid turns, sinks and shrinks to nothing; the slide is in its own heights. */
  gridExit(): { turn: number; slide: number; scale: number } {
    const gone = exit(this.puzzleGridAnimController.ms);
    return { turn: gone / 4, slide: 0.3 * gone, scale: 1 - gone };
  }
}
