import { useState } from 'preact/hooks';
import { now } from '../../../../platform/clock.ts';
import { keepKeyboard } from '../../../../platform/fields.ts';
import * as Util from '../../../core/Util/index.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import button from '../../../widgets/look.module.css';
import { QVTimer } from '../../../widgets/QVTimer.tsx';
import look from '../screens/look.module.css';
import { Icon } from '../screens/pieces.tsx';
import { TextField } from '../screens/TextField.tsx';
import * as TeamConfig from '../TeamConfig.ts';
import css from './Footer.module.css';
import { askForHelp } from './TeamChat.ts';
import { draft, type TeamChatState } from './TeamChatState.ts';

/** Where the player writes to their club, or asks it for hints. */
export function Footer({ state }: { state: TeamChatState }) {
  const isWriting = state.isMessageBoxSelected.value;
  return (
    <footer class={css.footer}>
      {!isWriting && (
        <div class={css.buttons}>
          <RequestButton state={state} />
          <CustomButton name="chatButton" class={css.chat} ref={keepKeyboard} onTap={state.write}>
            <Icon url={TeamConfig.getMessageIcon()} class={css.icon} />
            Chat
          </CustomButton>
        </div>
      )}
      <Composer state={state} isWriting={isWriting} />
    </footer>
  );
}

/** Counts down until the player may ask again. */
function RequestButton({ state }: { state: TeamChatState }) {
  const { nextGiftRequestAt } = TeamConfig.config.value;
  const wait = nextGiftRequestAt - Util.getCurrentTimestamp();
  const isWaiting = wait > 0;
  const [shownAt] = useState(now);
  return (
    <CustomButton
      name="requestButton"
      btnColor="green"
      class={`${css.request} ${isWaiting ? look.waiting : ''}`}
      // It may have come back to where the player has just written, and goes on writing.
      isButtonTapDisabled={() => state.hasWritten && now() - shownAt < 1000}
      onTap={askForHelp}
    >
      <Icon url={TeamConfig.getHintIcon()} fill={isWaiting ? '#56657c' : undefined} class={css.icon} />
      <span class={css.time}>
        {isWaiting ? (
          <QVTimer
            key={nextGiftRequestAt}
            eventStarted
            timeAtStart={wait}
            timerFormatter={printDuration}
            finishCallback={() => TeamConfig.change({})}
          />
        ) : (
          'Request'
        )}
      </span>
    </CustomButton>
  );
}

/** "05m", "02h 05m". */
function printDuration(seconds: number): string {
  const hours = Math.floor(seconds / 3600);
  const minutes = `${Math.floor(seconds / 60) % 60}`.padStart(2, '0');
  return hours > 0 ? `${`${hours}`.padStart(2, '0')}h ${minutes}m` : `${minutes}m`;
}

/** Is there also while nobody sees it, so that a touch can open the keyboard. */
function Composer({ state, isWriting }: { state: TeamChatState; isWriting: boolean }) {
  const tabIndex = isWriting ? 0 : -1;
  return (
    <div class={`${css.composer} ${isWriting ? '' : css.unseen}`} aria-hidden={!isWriting}>
      <TextField
        name="messageField"
        text={draft}
        length={250}
        placeholder="Type your message here"
        class={css.field}
        enterKey="send"
        onEnter={state.sendMessage}
        onFocus={(hasFocus) => {
          state.isMessageBoxSelected.value = hasFocus;
        }}
        tabIndex={tabIndex}
        ref={state.field.ref}
      />
      <AnimatedButton
        name="sendButton"
        aria-label="Send"
        class={`${button.green} ${css.send}`}
        tabIndex={tabIndex}
        ref={keepKeyboard}
        onTap={state.sendMessage}
      >
        <svg viewBox="0 0 84 84" aria-hidden="true">
          <path d="M75 9 8.5 33.5Q3 35.8 8 38.8L30 50.5 42.5 74.5Q46 80 48.5 74.5Z" fill="#fff" />
          <path d="M32 52 54 30" stroke="#23b92a" stroke-width="7" stroke-linecap="round" />
        </svg>
      </AnimatedButton>
    </div>
  );
}
