import { HelpRow } from '../../../widgets/popups/HelpRow.tsx';
import css from './Rules.module.css';

interface Rule {
  /** Its address. */
  picture: string | undefined;
  text: string;
}

/** What a player has to know, below a popup's header. */
export function Rules({ rules }: { rules: readonly Rule[] }) {
  return (
    <div class={css.rules}>
      {rules.map(({ picture, text }) => (
        <HelpRow key={text} class={css.rule} picture={<img src={picture} alt="" />}>
          {text}
        </HelpRow>
      ))}
    </div>
  );
}
