import { useSignal } from '@preact/signals';
import { bound } from '../platform/fields.ts';
import { Card, Choice } from './Card.tsx';
import css from './Login.module.css';
import { logIn } from './members.ts';

interface Props {
  name: string;
  code: string;
  onOutcome(outcome: 'done'): void;
  onLeave(): void;
}

/** The social network asks who the player is: somebody new, or the member that they are on another device. */
export function Login({ name, code, onOutcome, onLeave }: Props) {
  const isMember = useSignal(false);
  if (isMember.value) return <OtherDevice onOutcome={onOutcome} onLeave={onLeave} />;
  return (
    <Card icon="person" title={`Continue as ${name}?`} text="Note your code for other devices:" onLeave={onLeave}>
      <output class={css.code} data-key="memberCode">
        {code}
      </output>
      <Choice isMain onTap={() => onOutcome('done')}>
        Continue
      </Choice>
      <Choice
        onTap={() => {
          isMember.value = true;
        }}
      >
        I Have a Code
      </Choice>
    </Card>
  );
}

function OtherDevice({ onOutcome, onLeave }: Pick<Props, 'onOutcome' | 'onLeave'>) {
  const code = useSignal('');
  const fault = useSignal('');
  const send = async () => {
    fault.value = '';
    const member = await logIn(code.peek(), '', (status) => {
      fault.value = status === 404 ? 'Nobody has this code.' : 'Please try again when you’re online.';
    });
    if (member) onOutcome('done');
  };
  return (
    <Card icon="person" title="Your code" text="Your first device has shown it to you." onLeave={onLeave}>
      <input
        class={css.code}
        data-key="codeField"
        aria-label="Code"
        autocapitalize="characters"
        autocomplete="off"
        enterkeyhint="go"
        placeholder="ABCDE-FGHJK-…"
        onKeyDown={({ key }) => void (key === 'Enter' && send())}
        {...bound(code)}
      />
      {fault.value && <p role="alert">{fault.value}</p>}
      <Choice isMain onTap={send}>
        Log In
      </Choice>
    </Card>
  );
}
