import type { ReadonlySignal } from '@preact/signals';
import { moves } from '../../../../platform/motion/moves.ts';
import { refs } from '../../../../platform/refs.ts';
import { tap } from '../../../../platform/touch.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as QVThemes from '../../../game/QVThemes.ts';
import { ScoreBubble } from '../../../widgets/ScoreBubble.tsx';
import { Medal } from '../../leaderboard/events/Medal.tsx';
import * as RiverRaceChangeNotifiers from '../RiverRaceChangeNotifiers.ts';
import * as race from '../race/index.ts';
import css from './Boats.module.css';
import { distanceOf } from './Fleet.ts';
import type { RiverRaceAnimations } from './RiverRaceAnimations.ts';
import { type Racer, trackTap } from './RiverRaceScreenState.ts';

interface Props {
  lanes: ReadonlySignal<readonly Racer[]>;
  animations: RiverRaceAnimations;
}

/** Each as far up the river as its player has collected wheels. */
export function Boats({ lanes, animations }: Props) {
  return (
    <div class={css.boats}>
      {lanes.value.map((racer, lane) => (
        <Boat racer={racer} lane={lane} animations={animations} key={lane} />
      ))}
    </div>
  );
}

function Boat({ racer, lane, animations }: { racer: Racer; lane: number; animations: RiverRaceAnimations }) {
  const { boats, waves, waveOpacity, wheels } = animations.fleet;
  const isOwn = lane === 0;
  const score = () => (isOwn ? wheels() : racer.score);
  const place = moves({ transform: () => `translateY(calc(${-distanceOf(score())} * var(--h)))` });
  const press = tap({ up: () => trackTap(isOwn ? 'self_boat_tap' : 'boat_tap') });
  return (
    <div class={`${css.boat} ${isOwn ? css.own : ''}`} style={{ '--lane': lane }} ref={refs(place, press)}>
      <div class={css.picture} ref={isOwn ? moves({ opacity: waveOpacity }) : undefined}>
        <Vector name="boat_waves" player={waves[lane]} />
      </div>
      <Vector name="boat_animation" player={boats[lane]} class={css.picture} />
      <Standing racer={racer} isOwn={isOwn} animations={animations} />
    </div>
  );
}

/** The first three at the finish have medals; the player's comes once it has been celebrated. */
function Standing({ racer, isOwn, animations }: { racer: Racer; isOwn: boolean; animations: RiverRaceAnimations }) {
  const { score, rank } = racer;
  const hasMedal = race.isTargetReached(score) && rank <= 3;
  if (hasMedal && (!isOwn || RiverRaceChangeNotifiers.showMedalUIForUser.value)) {
    const growth = isOwn ? moves({ scale: animations.medalScale }) : undefined;
    return <Medal rank={rank} class={css.medal} ref={growth} />;
  }
  return (
    <div ref={isOwn ? moves({ opacity: animations.scoreOpacity }) : undefined}>
      <ScoreBubble class={css.score}>
        <img src={QVThemes.url('icon_wheel_1.png')} alt="" />
        {isOwn ? <OwnScore wheels={animations.fleet.wheels} /> : score}
      </ScoreBubble>
    </div>
  );
}

function OwnScore({ wheels }: { wheels: () => number }) {
  const write = (element: Element) => {
    element.textContent = `${Math.floor(wheels())}`;
  };
  return <span ref={moves({ draw: write })} />;
}
