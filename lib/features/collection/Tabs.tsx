import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import type { CollectionScreenState } from './CollectionScreenState.ts';
import css from './Tabs.module.css';

/** The tabs of the album. */
export function Tabs({ screen }: { screen: CollectionScreenState }) {
  return (
    <nav class={css.row}>
      {screen.tabs.value.map((tab) =>
        tab === screen.tab.value ? (
          <span class={`${css.tab} ${css.open}`} key={tab}>
            {tab}
          </span>
        ) : (
          <button
            type="button"
            class={css.tab}
            data-key={`tab_${tab}`}
            ref={QVGestureDetector.soundingPress(() => {
              TrackUtil.sendDialogTracking('collection', tab);
              screen.show(tab);
            })}
            key={tab}
          >
            {tab}
          </button>
        ),
      )}
    </nav>
  );
}
