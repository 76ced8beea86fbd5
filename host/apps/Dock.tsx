import type { ReadonlySignal } from '@preact/signals';
import * as pictures from '../../platform/pictures.ts';
import css from './Dock.module.css';
import type { OpenDoor } from './index.ts';

interface Props {
  doors: readonly OpenDoor[];
  isShown: ReadonlySignal<boolean>;
}

/** The doors of what the app opens by itself, at the title page's foot. */
export function Dock({ doors, isShown }: Props) {
  return (
    <nav class={`${css.dock} ${isShown.value ? css.shown : css.gone}`} inert={!isShown.value}>
      {doors.map((door) => (
        <DoorButton key={door.name} {...door} />
      ))}
    </nav>
  );
}

function DoorButton({ name, picture, width, background, waiting, open }: OpenDoor) {
  const count = waiting?.value ?? 0;
  return (
    <button type="button" class={css.door} onClick={open}>
      <span class={css.tile} style={{ background }}>
        <img src={pictures.url(picture)} alt="" style={{ width: `calc(${width} * var(--px))` }} />
      </span>
      <b>{name}</b>
      {count > 0 && <span class={css.new}>{count > 99 ? '99+' : count}</span>}
    </button>
  );
}
