import { useSignal } from '@preact/signals';
import type { ComponentChildren } from 'preact';
import { useEffect, useLayoutEffect, useRef } from 'preact/hooks';
import * as navigation from '../../../../platform/navigation/index.ts';
import { tap } from '../../../../platform/touch.ts';
import * as Util from '../../../core/Util/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as HelpBot from '../bot/HelpBot/index.ts';
import { HelpPage, Panel } from '../pieces.tsx';
import { GAME } from './MyDataFlow.ts';
import css from './steps.module.css';

/* What the steps to a copy of one's data, or to the end of it, are made of. */

export function track(family: string, genus: string, place = ''): void {
  Util.sendTracking('help_center', '', place, 'my_data', family, genus);
}

/** A way back, which counts as what the player has touched. */
export const leaving = (family: string, genus = 'back') => {
  return () => {
    track(family, genus);
    navigation.back();
  };
};

/** Counts as one more look whenever the player has changed something on the page. */
export function useView(family: string, place = '', changes: unknown[] = []): void {
  useEffect(() => track(family, 'view', place), changes);
}

interface Props {
  title: string;
  onBack: () => void;
  hasWayOut?: boolean;
  /** The ways on. */
  foot: ComponentChildren;
  children: ComponentChildren;
}

export function Step({ foot, children, ...page }: Props) {
  return (
    <HelpPage {...page}>
      <Panel class={css.step} foot={foot}>
        {children}
      </Panel>
    </HelpPage>
  );
}

/** The maker's own mark, and what is about to happen. */
export function Warning({ children }: { children: string }) {
  return (
    <>
      <img class={css.logo} src={QVThemes.url('myData/qv_logo.png')} alt="" />
      <h2 class={css.warning}>{children}</h2>
    </>
  );
}

/** Whose data it is about. */
export function Facts({ player, game }: { player: string; game: string }) {
  return (
    <dl class={css.facts}>
      <dt>{player}</dt>
      <dd>: {HelpBot.support.value?.refId}</dd>
      <dt>{game}</dt>
      <dd>: {GAME}</dd>
    </dl>
  );
}

/** Two ways on, with the same room for each. */
export function Pair({ children }: { children: ComponentChildren }) {
  return <div class={css.pair}>{children}</div>;
}

interface CheckProps {
  isChecked: boolean;
  onChange: (isChecked: boolean) => void;
  children: string;
}

export function Check({ isChecked, onChange, children }: CheckProps) {
  return (
    <button
      type="button"
      role="switch"
      aria-checked={isChecked}
      class={css.check}
      data-key="check"
      ref={tap({ up: () => onChange(!isChecked) })}
    >
      <svg viewBox="0 0 32 32" aria-hidden="true">
        <path d="m8.5 16.5 5.5 5.5L24 11" pathLength="1" />
      </svg>
      {children}
    </button>
  );
}

interface ReasonsProps {
  reasons: readonly string[];
  chosen: string;
  onChoose: (reason: string) => void;
}

/** A list that opens in its place. The phone's own would say nothing when the player chooses what is chosen already. */
export function Reasons({ reasons, chosen, onChoose }: ReasonsProps) {
  const isOpen = useSignal(false);
  const list = useRef<HTMLDivElement>(null);
  // On a short phone most of it would lie below what can be seen.
  useLayoutEffect(() => void (isOpen.value && list.current?.scrollIntoView()), [isOpen.value]);
  const toggle = () => {
    isOpen.value = !isOpen.peek();
  };
  const choose = (reason: string) => {
    isOpen.value = false;
    onChoose(reason);
  };
  return (
    <div class={css.reasons} ref={list}>
      <button
        type="button"
        aria-expanded={isOpen.value}
        class={css.chosen}
        data-key="reasons"
        ref={tap({ up: toggle })}
      >
        {chosen}
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <path d="m6 9 6 6 6-6" />
        </svg>
      </button>
      {isOpen.value &&
        reasons.map((reason) => (
          <button
            key={reason}
            type="button"
            class={css.reason}
            data-key={reason}
            ref={tap({ up: () => choose(reason) })}
          >
            {reason}
          </button>
        ))}
    </div>
  );
}
