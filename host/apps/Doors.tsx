import type { ReadonlySignal } from '@preact/signals';
import * as pictures from '../../platform/pictures.ts';
import css from './Doors.module.css';
import type { OpenDoor } from './index.ts';

/* The doors of what the app opens by itself. */

interface Props {
  doors: readonly OpenDoor[];
  isShown: ReadonlySignal<boolean>;
}

/** A tray at the title page's foot. */
export function Dock(props: Props) {
  return <Doors class={css.dock} {...props} />;
}

/** On the landing page they stand in a row with the game's own buttons. */
export function LandingDoors(props: Props) {
  return <Doors class={css.row} {...props} />;
}

function Doors({ class: look, doors, isShown }: Props & { class: string | undefined }) {
  return (
    <nav class={`${look} ${isShown.value ? css.shown : css.gone}`} inert={!isShown.value}>
      {doors.map((door) => !door.isClosed?.value && <DoorButton key={door.name} {...door} />)}
    </nav>
  );
}

function DoorButton({ name, picture, width, background, waiting, news, open }: OpenDoor) {
  const count = waiting?.value ?? 0;
  return (
    <button type="button" class={css.door} data-key={`door_${name}`} onClick={open}>
      <span class={css.tile} style={{ background }}>
        <img src={pictures.url(picture)} alt="" style={{ width: `${(width / 216) * 100}%` }} />
      </span>
      <b>{name}</b>
      {news?.value && <i class={css.news}>{news}</i>}
      {count > 0 && <span class={css.new}>{count > 99 ? '99+' : count}</span>}
    </button>
  );
}
