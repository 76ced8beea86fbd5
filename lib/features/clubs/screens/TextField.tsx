import type { Signal } from '@preact/signals';
import { useState } from 'preact/hooks';
import { bound, limited } from '../../../../platform/fields.ts';
import * as frame from '../../../../platform/frame.ts';
import { type Ref, refs } from '../../../../platform/refs.ts';
import * as Util from '../../../core/Util/index.ts';
import look from './look.module.css';

interface Props {
  /** Tests and tools find it by this. */
  name: string;
  text: Signal<string>;
  /** How many letters it takes. */
  length: number;
  placeholder: string;
  class: string;
  /** The text may have more than one line. Its class then says how many are seen. */
  isLong?: boolean;
  enterKey?: 'done' | 'search' | 'send';
  /** The keyboard's own button was pressed; without this, the keyboard only closes. */
  onEnter?: () => void;
  onFocus?: (hasFocus: boolean) => void;
  tabIndex?: number;
  ref?: Ref;
}

/** Where the player writes something that others will read. */
export function TextField({
  name,
  text,
  length,
  placeholder,
  class: place,
  isLong = false,
  enterKey = 'done',
  onEnter,
  onFocus,
  tabIndex,
  ref,
}: Props) {
  const [limits] = useState(() => refs<HTMLInputElement>(limited(Util.cleanText, length), ref));
  // Both are written in alike.
  const Field = (isLong ? 'textarea' : 'input') as 'input';
  return (
    // Its value comes back with each letter, also with those that the keyboard is still composing.
    <Field
      class={`${look.paper} ${place}`}
      data-key={name}
      {...(isLong && { rows: 1 })}
      placeholder={placeholder}
      {...bound(text)}
      autocapitalize="sentences"
      autocomplete="off"
      enterkeyhint={enterKey}
      tabIndex={tabIndex}
      ref={limits}
      onFocus={() => onFocus?.(true)}
      onBlur={() => onFocus?.(false)}
      onKeyDown={({ key, isComposing }) => {
        if (key !== 'Enter' || isComposing || isLong) return;
        if (onEnter) onEnter();
        else frame.hideKeyboard();
      }}
    />
  );
}
