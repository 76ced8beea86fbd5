import { useOwned } from '../../../platform/Owner.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import css from '../puzzle/loading/PuzzleLoading.module.css';
import { toDailyChallenge } from '../puzzle/loading/PuzzleLoading.ts';

export function DailyChallengeLoadingScreen() {
  useOwned(toDailyChallenge);
  return (
    <div class={`${css.screen} ${css.daily}`} style={{ backgroundImage: `url(${QVThemes.url('dc_bg.webp')})` }} inert>
      <img class={css.icon} src={QVThemes.url('icon_dc_colored.png')} alt="" />
      Daily Challenge
    </div>
  );
}
