import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import look from '../../../widgets/look.module.css';
import css from './screen.module.css';

/** `icon` is its address. */
export function ShuffleButton({ icon, onTap }: { icon: string | undefined; onTap: () => void }) {
  return (
    <AnimatedButton
      name="shuffleButton"
      aria-label="Shuffle"
      class={`${look.round} ${css.shuffle}`}
      zoomEffectScale={0.92}
      onTap={onTap}
    >
      <img src={icon} alt="" />
    </AnimatedButton>
  );
}
