import * as files from '../platform/files.ts';
import * as Settings from './coreQV/supplemental/Settings.ts';

/** Starts the game, once. What needs what before it is written down here and nowhere else. */
export async function main(settings: Settings.Settings): Promise<void> {
  Settings.set(settings);
  await files.open();
}
