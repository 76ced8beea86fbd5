import { signal } from '@preact/signals';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { tap } from '../../../../platform/touch.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import * as SoundController from '../../../game/SoundController.ts';
import type { Popup } from '../../../widgets/popups/BasePopup.ts';
import { type GiftBox, grantDailyReward } from '../DailyRewardsController/index.ts';
import css from './GiftBoxes.module.css';
import { type Haul, haulOf } from './haul.ts';
import { Rays } from './Rays.tsx';

/** How far each stands from where it is opened. */
export const boxes = {
  left: { color: 'Purple', x: -333, y: -84 },
  center: { color: 'Blue', x: 0, y: 168 },
  right: { color: 'Green', x: 333, y: -84 },
} as const;

/** Three boxes, one of which is the player's. */
export class Gifts {
  readonly isOffered = signal(false);
  readonly picked = signal<GiftBox | undefined>();
  readonly players = { left: new Player(), center: new Player(), right: new Player() };
  private readonly entry;
  private readonly move;
  private readonly light;

  constructor(
    private readonly popup: Popup,
    private readonly take: (haul: Haul) => void,
  ) {
    this.entry = popup.controller(160);
    this.move = popup.controller(250);
    this.light = popup.controller(550);
  }

  offer(): void {
    this.isOffered.value = true;
    this.entry.forward();
  }

  pick(box: GiftBox): void {
    const reward = this.picked.peek() ? undefined : grantDailyReward(box);
    if (!reward) return;
    this.picked.value = box;
    this.move.forward();
    this.light.forward();
    const scene = new Timeline(this.popup);
    const haul = haulOf(reward, scene, 2250);
    scene.cue(250, () => this.play(box, 'No_Rays'));
    scene.cue(850, () => SoundController.playSound('giftbox_outro_open.mp3'));
    scene.cue(1250, () => {
      haul.isOut.value = true;
    });
    scene.cue(2950, () => this.popup.close());
    scene.play();
    this.take(haul);
  }

  private play(box: GiftBox, action: string): void {
    this.players[box].play(`Gift_Box_${boxes[box].color}_${action}`);
  }

  readonly fade = moves({ opacity: () => easeInOut(this.entry.value) });
  readonly textFade = moves({ opacity: () => 1 - easeInOut(this.move.value) });
  readonly rays = () => easeInOut(this.light.value);

  /** The picked box comes to the middle, and the others go. */
  motionOf(box: GiftBox) {
    const { x, y } = boxes[box];
    const away = () => easeInOut(this.move.value);
    const isPicked = () => this.picked.value === box;
    return moves({
      transform() {
        const way = isPicked() ? 1 - away() : 1;
        const [left, top] = [x * way * Positioning.getValueInPixel(1), Positioning.getDefaultHeightDim(y * way)];
        return `translate(${left}px, ${top}px) scale(${mix(1, 0.8, way)})`;
      },
      opacity: () => (isPicked() ? 1 : 1 - away()),
    });
  }
}

export function GiftBoxes({ gifts }: { gifts: Gifts }) {
  if (!gifts.isOffered.value) return null;
  return (
    <section class={css.area} ref={gifts.fade}>
      <p ref={gifts.textFade}>Pick a gift box!</p>
      <Rays size={gifts.rays} class={css.rays} />
      {(['left', 'right', 'center'] as const).map((box) => (
        <div class={css.box} ref={gifts.motionOf(box)} key={box}>
          <Vector
            name="gift_box"
            player={gifts.players[box]}
            animation={`Gift_Box_${boxes[box].color}_Static`}
            class={`${css.drawing} ${gifts.picked.value ? '' : css[box]}`}
          />
          <button
            type="button"
            class={css.touch}
            aria-label={`${box} gift box`}
            data-key={`giftBox_${box}`}
            ref={tap({ up: () => gifts.pick(box) })}
          />
        </div>
      ))}
    </section>
  );
}
