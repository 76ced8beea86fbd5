import { useState } from 'preact/hooks';
import { bound, closeKeyboard, keepKeyboard } from '../../../../platform/fields.ts';
import * as frame from '../../../../platform/frame.ts';
import { getLocalImage } from '../../../../platform/localImage.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import { tap } from '../../../../platform/touch.ts';
import { LONGEST_MESSAGE } from '../../../../wire/support.ts';
import { BgWidgetForGame } from '../../../widgets/BgWidgetForGame.tsx';
import { BackArrow, QVAppBar } from '../../../widgets/QVAppBar.tsx';
import { RoundButton } from '../../../widgets/TopBarWidgets.tsx';
import * as HelpCenter from '../HelpCenter.ts';
import { openWebPage } from '../pages.ts';
import { Link } from '../pieces.tsx';
import * as HelpBot from './HelpBot/index.ts';
import { HelpBotPage } from './HelpBotPage.tsx';
import css from './HelpChatScreen.module.css';
import { HelpChatScreenState } from './HelpChatScreenState.ts';
import { splitAtLinks } from './links.ts';
import { BOT, type HelpMessage } from './records.ts';

/** What player, bot and support desk have written, and where the player goes on. */
export function HelpChatScreen() {
  const state = useOwned(() => new HelpChatScreenState());
  const messages = HelpBot.helpMessages.value;
  return (
    <BgWidgetForGame>
      <QVAppBar title="Contact Us" leading={<BackArrow onTap={state.goBack} />} />
      <p class={css.id}>{HelpBot.getUserId()}</p>
      <ol class={css.talk} data-scrolls ref={closeKeyboard}>
        {messages.map((message, i) => (
          <Message key={message} message={message} state={state} isNewest={i === 0} />
        ))}
      </ol>
      <Preview state={state} />
      <Composer state={state} />
    </BgWidgetForGame>
  );
}

interface MessageProps {
  message: HelpMessage;
  state: HelpChatScreenState;
  isNewest: boolean;
}

function Message({ message, state, isNewest }: MessageProps) {
  const [isNew] = useState(() => state.isNew(message));
  const { image, message: text, userId } = message;
  const picture = image && getLocalImage(image);
  const side = HelpBot.isPlayers(message) ? css.mine : '';
  return (
    <li class={`${css.line} ${side} ${isNew ? css.new : ''}`}>
      <div class={css.bubbles}>
        {picture && (
          <div class={css.bubble}>
            <img class={css.picture} src={picture} alt="" />
          </div>
        )}
        <div class={css.bubble} data-key="message">
          {text
            .trim()
            .split(/\n{2,}/)
            .map((paragraph, i) => (
              <p key={`${i}`}>{withLinks(paragraph)}</p>
            ))}
          {userId === BOT && isNewest && <Choice state={state} />}
        </div>
      </div>
    </li>
  );
}

/** Web addresses can be tapped. */
function withLinks(text: string) {
  return splitAtLinks(text).map((piece, i) =>
    i % 2 ? (
      <Link key={`${i}`} name="link" class={css.link} onTap={() => openWebPage(piece)}>
        {piece}
      </Link>
    ) : (
      piece
    ),
  );
}

/** Both answers are equally easy. */
function Choice({ state }: { state: HelpChatScreenState }) {
  return (
    <div class={`${css.question} ${state.isAnswered.value ? css.folded : ''}`}>
      <div>
        <p>Was this helpful?</p>
        <div class={css.choice}>
          <button type="button" class={css.yes} data-key="yes" ref={tap({ up: () => void state.choose(true) })}>
            Yes
          </button>
          <button type="button" class={css.no} data-key="no" ref={tap({ up: () => void state.choose(false) })}>
            No
          </button>
        </div>
      </div>
    </div>
  );
}

/** The photo that goes with the next message. */
function Preview({ state }: { state: HelpChatScreenState }) {
  const picture = getLocalImage(HelpBot.attachment.value ?? '');
  if (!picture) return null;
  return (
    <div class={`${css.preview} ${state.isSinking.value ? css.sinking : ''}`} data-key="preview">
      <img src={picture} alt="" />
      <RoundButton name="detach" aria-label="Close" class={css.detach} onTap={state.detach}>
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <path d="M5 5l14 14M19 5 5 19" />
        </svg>
      </RoundButton>
    </div>
  );
}

function Composer({ state }: { state: HelpChatScreenState }) {
  return (
    <footer class={css.composer} style={{ marginBottom: `${frame.keyboardHeight.value}px` }}>
      <button
        type="button"
        class={css.attach}
        aria-label="Attach a photo"
        data-key="attach"
        // By nothing else do all browsers let a page ask for photos.
        onClick={state.attach}
      >
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <rect x="3" y="4.5" width="18" height="15" rx="3.5" />
          <path d="m4 17 5-5 3.5 3.5L15 13l5 4.5" />
          <circle cx="15.5" cy="9" r="1.2" />
        </svg>
      </button>
      {/* The field is as high as the text behind it. */}
      <div class={css.field}>
        <span aria-hidden="true">{HelpBot.draft} </span>
        <textarea
          data-key="messageField"
          rows={1}
          maxLength={LONGEST_MESSAGE}
          autocapitalize="sentences"
          placeholder="Send a message..."
          {...bound(HelpBot.draft)}
        />
      </div>
      <RoundButton name="send" aria-label="Send" class={css.send} ref={keepKeyboard} onTap={state.send}>
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <path d="M4 4.2 21.5 12 4 19.8l1.8-6L13 12 5.8 10.2z" />
        </svg>
      </RoundButton>
    </footer>
  );
}

/** The support in the game's place. */
export function HelpBotApp() {
  const [isKnown] = useState(() => {
    HelpCenter.loadData();
    HelpBot.markHelpBotVisited();
    return HelpBot.getInitialRoute() === '/helpChatScreen';
  });
  return isKnown ? <HelpChatScreen /> : <HelpBotPage />;
}
