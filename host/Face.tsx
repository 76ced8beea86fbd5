import { signal } from '@preact/signals';
import { type ComponentType, Fragment, render, type VNode } from 'preact';
import { after, type Stop } from '../platform/clock.ts';
import { element } from '../platform/frame.ts';
import { cover } from '../platform/navigation/index.ts';
import { Advert, Banner } from './Advert.tsx';
import { Card, Choice } from './Card.tsx';
import css from './Face.module.css';
import type { Notice, Outcomes } from './index.ts';
import { Login } from './Login.tsx';
import { Note } from './Note.tsx';
import { Panel } from './Panel.tsx';
import { Permission } from './Permission.tsx';

type Details = Record<string, string>;

interface Props<Outcome> {
  details: Details;
  onOutcome(outcome: Outcome): void;
  /** The player taps beside the question or goes back. */
  onLeave(): void;
}

/** What comes of a question that the player leaves. The others stay until they are answered. */
const whenLeft: Partial<Outcomes> = {
  purchase: 'canceled',
  adverts: 'seen',
  login: 'canceled',
  update: 'postponed',
  round: 'none',
};

const questions: { [Name in keyof Outcomes]: ComponentType<Props<Outcomes[Name]>> } = {
  purchase: ({ details: { name = '', price }, onOutcome, onLeave }) => (
    <Card isSheet icon="bag" title={name} text="Word Search" onLeave={onLeave}>
      <Choice isMain onTap={() => onOutcome('bought')}>
        Buy for {price}
      </Choice>
      <div class={css.pair}>
        <Choice onTap={() => onOutcome('pending')}>Pay in cash</Choice>
        <Choice onTap={() => onOutcome('failed')}>Use an old card</Choice>
      </div>
    </Card>
  ),
  adverts: ({ details, onLeave }) => (
    <Card isSheet icon="bag" title="Ads" onLeave={onLeave}>
      <dl class={css.facts}>
        {Object.entries(details).map(([name, text]) => (
          <Fragment key={name}>
            <dt>{name}</dt>
            <dd>{text}</dd>
          </Fragment>
        ))}
      </dl>
    </Card>
  ),
  tracking: ({ onOutcome, onLeave }) => (
    <Permission
      picture="policy_page.png"
      question={['Allow Word Search to track you', "across other companies' apps?"]}
      onAnswer={(isAllowed) => onOutcome(isAllowed ? 'allowed' : 'denied')}
      onLeave={onLeave}
    />
  ),
  login: ({ details: { name = '', code = '' }, ...answers }) => <Login name={name} code={code} {...answers} />,
  update: ({ details: { isForced }, onOutcome, onLeave }) => (
    <Panel
      isOverGame={!isForced}
      title={isForced ? 'Time to Update' : 'New Version'}
      text={'A new version is waiting.\nAll that you have stays yours.'}
    >
      <button type="button" onClick={() => onOutcome('installed')}>
        Update
      </button>
      {!isForced && (
        <button type="button" onClick={onLeave}>
          Later
        </button>
      )}
    </Panel>
  ),
  round: ({ details: { coins }, onOutcome, onLeave }) => (
    <Card isSheet icon="ticket" title="No tickets left today" text="Three new ones come at midnight." onLeave={onLeave}>
      {coins && (
        <Choice isMain onTap={() => onOutcome('coins')}>
          Play for {coins} coins
        </Choice>
      )}
      <Choice isMain={!coins} onTap={() => onOutcome('video')}>
        Watch a video
      </Choice>
    </Card>
  ),
  tab: ({ onOutcome }) => (
    <Panel title="Open Elsewhere" text={'You are playing in another tab.\nGo on here instead?'}>
      <button type="button" onClick={() => onOutcome('here')}>
        Play Here
      </button>
    </Panel>
  ),
  advert: ({ details: { kind }, onOutcome }) => (
    <Advert kind={kind === 'video' ? 'video' : 'interstitial'} onOutcome={onOutcome} />
  ),
};

const openQuestions = signal<readonly VNode[]>([]);
const toastText = signal('');
/** It gives way to the next one. */
const note = signal<VNode | undefined>(undefined);
const isBannerShown = signal(false);
let layer: HTMLElement | undefined;
/** Of questions and notes, since the game began: each has a number of its own. */
let count = 0;

function Layer() {
  return (
    <div class={css.face}>
      {isBannerShown.value && <Banner />}
      {note.value}
      {openQuestions.value}
      {toastText.value && (
        <output key={toastText.value} class={css.toast}>
          {toastText}
        </output>
      )}
    </div>
  );
}

function show(): void {
  if (layer?.isConnected) return;
  layer = document.createElement('div');
  layer.className = css.layer;
  element().append(layer);
  render(<Layer />, layer);
}

export function ask<Name extends keyof Outcomes>(name: Name, details: Details): Promise<Outcomes[Name]> {
  show();
  const Question = questions[name] as ComponentType<Props<Outcomes[Name]>>;
  count += 1;
  return new Promise((resolve) => {
    const end = (outcome: Outcomes[Name]) => {
      openQuestions.value = openQuestions.peek().filter((other) => other !== question);
      uncover();
      resolve(outcome);
    };
    const leave = () => {
      const outcome = whenLeft[name];
      if (outcome && !details.isForced) end(outcome);
    };
    const uncover = cover(leave);
    const question = <Question key={count} details={details} onOutcome={end} onLeave={leave} />;
    openQuestions.value = [...openQuestions.peek(), question];
  });
}

/** In milliseconds, for a toast that is read at a glance, and for each letter of a longer one. */
const reading = { least: 2500, letter: 50 };
let endToast: Stop | undefined;

export function toast(text: string): void {
  show();
  endToast?.();
  toastText.value = text;
  endToast = after(Math.max(reading.least, reading.letter * text.length), () => {
    toastText.value = '';
  });
}

export function notify(notice: Notice, onTap: () => void): void {
  show();
  count += 1;
  const end = () => {
    if (note.peek() === shown) note.value = undefined;
  };
  const shown = <Note key={count} notice={notice} onTap={onTap} onEnd={end} />;
  note.value = shown;
}

export function setBanner(isShown: boolean): void {
  show();
  isBannerShown.value = isShown;
}
