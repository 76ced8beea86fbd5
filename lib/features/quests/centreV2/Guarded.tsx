import type { ComponentChildren } from 'preact';
import { useErrorBoundary } from 'preact/hooks';
import { reasonOf } from '../../../../platform/reasonOf.ts';
import { sendTracking } from '../../../../vexo/VexoUtils/index.ts';

/** A part of the screen that fails alone: what the servers describe may not fit together. */
export function Guarded({ name, children }: { name: string; children: ComponentChildren }) {
  const [error] = useErrorBoundary((error) =>
    sendTracking('debug', 'loadFailure', reasonOf(error), 'quest_center', name, 'view_flutter'),
  );
  return error ? null : children;
}
