import { HostError, invoke } from './channels.ts';

/** The last two lead into the phones' stores. */
const allowed = ['http:', 'https:', 'mailto:', 'market:', 'itms-apps:'];

/**
 * Opens a web page over the game, or leaves the game for a page, a mail or the store: by the app around the game, or
 * by the browser where the app can't. Answers whether it was opened; addresses of any other kind aren't.
 */
export async function openLink(url: string, { isInside = false } = {}): Promise<boolean> {
  if (!allowed.includes(protocolOf(url))) return false;
  try {
    await invoke('launchUrl', { url, isInside });
    return true;
  } catch (error) {
    if (error instanceof HostError) return false;
    openTab(url);
    return true;
  }
}

export function openTab(url: string): void {
  window.open(url, '_blank', 'noopener');
}

function protocolOf(url: string): string {
  try {
    return new URL(url).protocol;
  } catch {
    return '';
  }
}
