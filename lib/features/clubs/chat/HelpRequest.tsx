import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useState } from 'preact/hooks';
import type { GiftRequest } from '../../../../wire/records/ActiveGiftRequests.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import * as GiftController from '../GiftController/index.ts';
import look from '../screens/look.module.css';
import { Face, Icon } from '../screens/pieces.tsx';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamController from '../TeamController/index.ts';
import css from './HelpRequest.module.css';
import { Bubble } from './Message.tsx';
import { giveOrClaim } from './TeamChat.ts';

interface Props {
  /** Of the message that asks. */
  details: string;
  from: string;
  /** Puts the card beside the player's picture. */
  line: (card: ComponentChildren) => ComponentChildren;
}

/** Somebody asks for hints. The card is there as long as the player can give one or get theirs. */
export function HelpRequest({ details, from, line }: Props) {
  GiftController.changes.value;
  TeamController.changes.value;
  const asked = GiftController.findAsked(details);
  const request = asked?.from === from ? asked : undefined;
  const isOpen = request !== undefined && TeamController.getTeamMemberDetails(from) !== undefined;
  /** What the card has last shown, for its way out. */
  const [last, setLast] = useState<GiftRequest>();
  useLayoutEffect(() => {
    if (isOpen) setLast(request);
  }, [isOpen, request]);
  const shown = isOpen ? request : last;
  if (!shown) return null;
  return (
    <div
      class={`${css.place} ${isOpen ? '' : css.done}`}
      inert={!isOpen}
      // What moves in the card ends here, too.
      onAnimationEnd={({ currentTarget, target }) => target === currentTarget && setLast(undefined)}
    >
      <div class={css.fold}>{line(<Card request={shown} />)}</div>
    </div>
  );
}

function Card({ request }: { request: GiftRequest }) {
  GiftController.changes.value;
  TeamController.changes.value;
  const { from, maxGifts, responses } = request;
  const isOwn = GiftController.isOwn(request);
  const count = responses.length;
  /** Those who give from now on do so before the player's eyes. */
  const [known] = useState(count);
  const isEnabled = isOwn ? GiftController.isFull(request) : GiftController.canHelp(request);
  return (
    <Bubble isOwn={isOwn} class={css.bubble}>
      <article class={css.card} data-key="helpRequest">
        <header class={css.header}>
          <b class={look.name}>{TeamController.getTeamMemberDetails(from)?.name}</b>Help Request
        </header>
        <h3 class={css.title}>Need some help!</h3>
        <div class={css.give}>
          <div class={css.meter}>
            {responses.map(({ id }, i) => (
              <i key={id} class={`${css.part} ${i >= known ? css.given : ''}`} style={{ '--parts': maxGifts }} />
            ))}
            <b class={css.count}>
              {count}/{maxGifts}
            </b>
            <span key={count} class={`${css.hint} ${count > known ? css.lit : ''}`}>
              <Icon url={TeamConfig.getHintIcon()} class={css.bulb} />
            </span>
          </div>
          <CustomButton
            name={isOwn ? 'claimHelp' : 'giveHelp'}
            btnColor="green"
            class={`${css.button} ${isEnabled ? '' : look.waiting}`}
            isEnabled={isEnabled}
            onTap={() => isEnabled && giveOrClaim(request)}
          >
            {isOwn ? 'Claim' : 'Help'}
          </CustomButton>
        </div>
        {count > 0 && (
          <div class={css.givers}>
            {responses.map(({ id }, i) => (
              <Face
                key={id}
                player={TeamController.getTeamMemberDetails(id)}
                class={`${css.giver} ${i >= known ? css.coming : ''}`}
              />
            ))}
          </div>
        )}
      </article>
    </Bubble>
  );
}
