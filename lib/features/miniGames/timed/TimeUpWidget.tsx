import { easeOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import css from './TimeUpWidget.module.css';

const presence = passing({ 0: 0, 50: 1 });
const pulse = passing({ 0: 1, 250: 1.25, 500: 1 }, easeOut);

class Motion extends Owner {
  private readonly run = this.controller(500);
  readonly layer = moves({ opacity: () => presence(this.run.ms) });
  readonly text = moves({ scale: () => pulse(this.run.ms) });

  constructor() {
    super();
    this.run.forward();
  }
}

/** The round is over. */
export function TimeUpWidget() {
  const { layer, text } = useOwned(() => new Motion());
  return (
    <div class={css.layer} data-key="timeUp" ref={layer}>
      <div class={css.band}>
        <img class={css.rays} src={QVThemes.url('rays.png')} alt="" />
        <img class={css.timer} src={QVThemes.url('icon_timer.png')} alt="" />
        <b ref={text}>Time’s Up!</b>
      </div>
    </div>
  );
}
