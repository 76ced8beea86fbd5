import { AnimatedButton, type ButtonProps } from './AnimatedButton.tsx';
import css from './CustomButton.module.css';
import look from './look.module.css';

/** The wide, glossy button that wants to be pressed, around its text. Its class gives it a width. */
export function CustomButton({
  btnColor = 'blue',
  class: name = '',
  ...button
}: ButtonProps & { btnColor?: 'green' | 'blue' }) {
  return <AnimatedButton {...button} class={`${look[btnColor]} ${css.button} ${name}`} />;
}
