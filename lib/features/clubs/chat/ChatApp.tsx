import * as navigation from '../../../../platform/navigation/index.ts';
import { tap } from '../../../../platform/touch.ts';
import type { ChatHistory } from '../../../../wire/records/ChatArchive.ts';
import * as Config from '../../../core/Config.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import { BgWidgetForGame } from '../../../widgets/BgWidgetForGame.tsx';
import { BackArrow, QVAppBar } from '../../../widgets/QVAppBar.tsx';
import * as ChatController from '../ChatController.ts';
import css from './ChatApp.module.css';
import { getMessages, getName, getText } from './conversations.ts';

/** All conversations that the player has had, the newest first. */
export function ChatApp() {
  return (
    <BgWidgetForGame>
      <QVAppBar title="Chat" leading={<BackArrow onTap={Util.closeApp} />} />
      <ul class={css.list} data-scrolls>
        {ChatController.getConversations().map((history) => (
          <Conversation key={history.contact} history={history} />
        ))}
      </ul>
      <button
        type="button"
        class={css.close}
        aria-label="Close app"
        data-key="closeApp"
        style={{ background: Config.getPrimaryButtonColor() }}
        ref={tap({ up: Util.closeApp })}
      >
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <path d="M6 6l12 12M18 6L6 18" />
        </svg>
      </button>
    </BgWidgetForGame>
  );
}

function Conversation({ history }: { history: ChatHistory }) {
  const { contact, lastMessageAt } = history;
  const [newest] = getMessages(contact);
  const open = () => {
    Log.d('Container clicked');
    navigation.push({ view: 'ChatScreen', props: { contact } });
  };
  return (
    <li>
      <button type="button" class={css.conversation} data-key={`conversation_${contact}`} ref={tap({ up: open })}>
        <svg class={css.account} viewBox="0 0 24 24" aria-hidden="true">
          <path d="M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20m0 3a3.3 3.3 0 1 1 0 6.6A3.3 3.3 0 0 1 12 5m0 14.2a7.2 7.2 0 0 1-6-3.2c0-2 4-3.1 6-3.1s6 1.1 6 3.1a7.2 7.2 0 0 1-6 3.2" />
        </svg>
        <span class={css.summary}>
          <b class={css.name}>{getName(history)}</b>
          <time class={css.time}>{Util.getFormattedDate(new Date(lastMessageAt * 1000))}</time>
          <span class={css.last}>{newest && getText(newest)}</span>
        </span>
      </button>
    </li>
  );
}
