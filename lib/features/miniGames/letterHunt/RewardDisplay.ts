import { signal } from '@preact/signals';
import { easeInOut, linear } from '../../../../platform/motion/curves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import { config, getLetterHuntAssetPath } from './LetterHuntConfig.ts';
import * as LetterHuntController from './LetterHuntController/index.ts';

/** How the gift box calls its animations, for one to four rewards. */
const counts = ['one', 'two', 'three', 'four'];

/** The gift at the end of the progress bar comes to the middle and opens. What it holds, the app has given already. */
export class RewardDisplay extends Owner {
  readonly box = new Player(getLetterHuntAssetPath('gift_box.flr'));
  /** It has come to the middle. */
  readonly isOpen = signal(false);
  /** What is written below each reward, by its kind. */
  readonly rewards = [...config.peek().rewards].slice(0, counts.length);

  private readonly scene = new Timeline(this);
  /** How much of its way the box has come. */
  readonly flight = this.scene.move({ 500: 0, 1000: 1 }, easeInOut);
  readonly size = this.scene.move({ 500: 0.25, 1000: 1 }, easeInOut);
  readonly opacity = this.scene.move({ 5500: 1, 6000: 0 }, linear);

  /** `onSeen` is called when all rewards have come out. */
  constructor(private readonly onSeen: () => void) {
    super();
    this.box.play('gift_box_Idle');
    this.hideRewards();
  }

  async play(): Promise<void> {
    LetterHuntController.trackLetterHunt('reward_claim', 'view');
    this.scene.cue(1000, () => this.open());
    this.scene.cue(2800, () => this.playRewardAnimation());
    this.scene.cue(5000, this.onSeen);
    this.scene.play();
    await this.pause(6000);
  }

  private open(): void {
    this.box.play('gift_box_purple');
    this.hideRewards();
    this.isOpen.value = true;
    LetterHuntController.playSound('reward_collect.mp3');
  }

  /** The box has pictures of all kinds in each place. */
  private hideRewards(): void {
    for (const place of counts.keys()) {
      for (const kind of config.peek().possibleRewardTypes) this.box.setOpacity(getNodeName(kind, place), 0);
    }
  }

  private playRewardAnimation(): void {
    for (const [place, [kind]] of this.rewards.entries()) this.box.setOpacity(getNodeName(kind, place), 1);
    const count = counts[this.rewards.length - 1];
    if (count) this.box.play(`${count}_reward`, { besides: true });
  }

  /** Where a place's picture is, from the box's middle, in the design's units. */
  getPositions(place: number): { x: number; y: number } {
    const { possibleRewardTypes } = config.peek();
    return this.box.node(getNodeName(possibleRewardTypes[0] ?? '', place)) ?? { x: 0, y: 0 };
  }
}

const getNodeName = (kind: string, place: number) => `reward_${kind}_${place + 1}`;
