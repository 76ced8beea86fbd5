import * as QVThemes from '../../game/QVThemes.ts';
import css from './RaceBanner.module.css';

/** The title of the race's popups, on a ribbon over their upper edge. */
export function RaceBanner({ children }: { children: string }) {
  return (
    <>
      <img class={css.banner} src={QVThemes.url('popup_banner_red_3.png')} alt="" />
      <h1 class={css.title}>{children}</h1>
    </>
  );
}
