import { computed, type Signal, signal } from '@preact/signals';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import { lengthOf } from '../../../../platform/vector/Player.ts';
import * as Util from '../../../core/Util/index.ts';
import { type Asset, config, getLetterHuntAssetPath } from './LetterHuntConfig.ts';
import * as LetterHuntController from './LetterHuntController/index.ts';
import type { LetterRef } from './LetterHuntController/progress.ts';
import { LetterHuntSceneController } from './LetterHuntSceneController.ts';
import { RewardDisplay } from './RewardDisplay.ts';

/** A letter on its way to its tile. */
export interface Flight {
  readonly letter: LetterRef;
  /** Gifts come out of the bag, collected letters fall onto their tiles. */
  readonly isGift: boolean;
  readonly run: AnimationController;
}

/** What is played above the scene, which is dark meanwhile. */
export interface Overlay {
  readonly file: Asset;
  readonly animation: string;
  readonly hasRays: boolean;
  readonly caption?: string;
  /** How long it stays, in ms. */
  readonly length: number;
}

/** In ms. */
const FALL = 200;
const GIFT_FLIGHT = 1000;
const GLITTER = 1500;
/** So long the bag jumps before the first letter comes out. */
const BAG = 2200;

/** What happens on the hunt's screen, and the order of it. All that lasts is with the controller. */
export class LetterHuntHomeState extends Owner {
  readonly scene = new LetterHuntSceneController(config.peek().filePathForMainScene);
  readonly flights = signal<readonly Flight[]>([]);
  readonly overlay = signal<Overlay | undefined>(undefined);
  /** The objects that come out of a cloud, and those around which it glitters. */
  readonly puffs = signal<readonly number[]>([]);
  readonly glitter = signal<readonly number[]>([]);
  readonly reward = signal<RewardDisplay | undefined>(undefined);
  readonly progressBarGiftBox = new ViewKey('gift');
  /** The last one whose end was celebrated here. */
  private endedStage: number | undefined;
  /** How many things go on that nobody is to interrupt. */
  private readonly busy = signal(0);

  /** What the player is told before they go on. */
  readonly ftue = computed(() => {
    const { isFreeLettersFtueShown, isWordFtueShown, letterStates } = LetterHuntController.watched();
    if (this.busy.value > 0 || LetterHuntController.isEventEndState()) return undefined;
    const hasGifts = letterStates.flat().includes(LetterHuntController.letters.free);
    if (hasGifts && !isFreeLettersFtueShown) return 'freeLetters';
    const [first] = LetterHuntController.getReadyToRevealObjectIndices();
    return first !== undefined && !isWordFtueShown && this.scene.places.value[first] ? 'reveal' : undefined;
  });

  constructor() {
    super();
    this.effect(() => {
      LetterHuntController.watched();
      this.scene.showReadyObjects(this.ftue.value !== 'reveal' && !LetterHuntController.isEventFailureState());
    });
    this.during(() => this.begin());
  }

  isAnimationsPlaying(): boolean {
    return this.busy.peek() > 0;
  }

  /** The player has to wait for the end of what moves. */
  closeLetterHuntScene(): void {
    if (this.isAnimationsPlaying()) return;
    LetterHuntController.saveData();
    Util.closeApp();
  }

  private async during(action: () => Promise<void>): Promise<void> {
    this.busy.value = this.busy.peek() + 1;
    try {
      await action();
    } finally {
      this.busy.value = this.busy.peek() - 1;
    }
  }

  /** Goes on from where the player has left, then shows the letters that have come since. */
  private async begin(): Promise<void> {
    await this.scene.initialize();
    if (this.isDisposed || LetterHuntController.isEventEndState()) return;
    this.readyWords();
    if (LetterHuntController.isRewardPending()) this.scene.playFinalObjectAnimation();
    if (LetterHuntController.checkStageComplete()) return this.stageCompleteActions();
    await this.revealUserFormedLetters();
    await this.checkAndRevealFreeLetters(1000);
  }

  /** Whole words that nobody has seen becoming whole. */
  private readyWords(): void {
    for (const index of LetterHuntController.wordsOfStage()) this.afterRevealingLetter(index);
  }

  private afterRevealingLetter(wordIndex: number): void {
    if (LetterHuntController.readyToRevealObject(wordIndex)) {
      LetterHuntController.playSound('build_appear.mp3');
      this.scene.readyToRevealItem(wordIndex);
    }
    LetterHuntController.refreshHomeScreen();
  }

  private async revealUserFormedLetters(): Promise<void> {
    if (!LetterHuntController.hasArriving()) return;
    await this.pause(1000);
    while (LetterHuntController.hasArriving()) {
      await this.pause(300);
      LetterHuntController.playSound('user_collected_letters.mp3');
      const letter = LetterHuntController.takeArriving();
      if (letter) this.fly(letter, false, FALL);
    }
    await this.pause(FALL);
  }

  /** Shows the gifts for the current stage, if there are any. */
  private async checkAndRevealFreeLetters(delay = 0): Promise<void> {
    const gifts = LetterHuntController.getGranted();
    if (gifts.length === 0) return;
    const characters = gifts.map(LetterHuntController.characterOf).join('_');
    const stage = LetterHuntController.getStageTracking();
    LetterHuntController.trackLetterHunt(`${stage}_start`, characters, `${gifts.length}`, 'auto_reveal');
    await this.pause(delay);
    let start = BAG;
    for (const letter of Util.shuffled(gifts)) {
      start += 150;
      this.after(start, () => this.fly(letter, true, GIFT_FLIGHT));
    }
    LetterHuntController.playSound('reward_collect.mp3');
    const caption = "Here's some free letters to\nkickstart your progress!";
    await this.show({ file: 'bag.flr', animation: 'bag', hasRays: true, caption, length: start + 2000 });
  }

  private async fly(letter: LetterRef, isGift: boolean, length: number): Promise<void> {
    const run = this.controller(length);
    const flight = { letter, isGift, run };
    this.flights.value = [...this.flights.peek(), flight];
    await run.forward();
    this.flights.value = this.flights.peek().filter((other) => other !== flight);
    if (isGift) LetterHuntController.updateletterStates(letter);
    LetterHuntController.saveData();
    this.afterRevealingLetter(letter.wordIndex);
  }

  /** The player paints an object. */
  revealObject(index: number): void {
    if (!LetterHuntController.revealObject(index)) return;
    LetterHuntController.playSound('object_reveal.mp3');
    if (this.ftue.peek() === 'reveal') LetterHuntController.trackLetterHunt('lh_ftue_5', 'view');
    // Also when they did it before they were told.
    LetterHuntController.endFtue('isWordFtueShown');
    this.revealItem(index);
    this.checkProgress();
  }

  /** Paints all of the stage's objects, one quickly after the other. */
  unlockAll(): void {
    const indices = LetterHuntController.getReadyToRevealObjectIndices();
    for (const [i, index] of indices.entries()) {
      LetterHuntController.revealObject(index);
      this.after(100 * i, () => this.revealItem(index));
      this.after(100 * (i + 1), () => LetterHuntController.playSound('object_reveal.mp3'));
    }
    LetterHuntController.endFtue('isWordFtueShown');
    this.checkProgress();
  }

  /** The first one of a visit glitters at once. */
  private isFirstReveal = true;

  private revealItem(index: number): void {
    this.scene.revealItem(index);
    // At once: what is painted already isn't to vanish in it.
    this.surround(this.puffs, index);
    this.after(this.isFirstReveal ? 0 : 500, () => this.surround(this.glitter, index));
    this.isFirstReveal = false;
  }

  private surround(objects: Signal<readonly number[]>, index: number): void {
    objects.value = [...objects.peek(), index];
    this.after(GLITTER, () => {
      objects.value = objects.peek().filter((other) => other !== index);
    });
  }

  private checkProgress(): void {
    LetterHuntController.refreshHomeScreen();
    if (LetterHuntController.isRewardPending()) this.scene.playFinalObjectAnimation();
    if (LetterHuntController.checkStageComplete()) this.during(() => this.stageCompleteActions());
  }

  private async stageCompleteActions(): Promise<void> {
    const stage = LetterHuntController.progress.data.currentStage;
    // The last object can be painted while the scene still loads, which then looks for a stage that has ended, too.
    if (stage === this.endedStage) return;
    this.endedStage = stage;
    const isLast = LetterHuntController.isLastStage();
    LetterHuntController.trackLetterHunt(
      `${LetterHuntController.getStageTracking()}_complete`,
      `${LetterHuntController.getTimeLeft()}`,
    );
    await this.pause(2000);
    LetterHuntController.playSound('stage_complete.mp3');
    const animation = isLast ? 'scene_complete' : `stage_0${stage + 1}_complete`;
    const length = await lengthOf(getLetterHuntAssetPath('stage_complete.flr'), animation);
    await this.show({ file: 'stage_complete.flr', animation, hasRays: true, length });
    if (isLast) await this.showReward();
    else await this.beginStageAfter(stage);
  }

  private async beginStageAfter(stage: number): Promise<void> {
    LetterHuntController.beginStageAfter(stage);
    LetterHuntController.refreshHomeScreen();
    LetterHuntController.playSound('new_stage.mp3');
    await this.show({
      file: 'stage_complete.flr',
      animation: `stage_0${stage + 2}_start`,
      hasRays: false,
      length: 667,
    });
    this.readyWords();
    await this.checkAndRevealFreeLetters();
  }

  private async show(overlay: Overlay): Promise<void> {
    this.overlay.value = overlay;
    await this.pause(overlay.length);
    // Another one may have taken its place.
    if (this.overlay.peek() === overlay) this.overlay.value = undefined;
  }

  private async showReward(): Promise<void> {
    const reward = new RewardDisplay(() => {
      this.scene.allObjectsRevealed();
      LetterHuntController.succeed();
    });
    this.own(() => reward.dispose());
    this.reward.value = reward;
    await reward.play();
    this.reward.value = undefined;
  }
}
