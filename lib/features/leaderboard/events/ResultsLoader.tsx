import type { Ref } from '../../../../platform/refs.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import css from './ResultsLoader.module.css';

interface Props {
  /** Gives it its place. */
  class: string;
  ref?: Ref;
}

/** Covers an event's players while the results are on their way. */
export function ResultsLoader({ class: name, ref }: Props) {
  return (
    <div class={`${css.cover} ${name}`} ref={ref}>
      <img src={QVThemes.url('stamp_loading.png')} alt="The results are on their way" />
    </div>
  );
}
