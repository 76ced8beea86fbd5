import { type ReadonlySignal, signal, useComputed } from '@preact/signals';
import { useState } from 'preact/hooks';
import { easeOutBack, linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Timeline } from '../../../../platform/motion/Timeline.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import look from '../../../widgets/look.module.css';
import { StoreIconBlock } from '../../store/StoreIconBlock.tsx';
import * as DCStreakLogic from '../DCStreakLogic/index.ts';
import type { DCLandingState } from '../landing/DCLandingState.ts';
import { StreakCircle } from '../StreakCircle.tsx';
import * as StreakCrackClipper from '../StreakCrackClipper.ts';
import css from './News.module.css';
import { Cover, Light } from './News.tsx';
import { OverlayState } from './OverlayState.ts';

/** A broken streak can be bought back, or begins anew. */
class Offer {
  readonly days = DCStreakLogic.streak.peek();
  readonly isRestored = signal(false);
  readonly glitter = new Player();
  private readonly scene;
  /** Nothing, when another device has saved the streak meanwhile. */
  private price = 0;
  /** From 0 to 1. */
  private readonly spending;
  readonly motion;

  constructor(private readonly news: OverlayState) {
    const scene = new Timeline(news);
    this.scene = scene;
    this.spending = scene.move({ 0: 0, 300: 1 }, linear);
    this.motion = {
      buttons: scene.move({ 0: 1, 165: 0 }),
      question: scene.move({ 635: 1, 800: 0 }),
      crack: scene.move({ 635: 1, 965: 0 }),
      light: scene.move({ 635: 0, 800: 1 }),
      success: scene.move({ 800: 0, 965: 1 }, easeOutBack),
    };
    scene.cue(165, () => SoundController.playSound('normal_hint.mp3'));
    scene.cue(635, () => this.glitter.play('Star_Shine'));
  }

  /** The wallet is lighter at once, but the player sees the coins go. */
  coins(): number {
    const toGo = this.isRestored.value ? this.price * (1 - this.spending.value) : 0;
    return GameEconomy.cash.value + Math.round(toGo);
  }

  readonly restore = () => {
    this.news.track('restore');
    const before = GameEconomy.cash.peek();
    if (DCStreakLogic.restoreStreak()) {
      this.price = before - GameEconomy.cash.peek();
      this.isRestored.value = true;
      trackSuccess('view');
      this.scene.play();
    } else this.news.page.openStore();
  };

  readonly startOver = async () => {
    const { page } = this.news;
    this.news.track('start_over');
    page.streak.hold();
    DCStreakLogic.startOver();
    await this.news.leave();
    page.streak.resetStreak();
    page.endOverlay();
  };

  readonly goOn = async () => {
    trackSuccess('click');
    await this.news.leave();
    this.news.page.endOverlay();
  };
}

function trackSuccess(action: string): void {
  TrackUtil.sendDCDialogTracking('restore_streak_success', action);
}

export function StreakRestore({ page }: { page: DCLandingState }) {
  const news = useOwned(() => new OverlayState(page, 'restore_streak'));
  const [offer] = useState(() => new Offer(news));
  const { motion, days, isRestored } = offer;
  return (
    <Cover state={news}>
      <Light motion={shows(motion.light)} />
      <Vector name="star_glitter" player={offer.glitter} class={css.glitter} />
      <div class={css.shield} ref={news.popsUp(250)}>
        <div ref={shows(motion.crack)} style={{ clipPath: StreakCrackClipper.getClip() }}>
          <img src={QVThemes.url('dc_shield.png')} alt="" />
          <StreakCircle days={days} class={css.streak} />
        </div>
        <div ref={moves({ opacity: () => 1 - motion.crack.value })}>
          <StreakCircle days={days} class={css.streak} />
        </div>
      </div>
      <div aria-hidden={isRestored.value} ref={shows(motion.question)}>
        <h2 class={css.title} ref={news.appears(250)}>
          Restore streak?
        </h2>
        <p class={css.text} ref={news.appears(550)}>
          {`Your ${days} day streak was broken! You \ncan restore it or start over from 0`}
        </p>
      </div>
      <div aria-hidden={!isRestored.value} ref={shows(motion.success)}>
        <h2 class={css.title}>Streak restored!</h2>
        <p class={css.text}>{"Solve today's quote and\nkeep that streak going!"}</p>
      </div>
      <div class={look.last} inert={isRestored} ref={news.appears(550)}>
        <StoreIconBlock coins={useComputed(() => offer.coins())} onTap={() => page.openStore()} />
      </div>
      <div inert={isRestored} ref={shows(motion.buttons)}>
        <div class={`${css.button} ${css.restore}`} ref={news.popsUp(550)}>
          <CustomButton name="restoreButton" btnColor="green" class={css.wide} onTap={offer.restore}>
            Restore for {DCStreakLogic.COST_FOR_STREAK_RESTORE}
            <img src={QVThemes.url('coin_01.png')} alt="coins" />
          </CustomButton>
        </div>
        <div class={`${css.button} ${css.again}`} ref={news.popsUp(800)}>
          <CustomButton name="startOverButton" class={css.wide} onTap={offer.startOver}>
            Start over
          </CustomButton>
        </div>
      </div>
      {isRestored.value && (
        <div class={css.button} ref={moves({ scale: () => motion.success.value })}>
          <CustomButton name="letsGoButton" btnColor="green" class={css.wide} onTap={offer.goOn}>
            Let's Go!
          </CustomButton>
        </div>
      )}
    </Cover>
  );
}

const shows = (opacity: ReadonlySignal<number>) => moves({ opacity: () => opacity.value });
