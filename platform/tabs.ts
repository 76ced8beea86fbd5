/*
 * The game may be open in several tabs, and each would write its own state over that of the others. So only the newest
 * has the files. The others hear of it, and have to load them anew before they go on.
 */

const KEY = 'tab';
/** Always of one length: it replaces another tab's also where there is no room left. */
const name = Math.random().toFixed(15);

/** From now on the files are this tab's. Calls when a newer one has taken them. */
export function takeFiles(onLost: () => void): void {
  try {
    localStorage.setItem(KEY, name);
  } catch {
    // Where it is forbidden, the tabs can't hear of each other.
  }
  // A tab that slept has missed the first event.
  for (const event of ['storage', 'visibilitychange', 'pageshow']) {
    window.addEventListener(event, () => void (hasFiles() || onLost()));
  }
}

export function hasFiles(): boolean {
  try {
    return (localStorage.getItem(KEY) ?? name) === name;
  } catch {
    return true;
  }
}
