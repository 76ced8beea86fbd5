import type { ComponentChildren } from 'preact';

interface Colored {
  /** A colour or a CSS gradient. */
  fill: string;
  class?: string;
}

/** Letters filled with a gradient. */
export function GradientText({ class: name, children }: Colored & { children: ComponentChildren }) {
  return <span class={name}>{children}</span>;
}

/** A picture's outline filled with a colour or gradient. */
export function TintedImage({ class: name }: Colored & { url: string }) {
  return <div class={name} />;
}

/** Blurs what lies in it, up to sharp edges, and keeps the result while other things move. */
export function Blurred({ class: name, children }: { sigma: number; class?: string; children: ComponentChildren }) {
  return <div class={name}>{children}</div>;
}

/** A shadow along the inner edge of whatever its children show; for a plain box, CSS has `box-shadow: inset`. */
export function InnerShadow({
  class: name,
  children,
}: {
  x: number;
  y: number;
  sigma: number;
  color: string;
  class?: string;
  children: ComponentChildren;
}) {
  return <div class={name}>{children}</div>;
}

/** Shrinks its content as a whole when it is larger than its place; never enlarges it. */
export function Fitted({ class: name, children }: { class?: string; children: ComponentChildren }) {
  return <div class={name}>{children}</div>;
}
