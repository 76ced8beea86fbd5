import type { ComponentChildren } from 'preact';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import css from './Tabs.module.css';

interface Tab {
  value: number;
  /** Tests and tools find it by this. */
  name: string;
  /** Of the whole trough, from 0 to 1. */
  width: number;
  face: ComponentChildren;
  /** Its name for a player who can't see it, where the face says nothing. */
  label?: string;
}

interface Props {
  tabs: readonly Tab[];
  selected: number;
  onSelect: (value: number) => void;
  class?: string;
}

/** Tabs in a trough, with a white pill that slides to the open one. */
export function Trough({ tabs, selected, onSelect, class: name = '' }: Props) {
  const gap = (1 - tabs.reduce((sum, { width }) => sum + width, 0)) / (tabs.length - 1);
  const index = tabs.findIndex(({ value }) => value === selected);
  const left = tabs.slice(0, index).reduce((sum, { width }) => sum + width + gap, 0);
  return (
    <div class={`${css.trough} ${name}`}>
      <div class={css.tabs} role="tablist">
        <i class={css.pill} style={{ left: `${100 * left}%`, width: `${100 * (tabs[index]?.width ?? 0)}%` }} />
        {tabs.map((tab) => (
          <button
            type="button"
            role="tab"
            aria-selected={tab.value === selected}
            aria-label={tab.label}
            key={tab.value}
            class={`${css.tab} ${tab.value === selected ? css.open : ''}`}
            style={{ width: `${100 * tab.width}%` }}
            data-key={tab.name}
            ref={QVGestureDetector.soundingPress(() => {
              if (tab.value !== selected) onSelect(tab.value);
            })}
          >
            {tab.face}
          </button>
        ))}
      </div>
    </div>
  );
}

/** The pages' own tabs, one body with the header. */
export function Tabs(props: Props) {
  return (
    <nav class={css.band}>
      <Trough {...props} />
    </nav>
  );
}
