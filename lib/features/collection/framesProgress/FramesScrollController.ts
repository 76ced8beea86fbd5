import { signal } from '@preact/signals';
import { ScrollController } from '../../../../platform/lists/ScrollController.ts';
import { easeInOut, linear } from '../../../../platform/motion/curves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { Owner } from '../../../../platform/Owner.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as race from '../../riverRace/race/index.ts';
import * as FramesLogic from '../FramesLogic/index.ts';
import { FRAME_WIDTH, placeOf, tokensInMiddle } from './places.ts';

/** First the number swells, then it moves on. */
const SWELLING = 660;
const bubbleSize = passing({ 0: 1, 165: 1.25, 495: 1.25, [SWELLING]: 1 }, linear);
/** How long it takes to come and go. */
const FADING = 165;
const frameSize = passing({ 0: 1, 415: 1.05, 830: 1 });

interface Options {
  /** What the bar begins with. */
  tokens: number;
  /** All that was won has been shown. */
  onEnd?: () => void;
}

/** Where the list of the season's frames stands, and how tokens move its bar on from frame to frame. */
export class FramesScrollController extends Owner {
  readonly isFramesAnimationInProgress = signal(false);
  /** How many frames the list has left behind. */
  readonly passed;
  readonly scroll;
  /** The frame that the bar has just reached, and how far its joy has come. */
  private readonly pulsed = signal(0);
  private readonly pulse = this.controller(830);
  /** The bar's way to its next stop, in tokens. */
  private readonly leg;
  private readonly bar = this.controller(SWELLING);
  private goOn = () => {};

  constructor(private readonly options: Options) {
    super();
    const { tokens } = options;
    this.passed = signal(FramesLogic.getFrameIdForFrameTokens(tokens));
    this.leg = signal({ from: tokens, to: tokens });
    this.scroll = new ScrollController(this.offsetOf(this.passed.peek()), 'horizontal');
    this.own(() => this.scroll.dispose());
    this.trackSwipes();
  }

  /** The next frame to win stands in the middle. */
  private offsetOf(passed: number): number {
    return Positioning.getValueInPixel(FRAME_WIDTH * passed);
  }

  readonly tokens = () => Math.floor(mix(this.leg.value.from, this.leg.value.to, this.way()));
  /** In units of the design, from the list's beginning. */
  readonly place = () => mix(placeOf(this.leg.value.from), placeOf(this.leg.value.to), this.way());
  readonly bubbleScale = () => bubbleSize(this.bar.ms);
  /** There is none where the bar stands at a frame: it would cover that, and the frame's own number says the same. */
  readonly bubbleOpacity = () => {
    const { ms, duration } = this.bar;
    const { from, to } = this.leg.value;
    const isAtFrame = (tokens: number) => FramesLogic.frameCosts.includes(tokens);
    return Math.min(isAtFrame(from) ? ms / FADING : 1, isAtFrame(to) ? (duration - ms) / FADING : 1);
  };
  readonly frameScale = (frame: number) => (frame === this.pulsed.value ? frameSize(this.pulse.ms) : 1);

  private way(): number {
    return easeInOut(Math.max(0, this.bar.ms - SWELLING) / (this.bar.duration - SWELLING || 1));
  }

  /** Adds what was won: at each frame that it reaches, the list goes on to the next one. */
  async playFramesProgressAnimation(won: number): Promise<void> {
    const { frameCosts } = FramesLogic;
    const { tokens, onEnd } = this.options;
    const current = FramesLogic.getCurrentFrameId();
    const isLastRace = race.state.isLastRiverRaceOfTheSeason;
    const last = FramesLogic.getFrameIdForFrameTokens(tokens + won);
    let shown = tokens;
    this.isFramesAnimationInProgress.value = true;
    // The player may have looked at other frames meanwhile.
    this.scroll.animateTo(this.offsetOf(this.passed.peek()), { duration: SWELLING });
    for (let frame = this.passed.peek() + 1; frame <= last; frame++) {
      const cost = frameCosts[frame - 1];
      await this.fill(shown, cost);
      shown = cost;
      this.pulsed.value = frame;
      await this.pulse.forward(0);
      if (frame === current) await this.celebrate(isLastRace);
      this.scroll.animateTo(this.offsetOf(frame), { duration: 1000 });
      this.passed.value = frame;
      await this.pause(1000);
    }
    if (shown < tokens + won) await this.fill(shown, tokens + won);
    this.isFramesAnimationInProgress.value = false;
    const hasCelebrated = shown > tokens;
    if (isLastRace && current > 0 && !hasCelebrated) {
      race.playSeasonBestOverlayAnimation({ dontPlayFrameFly: true, closeCallback: onEnd });
    } else onEnd?.();
  }

  /** The frame that was celebrated has its place: the list goes on. */
  movesToNextTargettedFrames(): void {
    this.goOn();
  }

  private fill(from: number, to: number): Promise<void> {
    const travel = Math.trunc(Positioning.getValueInPixel(placeOf(to) - placeOf(from)));
    // Beyond the last frame the bar has no way left, but the number counts on.
    this.bar.duration = SWELLING + (10 * travel || 500);
    this.bar.value = 0;
    this.leg.value = { from, to };
    return this.bar.forward();
  }

  private celebrate(isLastRace: boolean): Promise<void> {
    const isOver = new Promise<void>((resolve) => {
      this.goOn = resolve;
    });
    if (isLastRace) race.playSeasonBestOverlayAnimation();
    else race.playFrameGrantOverlayAnimation();
    return isOver;
  }

  private trackSwipes(): void {
    let from = 0;
    this.scroll.onScroll((event) => {
      const to = tokensInMiddle(this.scroll.offset / Positioning.getValueInPixel(1));
      if (event === 'start') from = to;
      if (event !== 'end' || to === from || this.isFramesAnimationInProgress.peek()) return;
      const screen = CustomRouteObserver.screenName.peek() === '/RiverRaceScreen' ? 'river_race' : 'frames';
      const { currentSeasonFrameTokensCollected: tokens } = FramesLogic.state;
      TrackUtil.sendDialogTracking(screen, to < from ? 'fp_swipe_left' : 'fp_swipe_right', `${tokens}`, `${to}`);
    });
  }
}
