const allowed = ['http:', 'https:', 'mailto:'];

/** Opens a web page or a mail beside the game. Answers false for an address of any other kind, which stays closed. */
export function openLink(url: string): boolean {
  if (!URL.canParse(url) || !allowed.includes(new URL(url).protocol)) return false;
  window.open(url, '_blank', 'noopener');
  return true;
}
