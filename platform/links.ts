import { HostError, invoke } from './channels.ts';

const allowed = ['http:', 'https:', 'mailto:'];

/**
 * Has the app open a web page over the game, or leave the game for a page or a mail; the browser does it for an app that
 * can't. Answers whether it was opened: an address of any other kind stays closed.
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
