import type { ComponentChildren } from 'preact';
import { useLayoutEffect } from 'preact/hooks';
import { closeKeyboard } from '../../../platform/fields.ts';
import * as frame from '../../../platform/frame.ts';
import { ScrollController } from '../../../platform/lists/ScrollController.ts';
import { useOwned } from '../../../platform/Owner.ts';
import { tap } from '../../../platform/touch.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { BgWidgetForGame } from '../../widgets/BgWidgetForGame.tsx';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import { BackArrow, QVAppBar } from '../../widgets/QVAppBar.tsx';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import { RoundButton } from '../../widgets/TopBarWidgets.tsx';
import * as HelpCenter from './HelpCenter.ts';
import css from './pieces.module.css';

/* What the pages of help, support and privacy are made of. */

interface PageProps {
  title: string;
  onBack: () => void;
  action?: ComponentChildren;
  /** The player can write to us here. */
  hasLetterBox?: boolean;
  /** What stands below the panel leaves room for the button that leaves help, or there is none. */
  isFull?: boolean;
  hasWayOut?: boolean;
  onLeave?: () => void;
  children: ComponentChildren;
}

/** A page on the hills. */
export function HelpPage({ title, onBack, action, hasLetterBox, isFull, hasWayOut = true, ...page }: PageProps) {
  const keyboard = frame.keyboardHeight.value;
  const isLow = !isFull && hasWayOut && keyboard === 0;
  // Above the keyboard there is little room: what the player writes in is to stand there.
  useLayoutEffect(
    () => void (keyboard > 0 && document.activeElement?.scrollIntoView({ block: 'nearest' })),
    [keyboard],
  );
  return (
    <BgWidgetForGame>
      <QVAppBar title={title} leading={<BackArrow onTap={onBack} />} action={action} />
      <div
        class={`${css.page} ${isLow ? css.ending : ''}`}
        style={{ '--keyboard': `${keyboard}px` }}
        ref={closeKeyboard}
      >
        {page.children}
        {hasLetterBox && (
          <div class={css.post}>
            <img src={QVThemes.url('help_mailbox.png')} alt="" />
          </div>
        )}
      </div>
      {hasWayOut && <LeaveButton onTap={page.onLeave} />}
    </BgWidgetForGame>
  );
}

/** Leaves help altogether, from every page at the same place. */
function LeaveButton({ onTap = () => {} }: { onTap?: () => void }) {
  const leave = () => {
    onTap();
    HelpCenter.closeHelpCenter();
  };
  return (
    <RoundButton name="closeApp" aria-label="Close app" class={css.leave} onTap={leave}>
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d="M5 5l14 14M19 5 5 19" />
      </svg>
    </RoundButton>
  );
}

interface PanelProps {
  class?: string;
  /** It is as high as it can be. */
  isTall?: boolean;
  /** Buttons: they stay below it, in sight from the start. */
  foot?: ComponentChildren;
  children: ComponentChildren;
}

/** What is written on a page lies on a panel. If it is too long, it scrolls there, and fades out where it goes on. */
export function Panel({ class: name = '', isTall, foot, children }: PanelProps) {
  const scroll = useOwned(() => new ScrollController());
  return (
    <section class={`${css.panel} ${isTall ? css.tall : ''}`}>
      <div class={`${css.words} ${scroll.remaining > 1 ? css.fading : ''}`} ref={scroll.ref}>
        <div class={name}>{children}</div>
      </div>
      {foot && <footer class={css.foot}>{foot}</footer>}
    </section>
  );
}

interface ListProps {
  /** The first one is the heading. */
  entries: readonly string[];
  onTap: (entry: string) => void;
}

/** Where players can go from here. */
export function List({ entries: [heading, ...entries], onTap }: ListProps) {
  return (
    <Panel>
      {heading && <h2 class={css.heading}>{heading}</h2>}
      {entries.map((entry) => (
        <Entry key={entry} onTap={() => onTap(entry)}>
          {entry}
        </Entry>
      ))}
    </Panel>
  );
}

interface EntryProps {
  /** Tests and tools find it by this. */
  name?: string;
  onTap: () => void;
  children: string;
}

export function Entry({ name, onTap, children }: EntryProps) {
  return (
    <button type="button" class={css.entry} data-key={name ?? children} ref={QVGestureDetector.soundingPress(onTap)}>
      {children}
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d="m9 5 7 7-7 7" />
      </svg>
    </button>
  );
}

interface PressProps {
  name: string;
  /** Its own is what `--light` and `--dark` around it say. */
  color?: 'blue' | 'lime' | 'red' | 'own';
  class?: string;
  /** There is something to be done before. */
  isOff?: boolean;
  onTap: () => void;
  children: ComponentChildren;
}

export function Press({ name, color = 'blue', class: place = '', isOff = false, onTap, children }: PressProps) {
  return (
    <CustomButton
      name={name}
      class={`${css.press} ${css[color]} ${isOff ? css.off : ''} ${place}`}
      zoomEffectScale={1.05}
      isEnabled={!isOff}
      isButtonTapDisabled={() => isOff}
      onTap={onTap}
    >
      {children}
    </CustomButton>
  );
}

interface LinkProps {
  name: string;
  class?: string;
  onTap: () => void;
  children: string;
}

/** Words in a text that lead somewhere. */
export function Link({ name, class: look = '', onTap, children }: LinkProps) {
  return (
    <button type="button" class={`${css.link} ${look}`} data-key={name} ref={tap({ up: onTap })}>
      {children}
    </button>
  );
}

interface AskPageProps {
  title: string;
  /** Tells what it is about. */
  picture: QVThemes.PictureName;
  children: ComponentChildren;
}

/** One thing that the player is to read, and the only way on. */
export function AskPage({ title, picture, children }: AskPageProps) {
  return (
    <BgWidgetForGame>
      <QVAppBar title={title} leading={false} />
      <div class={css.middle}>
        <section class={`${css.panel} ${css.ask}`}>
          <span class={css.picture}>
            <img src={QVThemes.url(picture)} alt="" />
          </span>
          {children}
        </section>
      </div>
    </BgWidgetForGame>
  );
}
