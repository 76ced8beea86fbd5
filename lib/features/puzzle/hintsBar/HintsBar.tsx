import { easeOutBack } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import type { Ref } from '../../../../platform/refs.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { ButtonNudge } from '../../tutorials/ButtonNudge.tsx';
import * as ButtonNudgeLogic from '../../tutorials/ButtonNudgeLogic.ts';
import type { Board } from '../board/Board.ts';
import { HintIconButton } from './HintIconButton.tsx';
import css from './HintsBar.module.css';
import { type ButtonCode, type HintsBarActions, uiConfig } from './HintsBarConfig.ts';

interface Props {
  board: Board;
  actions: HintsBarActions;
  /** The rotate button has just been won. */
  playRotateScaleInAnimation?: boolean;
  /** The scale of the normal hint's button, while it calls for the player. */
  hintNudge?: () => number;
}

class HintsBarState extends Owner {
  private readonly spring = this.controller(420);
  readonly motion: Partial<Record<ButtonCode, Ref>>;

  constructor(isRotateNew: boolean, hintNudge = () => 1) {
    super();
    if (isRotateNew) this.after(1000, () => void this.spring.forward());
    else this.spring.value = 1;
    this.motion = {
      RT: moves({ scale: () => easeOutBack(this.spring.value) }),
      NH: moves({ scale: hintNudge }),
    };
  }
}

/** The round buttons under a puzzle. A button that hasn't been won yet keeps its place. */
export function HintsBar({ board, actions, playRotateScaleInAnimation = false, hintNudge }: Props) {
  const { motion } = useOwned(() => new HintsBarState(playRotateScaleInAnimation, hintNudge));
  // What draws the eye to a button comes and goes.
  board.changes.value;
  const hint = GameController.showWindHintButton() ? 'WH' : 'BH';
  const last = board.puzzle.isMain ? 'DC' : 'MPR';
  const codes: ButtonCode[] = [last, 'QC', 'W2E', hint, 'NH', 'RT'];
  return (
    <div class={css.bar}>
      {codes.map((code) => (
        <div key={code} class={css.slot}>
          {ButtonNudgeLogic.checkAndShowButtonNudge(code) && <ButtonNudge />}
          <div ref={motion[code]}>
            <HintIconButton board={board} code={code} action={actions[code]} buttonKey={uiConfig[code].getKey()} />
          </div>
        </div>
      ))}
    </div>
  );
}
