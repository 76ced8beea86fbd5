import type { Host } from './index.ts';

/* Adverts, for whatever the app itself pays or opens with them. */

export function areThereAdverts(host: Host): boolean {
  return host.decided('advert') !== 'refused' && globalThis.navigator?.onLine !== false;
}

/** A video that is closed too early was watched in vain. */
export function playVideo(host: Host, onWatched: () => void): void {
  host.ask('advert', { kind: 'video' }, (outcome) => {
    if (outcome === 'watched') onWatched();
  });
}
