import { spelling } from '../Quiz.ts';
import css from './Ladder.module.css';
import { POINTS, TOP } from './ladder.ts';
import type { VirezOdaruvHomeState } from './VirezOdaruvHomeState.ts';

/** From this rung on, the top itself is to be seen. */
const NEAR_TOP = 24;

/** Comes in after a right answer and goes one rung on. */
export function Ladder({ state }: { state: VirezOdaruvHomeState }) {
  const rung = state.rung.value;
  const isFar = rung < NEAR_TOP;
  return (
    <>
      <div class={`${css.veil} ${state.isDrawerOpen.value ? css.dark : ''}`} />
      <aside
        class={`${css.drawer} ${state.isDrawerOpen.value ? css.open : ''}`}
        aria-hidden={!state.isDrawerOpen.value}
      >
        <h2>Score</h2>
        <div class={css.ladder}>
          <img class={css.marker} src={spelling.getImage('ladder_marker.png')} alt="" />
          <div class={css.rungs} style={{ '--rung': rung }}>
            <Top class={rung === TOP ? css.reached : ''} />
            {rungs.map((i) => (
              <Rung key={i} number={i} isReached={rung >= i} />
            ))}
          </div>
          <div class={css.low} />
          {isFar && <div class={css.high} />}
          {isFar && <Top class={css.pinned} />}
        </div>
      </aside>
    </>
  );
}

/** From the top down, without the top itself. */
const rungs = Array.from({ length: 30 }, (_, i) => 29 - i);

function Rung({ number, isReached }: { number: number; isReached: boolean }) {
  return (
    <p class={`${css.rung} ${isReached ? css.climbed : ''}`}>
      <img src={spelling.getImage(isReached ? 'ladder_rung_reached.png' : 'ladder_rung.png')} alt="" />
      {number * POINTS}
    </p>
  );
}

function Top({ class: name }: { class: string }) {
  return (
    <p class={`${css.top} ${name}`}>
      <img src={spelling.getImage('gift_box.png')} alt="" />
      {TOP * POINTS}
    </p>
  );
}
