import * as QVThemes from '../../../game/QVThemes.ts';
import css from './Ribbon.module.css';

interface Props {
  picture: 'popup_banner_red_2.png' | 'popup_banner_red_3.png';
  /** Gives the ribbon its place and width, the letters their size, and `--title`, how far below its edge they begin. */
  class: string;
  children: string;
}

/** The title of an event's popup, over its upper edge. */
export function Ribbon({ picture, class: name, children }: Props) {
  return (
    <div class={`${css.ribbon} ${name}`}>
      <img src={QVThemes.url(picture)} alt="" />
      <h1>{children}</h1>
    </div>
  );
}
