import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';
import { RemoteImage } from '../../../../platform/images.tsx';
import type { ChatMessage } from '../../../../wire/records/ChatArchive.ts';
import * as Config from '../../../core/Config.ts';
import * as Util from '../../../core/Util/index.ts';
import look from '../screens/look.module.css';
import { Crown, Face, Icon } from '../screens/pieces.tsx';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamController from '../TeamController/index.ts';
import { HelpRequest } from './HelpRequest.tsx';
import css from './Message.module.css';
import { getNews } from './TeamChat.ts';

interface Props {
  message: ChatMessage;
}

/** What somebody has said or asked for, or what has happened. Some messages are for the game alone. */
export function Message({ message }: Props) {
  // It comes in before the player's eyes.
  const [isNew] = useState(() => Util.getCurrentTimestamp() - message.messageAt < 2);
  const { messageFrom: from } = message;
  const news = getNews(message);
  const line = (content: ComponentChildren) => (
    <Line from={from} isNew={isNew}>
      {content}
    </Line>
  );
  if (!news) return line(<Words message={message} />);
  if (news.category === 'team') return <Notice message={message} isNew={isNew} />;
  if (news.category !== 'gift') return line(null);
  return news.action === 'ask' ? <HelpRequest details={news.details} from={from} line={line} /> : null;
}

/** A bubble, and beside it who says it. */
function Line({ from, isNew, children }: { from: string; isNew: boolean; children: ComponentChildren }) {
  TeamController.changes.value;
  const isOwn = from === Config.refId;
  return (
    <div class={`${css.line} ${isOwn ? css.own : ''} ${isNew ? css.new : ''}`}>
      <Face player={TeamController.getTeamMemberDetails(from)} class={css.face} />
      {children}
    </div>
  );
}

function Words({ message: { messageFrom: from, messageText } }: Props) {
  TeamController.changes.value;
  const isOwn = from === Config.refId;
  return (
    <Bubble isOwn={isOwn} class={css.words}>
      <p class={css.who}>
        {!isOwn && TeamController.isMemberLeader(from) && <Crown />}
        <span class={look.name}>
          {TeamController.getTeamMemberDetails(from)?.name ?? TeamConfig.getDefaultName(from)}
        </span>
        {isOwn && <small class={css.you}>(You)</small>}
      </p>
      <p class={css.text} data-key="message">
        {messageText}
      </p>
    </Bubble>
  );
}

interface BubbleProps {
  isOwn: boolean;
  class: string;
  children: ComponentChildren;
}

/** Points at the player who speaks. */
export function Bubble({ isOwn, class: name, children }: BubbleProps) {
  return <div class={`${css.bubble} ${isOwn ? css.right : ''} ${name}`}>{children}</div>;
}

/** What has happened in the club. */
function Notice({ message, isNew }: Props & { isNew: boolean }) {
  const notice = TeamController.getNotice(message);
  if (!notice) return null;
  return (
    <p class={`${css.notice} ${isNew ? css.new : ''}`} data-key="notice">
      {notice.isAboutPlayer ? (
        <RemoteImage url={notice.picture} class={css.portrait} />
      ) : (
        <Icon url={notice.picture} class={css.picture} />
      )}
      {inLines(notice.text)}
    </p>
  );
}

const LINE = 45;

/** Breaks a long text at the first blank after so many letters. */
function inLines(text: string): string {
  const end = text.length > LINE ? text.indexOf(' ', LINE) : -1;
  return end === -1 ? text : `${text.slice(0, end)}\n${inLines(text.slice(end + 1))}`;
}
