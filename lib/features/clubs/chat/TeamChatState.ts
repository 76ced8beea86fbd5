import { signal } from '@preact/signals';
import * as frame from '../../../../platform/frame.ts';
import { ScrollController } from '../../../../platform/lists/ScrollController.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import type { ChatMessage } from '../../../../wire/records/ChatArchive.ts';
import * as Util from '../../../core/Util/index.ts';
import * as ChatController from '../ChatController.ts';
import * as TeamController from '../TeamController/index.ts';
import { canChat, loadCelebration, say } from './TeamChat.ts';

/** What the player has written and not sent. It waits for them also when they leave the clubs. */
export const draft = signal('');

/** All that was said in the club, the newest first. */
export function getMessages(): readonly ChatMessage[] {
  ChatController.changes.value;
  TeamController.changes.value;
  return [...(ChatController.getChatHistoryForContact(TeamController.getTeamGroupId())?.messages ?? [])];
}

/** One look at the club's chat. */
export class TeamChatState extends Owner {
  readonly scroll = new ScrollController();
  readonly field = new ViewKey('messageField');
  /** The player writes: the field stands in the place of the buttons. */
  readonly isMessageBoxSelected = signal(false);
  /** Since they came to the chat. */
  hasWritten = false;

  constructor() {
    super();
    this.own(() => this.scroll.dispose());
    loadCelebration();
  }

  readonly write = (): void => {
    if (canChat()) this.focus();
  };

  /** An iPhone opens its keyboard only at once, for a field that is there already. */
  private focus(): void {
    this.hasWritten = true;
    this.isMessageBoxSelected.value = true;
    this.field.element.peek()?.focus({ preventScroll: true });
  }

  readonly sendMessage = (): void => {
    const written = draft.peek();
    frame.hideKeyboard();
    this.isMessageBoxSelected.value = false;
    const text = draft.peek();
    // The keyboard still composed a word with letters that can't be sent. Players first see what is left of it.
    if (text.length < written.length) this.focus();
    else if (text === '') Util.showToastMiddle('Your message is empty!');
    else if (say(text)) {
      draft.value = '';
      this.scroll.jumpTo(0);
    }
  };
}
