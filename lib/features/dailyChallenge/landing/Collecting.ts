import { signal } from '@preact/signals';
import { linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Path } from '../../../../platform/motion/Path.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import type { Point } from '../../../../platform/motion/tweens.ts';
import type { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import * as SoundController from '../../../game/SoundController.ts';
import { collectionButtonKey } from './DailyChallengeLandingScreen.ts';

/** A copy of the quote lifts off the calendar and flies into the collection, whose icon jumps. */
export class Collecting {
  readonly sheet = new ViewKey();
  readonly isOn = signal(false);
  private readonly scene;
  private readonly motion;
  private path = new Path([{ x: 0, y: 0 }]);

  constructor(owner: Owner) {
    const scene = new Timeline(owner);
    this.scene = scene;
    this.motion = {
      way: scene.move({ 500: 0, 910: 1 }),
      turn: scene.move({ 0: 0, 255: -6 }, linear),
      size: scene.move({ 0: 1, 245: 0.75, 410: 0.75, 910: 0.05 }, linear),
      opacity: scene.move({ 874: 1, 910: 0 }),
      icon: scene.move({ 720: 1, 880: 1.2, 1040: 1 }),
    };
    scene.cue(0, () => SoundController.playSound('camera_shutter.mp3'));
    scene.cue(1040, () => {
      this.isOn.value = false;
    });
  }

  play(): void {
    const from = Util.getMidPositions(this.sheet);
    const to = Util.getMidPositions(collectionButtonKey);
    const way = { x: to.x - from.x, y: to.y - from.y };
    const bend: Point = { x: -Positioning.getValueInPixel(200), y: Positioning.getValueInPixel(1200) };
    this.path = new Path([{ x: 0, y: 0 }, bend, way]);
    this.isOn.value = true;
    this.scene.play();
  }

  readonly copy = moves({
    transform: () => {
      const { way, turn, size } = this.motion;
      const { x, y } = this.path.at(way.value);
      return `translate(${x}px, ${y}px) rotate(${turn.value}deg) scale(${size.value})`;
    },
    opacity: () => this.motion.opacity.value,
  });

  /** Over the real icon. */
  readonly icon = moves({ scale: () => this.motion.icon.value });
}
