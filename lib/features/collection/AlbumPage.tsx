import type { ComponentChildren } from 'preact';
import css from './AlbumPage.module.css';

/** What lies under a tab of the album: a line that says what it is about, and the page itself. */
export function AlbumPage({ line, children }: { line: string; children: ComponentChildren }) {
  return (
    <>
      <section class={css.page}>{children}</section>
      <p class={css.line} data-key="albumLine">
        {line}
      </p>
    </>
  );
}
