import type { ComponentChildren } from 'preact';
import { bound } from '../../../../platform/fields.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import { LONGEST_MESSAGE } from '../../../../wire/support.ts';
import { HelpPage, Panel, Press } from '../pieces.tsx';
import * as HelpBot from './HelpBot/index.ts';
import css from './HelpBotPage.module.css';
import { HelpBotPageState } from './HelpBotPageState.ts';

/** Where players write to us for the first time. */
export function HelpBotPage() {
  const state = useOwned(() => new HelpBotPageState());
  return (
    <HelpPage title="Contact Us" onBack={state.goBack} onLeave={state.giveUp} hasLetterBox>
      <Panel
        class={css.form}
        foot={
          <Press name="send" onTap={state.send}>
            Send Message
          </Press>
        }
      >
        <Field label="Your Email Address">
          <input
            class={css.field}
            data-key="email"
            aria-invalid={state.isWrong('email')}
            type="email"
            inputMode="email"
            autocomplete="email"
            autocapitalize="off"
            placeholder="Enter your email - jo@mail.com"
            {...bound(state.email)}
          />
        </Field>
        <Field label="Your Name">
          <input
            class={css.field}
            data-key="name"
            aria-invalid={state.isWrong('name')}
            autocomplete="name"
            placeholder="Enter your name - e.g.-'John'"
            {...bound(state.name)}
          />
        </Field>
        <Field label="Your Feedback">
          <textarea
            class={`${css.field} ${css.large}`}
            data-key="message"
            aria-invalid={state.isWrong('message')}
            rows={3}
            maxLength={LONGEST_MESSAGE}
            autocapitalize="sentences"
            placeholder="Enter your question or feedback here"
            {...bound(state.message)}
          />
        </Field>
        <p class={`${css.label} ${css.id}`}>{HelpBot.getUserId()}</p>
      </Panel>
    </HelpPage>
  );
}

function Field({ label, children }: { label: string; children: ComponentChildren }) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the field is what stands in it.
    <label class={css.entry}>
      <span class={css.label}>{label}</span>
      {children}
    </label>
  );
}
