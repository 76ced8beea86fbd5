import { Fitted, TintedImage } from '../../../platform/painting/effects.tsx';
import * as QVThemes from '../../game/QVThemes.ts';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import { AlbumStamp } from './AlbumStamp.tsx';
import type { CollectionScreenState } from './CollectionScreenState.ts';
import css from './SetSection.module.css';
import * as StampCollectionController from './StampCollectionController/index.ts';
import { getFirstLevel, isSetLocked, track } from './StampCollectionState.ts';

interface Props {
  screen: CollectionScreenState;
  name: string;
  isNew: boolean;
}

/** A set of the album: its stamps, or where they begin. */
export function SetSection({ screen, name, isNew }: Props) {
  screen.changes.value;
  if (isSetLocked(name)) return <LockedSet name={name} />;
  return (
    <section class={`${css.card} ${isNew ? css.new : ''}`} data-key={isNew ? 'newSet' : undefined}>
      <h2 class={css.head}>
        {name}
        <Postmark />
      </h2>
      <Stamps screen={screen} set={name} />
    </section>
  );
}

function LockedSet({ name }: { name: string }) {
  const tell = () => track('set_tap', `${StampCollectionController.getSetIdForSetName(name)}`);
  return (
    <section class={css.bar} ref={QVGestureDetector.press(tell)}>
      <Fitted class={css.name}>{name}</Fitted>
      <TintedImage url={QVThemes.url('icon_lock.png')} fill="#8c6a4a80" class={css.lock} />
      <Fitted class={css.level}>Level {getFirstLevel(name)}</Fitted>
    </section>
  );
}

/** Of the largest stamps, in units of the design. */
const WIDTHS = { H: 420, V: 336, S: 378 };

function Stamps({ screen, set }: { screen: CollectionScreenState; set: string }) {
  const codes = StampCollectionController.getCountryCodesForStamps(set);
  const widths = codes.map((code) => WIDTHS[StampCollectionController.getStampData(code).orientation]);
  const all = widths.reduce((sum, width) => sum + width, 0);
  // Twenty are left beside each.
  const room = 1359 - 20 * codes.length;
  return (
    <div class={css.stamps} style={{ '--size': 42 * Math.min(1, room / all) }}>
      {codes.map((code) => (
        <AlbumStamp screen={screen} countryCode={code} key={code} />
      ))}
    </div>
  );
}

function Postmark() {
  return (
    <svg class={css.postmark} viewBox="0 0 280 116" aria-hidden="true">
      <circle cx="58" cy="58" r="52" />
      <circle cx="58" cy="58" r="38" stroke-width="3" />
      {[18, 38, 58, 78, 98].map((y) => (
        <path d={`M118 ${y}q15-14 30 0t30 0t30 0t30 0t30 0`} key={y} />
      ))}
      <path class={css.star} d="M58 34l7 15 16 2-12 11 3 16-14-8-14 8 3-16-12-11 16-2z" />
    </svg>
  );
}
