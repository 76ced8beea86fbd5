import type { ReadonlySignal } from '@preact/signals';
import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import { closeKeyboard } from '../../../../platform/fields.ts';
import * as frame from '../../../../platform/frame.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import { IconButtonWidget } from '../../../widgets/TopBarWidgets.tsx';
import * as form from '../CreateTeam.ts';
import * as TeamApp from '../TeamApp.ts';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamController from '../TeamController/index.ts';
import css from './CreateTeam.module.css';
import look from './look.module.css';
import { Badge, Icon } from './pieces.tsx';
import { TextField } from './TextField.tsx';

/** In pixels, below the field. */
const MARGIN = 20;

/** What a club says of itself: for a new one, or to change the player's own. */
export function CreateTeam({ isCreate }: { isCreate: boolean }) {
  const view = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => revealField(view.current), [frame.keyboardHeight.value, form.description.value]);
  const changeBadge = () => TeamApp.push('/SelectTeamBadge');
  return (
    <div class={css.view} data-scrolls ref={view}>
      <div class={css.content} ref={closeKeyboard}>
        <h2 class={look.heading}>Emblem</h2>
        {isCreate && <Coins />}
        <AnimatedButton
          name="badgeButton"
          aria-label="Change the emblem"
          class={css.emblem}
          zoomEffectScale={1.05}
          onTap={changeBadge}
        >
          <Badge id={form.getBadge()} class={css.badge} />
        </AnimatedButton>
        <CustomButton name="changeBadgeButton" class={css.edit} onTap={changeBadge}>
          Edit
        </CustomButton>
        <section class={`${look.card} ${css.form}`}>
          <Texts />
          <Choices />
        </section>
        <FoundButton isCreate={isCreate} />
      </div>
    </div>
  );
}

/** The keyboard has come, or the field has grown with its text: where the player writes is still to be seen. */
function revealField(view: HTMLElement | null): void {
  const field = view?.querySelector(':focus')?.getBoundingClientRect();
  if (view && field) view.scrollTop += Math.max(0, field.bottom + MARGIN - view.getBoundingClientRect().bottom);
}

function Coins() {
  return (
    <AnimatedButton name="coinsButton" aria-label="More coins" class={css.coins} onTap={TeamController.openStore}>
      <Icon url={TeamConfig.getCoinImage()} class={css.coin} />
      {TeamConfig.config.value.cash}
      <i class={css.plus} />
    </AnimatedButton>
  );
}

function Texts() {
  return (
    <>
      <Label>Club Name</Label>
      <TextField
        name="clubName"
        text={form.name}
        length={16}
        placeholder="What is your Club called?"
        class={`${css.field} ${css.name}`}
      />
      <Fault text={form.teamNameInvalid} />
      <Label>
        Description <small>(Optional)</small>
      </Label>
      <Description />
      <Fault text={form.teamDescriptionInvalid} />
    </>
  );
}

function Label({ children }: { children: ComponentChildren }) {
  return <h3 class={css.label}>{children}</h3>;
}

/** Its field grows with the text. */
function Description() {
  const text = form.description.value;
  return (
    <>
      <div class={css.long} data-text={text}>
        <TextField
          name="clubDescription"
          text={form.description}
          length={250}
          isLong
          placeholder="Tell people more about your club!"
          class={css.field}
        />
      </div>
      <p class={css.count}>{text.length}/250</p>
    </>
  );
}

function Fault({ text }: { text: ReadonlySignal<string> }) {
  return text.value ? (
    <p class={css.fault} role="alert">
      {text}
    </p>
  ) : null;
}

function Choices() {
  return (
    <>
      <Label>Type</Label>
      {/* There is one so far. */}
      <Choice
        name="type"
        arrows={['Previous type', 'Next type']}
        value={form.joinType[form.joinTypeSelected.value]}
        canMove={() => false}
        move={() => {}}
      />
      <Label>Min. {TeamConfig.config.value.scoreText}</Label>
      <Choice
        name="minScore"
        arrows={['Lower score', 'Higher score']}
        value={form.getMinScore()}
        canMove={form.canMoveMinScore}
        move={form.moveMinScore}
      />
    </>
  );
}

interface ChoiceProps {
  name: string;
  /** What they lead to, for a player who can't see them. */
  arrows: [string, string];
  value: string | undefined;
  canMove: (by: 1 | -1) => boolean;
  move: (by: 1 | -1) => void;
}

/** One of several values, with arrows to the others. */
function Choice({ name, arrows, value, canMove, move }: ChoiceProps) {
  const arrow = (by: 1 | -1, label: string) => (
    <IconButtonWidget
      name={`${name}_${by === 1 ? 'more' : 'less'}`}
      label={label}
      icon="icon_arrow.png"
      iconSize={64}
      class={`${css.arrow} ${by === 1 ? css.forward : ''} ${canMove(by) ? '' : css.off}`}
      isEnabled={canMove(by)}
      onTap={() => move(by)}
    />
  );
  return (
    <div class={css.choice}>
      {arrow(-1, arrows[0])}
      {value}
      {arrow(1, arrows[1])}
    </div>
  );
}

function FoundButton({ isCreate }: { isCreate: boolean }) {
  const { creationPrice } = TeamConfig.config.value;
  return (
    <CustomButton
      name="saveClubButton"
      btnColor="green"
      class={`${css.found} ${form.hasChanges() ? '' : look.dim}`}
      onTap={isCreate ? form.create : form.save}
    >
      {isCreate ? 'Create' : 'Save Changes'}
      {isCreate && creationPrice >= 1 && (
        <>
          <span>{creationPrice}</span>
          <Icon url={TeamConfig.getCoinImage()} class={css.price} />
        </>
      )}
    </CustomButton>
  );
}
