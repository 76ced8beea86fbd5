import { signal } from '@preact/signals';
import type { ComponentType } from 'preact';
import { useLayoutEffect } from 'preact/hooks';
import { onceShown } from './clock.ts';
import { loadLate } from './LateFeature.ts';

/** A part that a screen does without at first. It begins to load when the screen has been seen. */
export function lateView<Props extends object>(fetchView: () => Promise<ComponentType<Props>>) {
  const view = signal<ComponentType<Props>>();
  return (props: Props) => {
    const View = view.value;
    useLayoutEffect(() => {
      if (!View) return onceShown(async () => (view.value ??= await loadLate(fetchView)));
    }, []);
    return View ? <View {...props} /> : null;
  };
}
