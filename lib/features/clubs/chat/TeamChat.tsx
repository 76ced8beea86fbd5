import { closeKeyboard } from '../../../../platform/fields.ts';
import * as frame from '../../../../platform/frame.ts';
import { RemoteImage } from '../../../../platform/images.tsx';
import { LazyList } from '../../../../platform/lists/LazyList.tsx';
import { useOwned } from '../../../../platform/Owner.ts';
import type { ChatMessage } from '../../../../wire/records/ChatArchive.ts';
import look from '../screens/look.module.css';
import { Badge } from '../screens/pieces.tsx';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamController from '../TeamController/index.ts';
import { Footer } from './Footer.tsx';
import { Message } from './Message.tsx';
import css from './TeamChat.module.css';
import { getMessages, TeamChatState } from './TeamChatState.ts';

/** What the members of the player's club say, ask for and do. */
export function TeamChat() {
  const state = useOwned(() => new TeamChatState());
  return (
    <>
      {/* The keyboard leaves room for little else than what was just said. */}
      {frame.keyboardHeight.value === 0 && <ClubBand />}
      <div class={css.talk} ref={closeKeyboard}>
        <Messages state={state} />
      </div>
      <Footer state={state} />
    </>
  );
}

function ClubBand() {
  TeamController.changes.value;
  const { badgeUrl, members, name } = TeamController.team;
  return (
    <section class={`${look.header} ${css.club}`}>
      <span class={css.badge}>
        <RemoteImage class={css.rays} url={TeamConfig.getRaysImage()} />
        <Badge id={badgeUrl} class={css.emblem} />
      </span>
      <div>
        <h2 class={css.name}>{name}</h2>
        <p class={css.online}>
          <i class={css.dot} />
          Online {TeamController.getNumOnlineMembers()}/{members.length}
        </p>
      </div>
    </section>
  );
}

const row = (message: ChatMessage) => <Message message={message} />;

function Messages({ state }: { state: TeamChatState }) {
  const messages = getMessages();
  return <LazyList count={messages.length} items={messages} row={row} scroll={state.scroll} isBottomUp />;
}
