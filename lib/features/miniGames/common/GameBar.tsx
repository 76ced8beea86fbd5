import { BackButton } from '../../../widgets/TopBarWidgets.tsx';
import css from './screen.module.css';

/** The way back, and what the game is called. */
export function GameBar({ title, onBack }: { title: string; onBack: () => void }) {
  return (
    <header class={css.bar}>
      <BackButton onTap={onBack} />
      <h1>{title}</h1>
    </header>
  );
}
