import type { Flight, Part, Pose } from './film.ts';

/** A copy of a node as it is now: with `luck` between -0.5 and 0.5, and its time in the air. */
export interface LivePose extends Pose {
  flown: number;
  readonly luck: number;
}

/** Opacity, then the matrix from a node's own units to the animation's. */
type Place = readonly [opacity: number, a: number, b: number, c: number, d: number, x: number, y: number];

const page: Place = [1, 1, 0, 0, 1, 0, 0];
const nowhere: Place = [0, 0, 0, 0, 0, 0, 0];
const degree = Math.PI / 180;

/** What there is to see, back to front: for each picture its number, opacity and matrix. */
export function picturesOf(parts: readonly Part[], poses: readonly LivePose[]): number[] {
  const places: Place[] = [];
  const seen: number[] = [];
  for (const { parent, flight, picture } of parts) {
    const place = placeIn(parent === undefined ? page : places[parent], poses[places.length], flight);
    places.push(place);
    if (picture !== undefined && place[0] > 0) seen.push(picture, ...place);
  }
  return seen;
}

function placeIn([shown, a, b, c, d, left, top]: Place, pose: LivePose, flight?: Flight): Place {
  let { x, y, scaleX, scaleY, rotation } = pose;
  if (scaleX === 0) return nowhere;
  if (flight) {
    const { flown, luck } = pose;
    const { drag, fall, sway, spin, flip, life } = flight;
    if (flown <= 0 || flown >= life) return nowhere;
    const seconds = flown / 1000;
    const slowed = (1 - Math.exp(-drag * seconds)) / drag;
    const size = Math.min(1, flown / 90, (life - flown) / (life / 4)); // grows at once, shrinks in its last quarter
    const angle = (flight.angle + 18 * luck) * degree;
    const speed = flight.speed * (1 + 0.3 * luck);
    x += Math.cos(angle) * speed * slowed + sway * drag * slowed * Math.sin(seconds * 4 + speed);
    y += Math.sin(angle) * speed * slowed + fall * (seconds - slowed);
    rotation += spin * seconds;
    scaleX *= size;
    scaleY *= size * Math.cos(flip * seconds * 2 * Math.PI);
  }
  const cos = Math.cos(rotation * degree);
  const sin = Math.sin(rotation * degree);
  return [
    shown * Math.min(pose.opacity, 1),
    (a * cos + c * sin) * scaleX,
    (b * cos + d * sin) * scaleX,
    (c * cos - a * sin) * scaleY,
    (d * cos - b * sin) * scaleY,
    a * x + c * y + left,
    b * x + d * y + top,
  ];
}
