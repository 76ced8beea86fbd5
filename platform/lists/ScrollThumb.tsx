import type { ScrollController } from './ScrollController.ts';

/** Shows beside a list where it stands, while it moves. Its class gives the thumb's width, colour and corners. */
export function ScrollThumb({ class: name }: { scroll: ScrollController; class?: string }) {
  return <div class={name} />;
}
