import { useOwned } from '../../../../platform/Owner.ts';
import { url } from '../../../controller/QVThemes.ts';
import css from './PuzzleLoading.module.css';
import { toDailyChallenge } from './PuzzleLoading.ts';

export function DailyChallengeLoadingScreen() {
  useOwned(toDailyChallenge);
  return (
    <div class={`${css.screen} ${css.daily}`} style={{ backgroundImage: `url(${url('dc_bg.webp')})` }} inert>
      <img class={css.icon} src={url('icon_dc_colored.png')} alt="" />
      Daily Challenge
    </div>
  );
}
