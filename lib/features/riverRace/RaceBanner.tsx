import { Ribbon } from '../leaderboard/events/Ribbon.tsx';
import css from './RaceBanner.module.css';

/** The title of the race's popups. */
export function RaceBanner({ children }: { children: string }) {
  return (
    <Ribbon picture="popup_banner_red_3.png" class={css.banner}>
      {children}
    </Ribbon>
  );
}
