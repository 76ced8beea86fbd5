import * as QVThemes from '../../../game/QVThemes.ts';
import * as race from '../race/index.ts';
import css from './Wheels.module.css';

/** As many as lead to the finish. */
export function Wheels() {
  return (
    <>
      {race.totalWheelsToCollect} <img class={css.wheel} src={QVThemes.url('icon_wheel_1.png')} alt="wheels" />
    </>
  );
}
