import type { ComponentChildren } from 'preact';
import type { ViewKey } from '../../../../platform/ViewKey.ts';

interface Props {
  /** One way, in milliseconds. */
  duration: number;
  /** How far it bounces, and where it stands at rest; all in pixels. */
  offset: number;
  left: number;
  top: number;
  iconKey?: ViewKey;
  children: ComponentChildren;
}

/** Something that bounces to be noticed. */
export function BounceAnimation({ children }: Props) {
  return <div>{children}</div>;
}
