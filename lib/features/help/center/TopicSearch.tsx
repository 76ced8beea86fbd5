import { closeKeyboard, keepKeyboard } from '../../../../platform/fields.ts';
import * as frame from '../../../../platform/frame.ts';
import { refs } from '../../../../platform/refs.ts';
import { tap } from '../../../../platform/touch.ts';
import { BgWidgetForGame } from '../../../widgets/BgWidgetForGame.tsx';
import { AppBar } from '../../../widgets/QVAppBar.tsx';
import { Entry, Panel } from '../pieces.tsx';
import * as HelpCenterFlow from './HelpCenterFlow.ts';
import css from './TopicSearch.module.css';
import type { TopicSearchState } from './TopicSearchState.ts';

/** Lies over the first page. It is there also while nobody sees it, so that a touch can open the keyboard. */
export function TopicSearch({ state }: { state: TopicSearchState }) {
  const isOpen = state.isOpen.value;
  return (
    <div class={`${css.search} ${isOpen ? '' : css.unseen}`} aria-hidden={!isOpen}>
      <BgWidgetForGame>
        <AppBar class={css.bar}>
          <Icon name="backButton" label="Back" path="M20 12H5M11 5.5 4.5 12l6.5 6.5" onTap={state.leave} />
          <input
            class={css.field}
            data-key="searchField"
            aria-label="Search"
            tabIndex={isOpen ? 0 : -1}
            autocomplete="off"
            enterkeyhint="search"
            value={state.query.value}
            ref={state.field.ref}
            onInput={({ currentTarget }) => state.type(currentTarget.value)}
            onKeyDown={({ key, isComposing }) => void (key === 'Enter' && !isComposing && state.submit())}
          />
          <Icon name="clearButton" label="Clear" path="M6 6l12 12M18 6 6 18" onTap={state.clear} />
        </AppBar>
        <div class={css.results} style={{ paddingBottom: `${10 + frame.keyboardHeight.value}px` }} ref={closeKeyboard}>
          {isOpen && <Results state={state} />}
        </div>
      </BgWidgetForGame>
    </div>
  );
}

function Results({ state }: { state: TopicSearchState }) {
  const query = state.query.value;
  if (query.length < HelpCenterFlow.LEAST && !state.isSubmitted.value) {
    return <p class={css.note}>Enter at least 3 characters</p>;
  }
  const titles = HelpCenterFlow.getTopicsMatchingSearchQuery(query);
  if (titles.length === 0) return <p class={css.note}>No matches found</p>;
  return (
    <Panel>
      {titles.map((title, i) => (
        <Entry key={`${i} ${title}`} name={`found_${title}`} onTap={() => state.choose(title)}>
          {title}
        </Entry>
      ))}
    </Panel>
  );
}

interface IconProps {
  name: string;
  label: string;
  path: string;
  onTap: () => void;
}

function Icon({ name, label, path, onTap }: IconProps) {
  return (
    <button
      type="button"
      class={css.icon}
      aria-label={label}
      data-key={name}
      ref={refs(keepKeyboard, tap({ up: onTap }))}
    >
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d={path} />
      </svg>
    </button>
  );
}
