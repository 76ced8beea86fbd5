import { easeInOut, easeOutBack, linear } from '../../../platform/motion/curves.ts';
import { passing } from '../../../platform/motion/passing.ts';
import { mix } from '../../../platform/motion/tweens.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { Owner } from '../../../platform/Owner.ts';
import { ViewKey } from '../../../platform/ViewKey.ts';
import { Player } from '../../../platform/vector/Player.ts';
import * as Util from '../../core/Util/index.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as SoundController from '../../game/SoundController.ts';
import { shouldForceShowFramesCollectionTab } from '../riverRace/RiverRace.ts';
import * as RiverRaceChangeNotifiers from '../riverRace/RiverRaceChangeNotifiers.ts';
import * as race from '../riverRace/race/index.ts';
import * as ScreenTransition from '../ScreenTransition.ts';

export interface Props {
  /** The player goes on: from now on the screen below is to be seen. */
  onLeave: () => void;
  remove: () => void;
  /** When it has gone, unless it has led to the collection or the frame has flown to the player's card. */
  closeCallback?: () => void;
  /** The frame stays where it is: the player's card wears it already. */
  dontPlayFrameFly?: boolean;
}

/** On the way the frame first comes nearer. */
const flyingSize = passing({ 0: 1, 250: 1.2, 500: 0.343 }, linear);

/** How a frame comes, and how it flies to the player's card on the race's screen. */
export class FrameCelebration extends Owner {
  private readonly entry = this.controller(1490);
  /** All but the frame. */
  private readonly exit = this.controller(165);
  private readonly flight = this.controller(500);
  private readonly end = this.controller(165);
  readonly frame = new ViewKey();
  readonly stars = new Player();
  private way = { x: 0, y: 0 };
  private isLeaving = false;

  /** With more buttons to come, all comes a little faster. */
  constructor(
    private readonly props: Props,
    duration = 1490,
  ) {
    super();
    this.entry.animateTo(1, { duration });
    this.after(165, () => SoundController.playSound('frame_grant_sound.mp3'));
    this.after(500, () => this.stars.play('Star_Shine'));
  }

  readonly wholeOpacity = () => 1 - easeInOut(this.end.value);
  readonly fading = () => 1 - easeInOut(this.exit.value);
  readonly dusk = this.part({ 0: 0, 165: 1 });
  readonly banner = this.part({ 0: 0, 615: 1 }, easeOutBack);
  readonly light = this.part({ 165: 0, 330: 1 });
  readonly name = this.part({ 265: 0, 430: 1 });
  readonly firstButton = this.part({ 500: 0, 915: 1 }, easeOutBack);
  readonly secondButton = this.part({ 1075: 0, 1490: 1 }, easeOutBack);
  private readonly growth = this.part({ 165: 0, 500: 1 }, easeOutBack);
  readonly frameTransform = () => {
    const { value, ms } = this.flight;
    return `translate(${mix(0, this.way.x, value)}px, ${mix(0, this.way.y, value)}px) scale(${this.growth() * flyingSize(ms)})`;
  };

  private part(...movement: Parameters<typeof passing>): () => number {
    const value = passing(...movement);
    return () => value(this.entry.ms);
  }

  /** The player takes the new frame. */
  claim(): void {
    if (this.leave('collect')) this.fly();
  }

  close(): void {
    if (!this.leave('close')) return;
    const { closeCallback, dontPlayFrameFly } = this.props;
    if (!dontPlayFrameFly && CustomRouteObserver.screenName.peek() === '/RiverRaceScreen') this.fly();
    else this.fade().then(closeCallback);
  }

  viewCollection(): void {
    if (!this.leave('view_collection')) return;
    this.fade();
    if (CustomRouteObserver.screenName.peek() === '/CollectionScreen') return;
    shouldForceShowFramesCollectionTab.value = true;
    navigation.replaceAll(ScreenTransition.collectionScreenRoute());
  }

  /** Only one button acts, and only once. */
  private leave(action: string): boolean {
    if (this.isLeaving) return false;
    this.isLeaving = true;
    this.props.onLeave();
    race.trackFrameAnimation(action);
    return true;
  }

  private async fade(): Promise<void> {
    await this.end.forward();
    this.props.remove();
  }

  private async fly(): Promise<void> {
    await this.exit.forward();
    const from = Util.getMidPositions(this.frame);
    const to = Util.getMidPositions(RiverRaceChangeNotifiers.playerCardFrame);
    this.way = { x: to.x - from.x, y: to.y - from.y };
    await this.flight.forward();
    RiverRaceChangeNotifiers.playPlayerCardScaleAnimation();
    this.props.remove();
  }
}
