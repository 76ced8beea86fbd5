import { int, layout, may, type Of, text } from '../../../../platform/record.ts';
import * as Config from '../../Config.ts';
import * as User from '../../identity/User/index.ts';
import { Controller } from '../../requests/Controller.ts';
import type { JsonResponse } from '../../requests/JsonResponse.ts';
import * as Settings from '../../Settings.ts';
import * as Util from '../../Util/index.ts';

/** What happened, from the general to the special, a count and an opponent's id. */
export type Words = [
  k: string,
  p?: string,
  c?: string,
  o?: string,
  f?: string,
  g?: string,
  s?: string,
  co?: string,
  oid?: string,
];

/** An event with its player, build and time. A native game around this one writes its own in the same way. */
export const Event = layout({
  rid: may('rid', text),
  k: may('k', text),
  p: may('p', text),
  c: may('c', text),
  o: may('o', text),
  f: may('f', text),
  g: may('g', text),
  s: may('s', text),
  b: may('b', text),
  cc: may('cc', int),
  oid: may('oid', text),
  co: may('co', text),
});
export type Event = Of<typeof Event>;

/** The event that happens now. Its words may hold nothing that divides rows. */
export function eventOf(words: Words, b: string): Event {
  const clean = words.map((word = '') => word.replace(/[^A-Za-z0-9_.@]/g, '-'));
  const [k = '', p = '', c = '', o = '', f = '', g = '', s = '', co = '', oid = ''] = clean;
  return { rid: User.getTrackingId(), k, p, c, o, f, g, s, b, cc: Util.getCurrentTimestamp(), oid, co };
}

/** The event as the servers and the support read it. Two events with the same row are one. */
export function refactorTrackingStorage({ rid, k, p, c, o, f, g, s, b, cc, oid, co }: Event): string {
  return `${[rid || User.getTrackingId(), k, p, c, o, f, g, s, b, cc, oid, co].join(':')}:^`;
}

/** Tells the servers. Their answer repeats the number. */
export function send(events: Event[], number: number, respHandler?: (response: JsonResponse) => void): void {
  const [{ rid, b } = Event.empty()] = events;
  new Controller(`${Settings.get().trackUrl}/tracking/rest`, respHandler).sendInsecureRequest('track', 'sync', {
    rid: rid || User.getTrackingId(),
    gps: User.getQvId(),
    gid: `${Config.gid}`,
    cli: `${Config.trackingClient}`,
    or: '0',
    b,
    tr: events.map(refactorTrackingStorage).join(''),
    tid: `${number}`,
  });
}
