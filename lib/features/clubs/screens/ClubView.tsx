import { useOwned } from '../../../../platform/Owner.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import * as TeamConfig from '../TeamConfig.ts';
import css from './ClubView.module.css';
import { ClubViewState } from './ClubViewState.ts';
import { Details } from './Details.tsx';
import { Members } from './Members.tsx';
import { Icon } from './pieces.tsx';

/** A club with its members. */
export function ClubView() {
  const { scroll, totals, isFarDown, goUp } = useOwned(() => new ClubViewState());
  return (
    <>
      <div class={css.view} ref={scroll.ref}>
        <div class={css.content}>
          <Details totals={totals} />
          <Members />
        </div>
      </div>
      {isFarDown.value && (
        <AnimatedButton name="upButton" aria-label="To the top" class={css.up} onTap={goUp}>
          <Icon url={TeamConfig.getButtonIcon()} class={css.button} />
          <Icon url={TeamConfig.getRedirectIcon()} class={css.arrow} />
        </AnimatedButton>
      )}
    </>
  );
}
