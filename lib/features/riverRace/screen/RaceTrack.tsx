import * as QVThemes from '../../../game/QVThemes.ts';
import css from './RaceTrack.module.css';

/** The river with its lanes, up to the finish. */
export function RaceTrack() {
  return (
    <>
      <section class={css.river}>
        <img class={css.texture} src={QVThemes.url('water_texture.png')} alt="" />
        {[1, 2, 3, 4].map((lane) => (
          <div class={css.lane} style={{ '--lane': lane }} key={lane}>
            <i class={css.buoy} />
            <i class={css.buoy} />
          </div>
        ))}
      </section>
      <div class={css.sand} />
      <img class={css.finish} src={QVThemes.url('finish_line.png')} alt="" />
      <img class={css.waves} src={QVThemes.url('waves.png')} alt="" />
      <img class={css.ribbon} src={QVThemes.url('end_ribbon.png')} alt="" />
    </>
  );
}
