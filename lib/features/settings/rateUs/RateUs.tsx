import { bound } from '../../../../platform/fields.ts';
import * as frame from '../../../../platform/frame.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import { TintedImage } from '../../../../platform/painting/effects.tsx';
import * as QVThemes from '../../../game/QVThemes.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import look from '../../../widgets/look.module.css';
import { Cross } from '../../../widgets/popups/PopupComponents.tsx';
import css from './RateUs.module.css';
import { feedbackInfo, RateUsState } from './RateUsState.ts';

/** Asks for one to five stars, on a sheet above any screen. */
export function RateUs({ source }: { source: string }) {
  const state = useOwned(() => new RateUsState(source));
  const { rating, showWritingPad } = state;
  return (
    <div
      class={`${look.panel} ${css.panel}`}
      style={{ '--height': heightOf(state), '--keyboard': `${frame.keyboardHeight}px` }}
    >
      <AnimatedButton name="closeButton" aria-label="Close" class={css.close} onTap={() => void navigation.back()}>
        <Cross />
      </AnimatedButton>
      <h1 class={css.title}>Love the game?</h1>
      <p class={css.question}>Let us know how you feel!</p>
      <div class={css.stars}>
        {feedbackInfo.map((label, i) => (
          <AnimatedButton key={label} name={`star${i + 1}`} aria-label={label} onTap={() => state.rate(i + 1)}>
            <TintedImage url={QVThemes.url('icon_star.png')} fill={i < rating.value ? lit : unlit} class={css.star} />
          </AnimatedButton>
        ))}
      </div>
      <p class={css.label}>{feedbackInfo[rating.value - 1]}</p>
      {showWritingPad.value && <WritingPad state={state} />}
      <CustomButton
        name="submit"
        class={`${css.submit} ${rating.value ? '' : css.inactive}`}
        isEnabled={rating.value > 0}
        onTap={() => state.submit()}
      >
        Submit
      </CustomButton>
    </div>
  );
}

const lit = 'linear-gradient(#ff6b8f, #c150f6)';
const unlit = 'linear-gradient(#d8dde2, #b9c2cb)';

function heightOf({ showWritingPad, feedback }: RateUsState): number {
  if (!showWritingPad.value) return 1112;
  return feedback.value.split('\n').length > 2 ? 1531 : 1431;
}

function WritingPad({ state: { feedback } }: { state: RateUsState }) {
  return (
    <textarea
      class={`${look.field} ${look.written} ${css.pad}`}
      data-key="feedback"
      placeholder="Help us improve your experience!"
      // For browsers in which a field doesn't grow by itself.
      rows={Math.min(3, feedback.value.split('\n').length)}
      autocapitalize="sentences"
      {...bound(feedback)}
    />
  );
}
