import { signal } from '@preact/signals';
import * as navigation from '../../platform/navigation/index.ts';
import * as Log from '../core/Log.ts';
import { above } from './above.ts';
import { isScreen, type Screen } from './screens.ts';

/*
 * Here the game learns of every new page, whether it was opened, has taken another's place or came back. Dialogs and
 * sheets don't count.
 */

/** The route's name, and that of the page before. Empty before the first, and for pages without one. */
export const screenName = signal<Screen | ''>('');
export const lastScreenName = signal<Screen | ''>('');

export function init(): void {
  navigation.onPage(follow);
}

function follow({ name: route = '', duration }: navigation.OpenPage): void {
  const name = isScreen(route) ? route : '';
  lastScreenName.value = screenName.peek();
  screenName.value = name;
  Log.d(`screenName ${name}`);
  above.handleNewScreen(name, duration);
}
