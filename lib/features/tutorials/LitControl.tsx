import * as Util from '../../core/Util/index.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { Card } from './Card.tsx';
import type { Step } from './FtueSteps.ts';
import css from './LitControl.module.css';
import { type Pane, paneOf } from './panes.ts';
import { Shade } from './Shade.tsx';

/** Lights a control, and says something about it. */
export function LitControl({ step: { target, lit = 'box', arrow, hand, card } }: { step: Step }) {
  const key = target?.();
  const pane = key && paneOf(key, lit);
  return (
    <div class={css.layer} style={pane && edgesOf(pane)}>
      <Shade panes={pane ? [pane] : []} depth={0.65} beat={1160} />
      {arrow && (
        <div class={`${css.arrow} ${css[`arrow-${arrow}`]}`}>
          {/* Beside a text with a button it stands still: that is to be read first. */}
          <img class={card?.hasButton ? '' : css.hopping} src={QVThemes.url('arrow_ftue.png')} alt="" />
        </div>
      )}
      {card && (
        <Card
          {...card}
          class={[css[card.place], arrow && css.far, card.isAside && css.aside].filter(Boolean).join(' ')}
          style={{ '--width': card.width, '--drop': card.drop }}
          text={typeof card.text === 'string' ? card.text : card.text()}
          // From the middle of the screen it would point at something else.
          tail={pane && !arrow && card.place !== 'middle' ? pane.center.x : undefined}
        />
      )}
      {hand && <Hand at={Util.getMidPositions(hand())} />}
    </div>
  );
}

function edgesOf({ center, width, height }: Pane) {
  return {
    '--left': `${center.x - width / 2}px`,
    '--right': `${center.x + width / 2}px`,
    '--top': `${center.y - height / 2}px`,
    '--bottom': `${center.y + height / 2}px`,
  };
}

function Hand({ at: { x, y } }: { at: { x: number; y: number } }) {
  return (
    <div class={css.hand} style={{ left: `${x}px`, top: `${y}px` }}>
      <img src={QVThemes.url('ftue_glove.png')} alt="" />
    </div>
  );
}
