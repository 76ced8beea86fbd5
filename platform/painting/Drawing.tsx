import type { Size } from '../measure.ts';

interface Props {
  /** Draws in pixels of the page; what it reads of signals and controllers has it drawn anew. */
  paint: (context: CanvasRenderingContext2D, size: Size) => void;
  class?: string;
}

/** A canvas as large as its place on the page. */
export function Drawing({ class: name }: Props) {
  return <canvas class={name} />;
}
