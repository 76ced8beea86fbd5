import * as files from '../platform/files.ts';
import * as navigation from '../platform/navigation/index.ts';
import * as Settings from './coreQV/supplemental/Settings.ts';
import { views } from './ui/views.ts';

/** Starts the game, once. What needs what before it is written down here and nowhere else. */
export async function main(settings: Settings.Settings): Promise<void> {
  Settings.set(settings);
  await files.open();
  navigation.setViews(views);
  navigation.push({ name: 'title', view: 'TitleScreen', transition: 'none' });
}
