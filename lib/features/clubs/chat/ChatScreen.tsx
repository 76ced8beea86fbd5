import { useSignal } from '@preact/signals';
import { closeKeyboard, keepKeyboard } from '../../../../platform/fields.ts';
import * as frame from '../../../../platform/frame.ts';
import { LazyList } from '../../../../platform/lists/LazyList.tsx';
import { refs } from '../../../../platform/refs.ts';
import { tap } from '../../../../platform/touch.ts';
import type { ChatMessage } from '../../../../wire/records/ChatArchive.ts';
import * as Util from '../../../core/Util/index.ts';
import { BgWidgetForGame } from '../../../widgets/BgWidgetForGame.tsx';
import { QVAppBar } from '../../../widgets/QVAppBar.tsx';
import { TextField } from '../screens/TextField.tsx';
import css from './ChatScreen.module.css';
import { getMessages, getText, isMessageFromUser, send } from './conversations.ts';

/** One conversation, and a field to go on with it. */
export function ChatScreen({ contact }: { contact: string }) {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Contact Us" />
      <div class={css.talk} ref={closeKeyboard}>
        <Messages contact={contact} />
      </div>
      <Composer contact={contact} />
    </BgWidgetForGame>
  );
}

function Messages({ contact }: { contact: string }) {
  const messages = getMessages(contact);
  return <LazyList count={messages.length} items={messages} row={row} isBottomUp />;
}

const row = (message: ChatMessage) => (
  <p class={`${css.message} ${isMessageFromUser(message) ? css.own : ''}`}>
    <span class={css.text}>{getText(message)}</span>
    <time class={css.time}>{Util.getFormattedDate(new Date(message.messageAt * 1000))}</time>
  </p>
);

function Composer({ contact }: { contact: string }) {
  const text = useSignal('');
  const submit = () => {
    if (!text.peek()) Util.showToastMiddle('Please enter a valid message');
    else if (send(contact, text.peek())) text.value = '';
  };
  return (
    <footer class={css.composer} style={{ marginBottom: `${frame.keyboardHeight.value}px` }}>
      <TextField
        name="messageField"
        text={text}
        length={250}
        placeholder="Send a message..."
        class={css.field}
        enterKey="send"
        onEnter={submit}
      />
      <button
        type="button"
        class={css.send}
        aria-label="Send"
        data-key="sendButton"
        ref={refs(keepKeyboard, tap({ up: submit }))}
      >
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <path d="M2 21 23 12 2 3v7l15 2-15 2z" />
        </svg>
      </button>
    </footer>
  );
}
