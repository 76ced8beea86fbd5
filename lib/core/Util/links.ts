import { openLink } from '../../../platform/links.ts';

/** Opens a page over the game; rejects when it can't. */
export async function launchUrl(url: string): Promise<void> {
  if (!(await openLink(url, { isInside: true }))) throw new Error(`Could not launch ${url}`);
}

/** Leaves the game for a page or a mail. */
export function openUrl(url: string): void {
  openLink(url);
}
