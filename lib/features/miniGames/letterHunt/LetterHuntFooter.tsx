import { useLayoutEffect } from 'preact/hooks';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import { config, getLetterHuntAssetPath } from './LetterHuntConfig.ts';
import * as LetterHuntController from './LetterHuntController/index.ts';
import css from './LetterHuntFooter.module.css';
import type { LetterHuntHomeState } from './LetterHuntHomeState.ts';
import { Words } from './Words.tsx';

interface Props {
  state: LetterHuntHomeState;
}

/** How far the player has come, the words that they fill, and what they can do next. */
export function LetterHuntFooter({ state }: Props) {
  LetterHuntController.watched();
  const hasEnded = LetterHuntController.isEventEndState();
  return (
    <footer class={css.footer}>
      {!hasEnded && <ProgressBar state={state} />}
      {!hasEnded && (
        <div class={css.words}>
          <Words state={state} />
        </div>
      )}
      <div class={css.foot}>
        <NextButton state={state} />
      </div>
    </footer>
  );
}

function NextButton({ state }: Props) {
  LetterHuntController.watched();
  const count = LetterHuntController.isEligibleForUnlockAll();
  const hasEnded = LetterHuntController.isEventEndState();
  const act = () => {
    if (!hasEnded && count > 0) {
      LetterHuntController.trackTap('unlock_all', `${count}`);
      state.unlockAll();
    } else {
      state.closeLetterHuntScene();
      LetterHuntController.trackTap(hasEnded ? 'back_to_game' : 'play_now');
    }
  };
  return (
    <CustomButton name="nextButton" class={css.next} onTap={act}>
      {hasEnded ? 'Back to Puzzle' : count > 0 ? `Unlock All (${count})` : 'Play Now'}
    </CustomButton>
  );
}

function ProgressBar({ state }: Props) {
  LetterHuntController.watched();
  const revealed = LetterHuntController.getTotalObjectsRevealed();
  const total = LetterHuntController.wordsOrder.length;
  let last = 0;
  const stages = config.value.wordsPerStage.map((words) => {
    last += words;
    return last;
  });
  return (
    <div class={css.progress} style={{ '--done': revealed / total }}>
      <div class={css.track}>
        <i />
        <b>
          {revealed}/{total}
        </b>
      </div>
      {stages.slice(0, -1).map((end) => (
        <StageMarker key={end} place={end / total} isOpen={end > revealed} isNew={end === revealed} />
      ))}
      <div class={css.gift} ref={state.progressBarGiftBox.ref}>
        {!state.reward.value && <Vector name={getLetterHuntAssetPath('gift_box.flr')} animation="gift_box_Idle" />}
      </div>
    </div>
  );
}

function StageMarker({ place, isOpen, isNew }: { place: number; isOpen: boolean; isNew: boolean }) {
  useLayoutEffect(() => {
    if (isNew) LetterHuntController.playSound('stage_complete_unlock.mp3');
  }, [isNew]);
  const animation = isOpen ? 'lock_state' : isNew ? 'stage_complete' : 'complete_state';
  return (
    <div class={css.stage} style={{ '--place': place }}>
      <Vector name={getLetterHuntAssetPath('stage_unlock.flr')} animation={animation} />
    </div>
  );
}
