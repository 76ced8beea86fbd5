import type { ComponentChildren } from 'preact';
import { useLayoutEffect } from 'preact/hooks';
import * as Positioning from '../../../core/Positioning.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import look from '../../../widgets/look.module.css';
import css from './Ftue.module.css';
import * as LetterHuntController from './LetterHuntController/index.ts';
import type { LetterHuntHomeState } from './LetterHuntHomeState.ts';
import { FirstPaintButton, sceneUnit } from './LetterHuntScene.tsx';
import { Words } from './Words.tsx';

interface Props {
  state: LetterHuntHomeState;
}

/** What a new player is told, once, when it is of use to them. */
export function Ftue({ state }: Props) {
  const step = state.ftue.value;
  if (step === 'freeLetters') return <FreeLetters state={state} />;
  if (step === 'reveal') return <ObjectReveal state={state} />;
  return null;
}

function FreeLetters({ state }: Props) {
  return (
    <Step state={state} row="lh_ftue_3">
      <Card top={Positioning.getDefaultHeightDim(1084)}>Find the rest of the letters and complete each stage!</Card>
      <CustomButton
        name="playButton"
        btnColor="green"
        class={css.play}
        onTap={() => {
          LetterHuntController.endFtue('isFreeLettersFtueShown');
          LetterHuntController.trackLetterHunt('lh_ftue_3', 'click');
        }}
      >
        Play
      </CustomButton>
    </Step>
  );
}

function ObjectReveal({ state }: Props) {
  const [index = 0] = LetterHuntController.getReadyToRevealObjectIndices();
  const unit = Positioning.getDefaultHeightDim(1);
  const middle = (state.scene.places.value[index]?.y ?? 0) * sceneUnit() + Positioning.height.value / 2;
  const button = 142 * unit;
  // Above the button, if it fits below the bar there.
  const above = middle - button - 341 * unit;
  const isAbove = above > 215 * unit + Positioning.paddingTop.value;
  return (
    <Step state={state} row="lh_ftue_5" only={index}>
      <Card top={isAbove ? above : middle + button + 41 * unit}>Tap here to unlock your first object!</Card>
      <FirstPaintButton state={state} index={index} />
    </Step>
  );
}

interface StepProps extends Props {
  /** What its row is called. */
  row: string;
  /** The word that it is about. */
  only?: number;
  children: ComponentChildren;
}

function Step({ state, row, only, children }: StepProps) {
  useLayoutEffect(() => LetterHuntController.trackLetterHunt(row, 'view'), [row]);
  return (
    <section class={css.step}>
      <div class={css.words}>
        <Words state={state} only={only} />
      </div>
      {children}
    </section>
  );
}

function Card({ top, children }: { top: number; children: ComponentChildren }) {
  return (
    <p class={`${look.panel} ${css.card}`} style={{ top: `${top}px` }}>
      {children}
    </p>
  );
}
