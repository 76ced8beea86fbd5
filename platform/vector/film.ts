/* Reads an animation's file and spells it out, copy by copy. README.md beside the animations tells how one is written. */

type Pair = readonly [x: number, y: number];
type Text = string | readonly string[];

/** One number for all copies of a node; or each copy's own: picked between two, evenly spaced, or listed. */
type Value = number | readonly [number, number] | { from?: number; step: number } | { each: readonly number[] };

type Key = readonly [time: Value, value: Value, ease?: keyof typeof eases];

interface Moves extends Partial<Record<keyof Pose | 'scale', Value | readonly Key[]>> {
  delay?: Value;
  every?: number;
  fly?: number;
}

interface Node extends Partial<Record<keyof Pose | 'scale', Value>> {
  name: string;
  in?: string;
  copies?: number;
  draw?: Text;
  color?: Text;
  flight?: Partial<Record<keyof Flight, Value>>;
}

export interface Drawing {
  svg?: Text;
  /** A picture's name, whose SVG stands in the file's `art`. */
  art?: string;
  part?: string;
  box?: readonly [x: number, y: number, width: number, height: number];
  pivot?: Pair;
  scale?: number;
}

export interface AnimationFile {
  size: Pair;
  /** Pictures as large as the whole that never move, behind everything that does. */
  backdrop?: readonly string[];
  defs?: Text;
  /** The pictures that the drawings are taken from, by name; the build adds them. */
  art?: Record<string, string>;
  drawings: Record<string, Drawing>;
  nodes: readonly Node[];
  variants?: Record<string, { colors?: Record<string, string>; tracks?: Record<string, Moves> }>;
  animations: Record<
    string,
    { length?: number; loop?: boolean | number; like?: string; tracks?: Record<string, Moves> }
  >;
}

/** A node as it is now, in its parent's units; degrees, and 1 for full size and opacity. */
export interface Pose {
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
  rotation: number;
  opacity: number;
}

/** How a copy flies: units, degrees and turns per second, and its life in ms. */
export interface Flight {
  angle: number;
  speed: number;
  drag: number;
  fall: number;
  sway: number;
  spin: number;
  flip: number;
  life: number;
}

/** One copy of a node. */
export interface Part {
  readonly name: string;
  readonly parent?: number;
  readonly start: Pose;
  readonly flight?: Flight;
  /** Its place in the film's list. */
  readonly picture?: number;
}

export interface Track {
  readonly part: number;
  /** `flown`: since when the copy flies, in ms; below 0 it hasn't started. */
  readonly property: keyof Pose | 'flown';
  readonly delay: number;
  /** After so many ms it begins again. */
  readonly every?: number;
  readonly keys: readonly { time: number; value: number; ease: (t: number) => number }[];
}

export interface Clip {
  readonly length: number;
  /** Without end, or so many times. */
  readonly loop: boolean | number;
  readonly variant?: string;
  readonly tracks: readonly Track[];
}

export interface Film {
  readonly file: AnimationFile;
  readonly pictures: readonly { drawing: Drawing; color: string }[];
  /** In the order of painting; parents stand before their children. */
  readonly parts: readonly Part[];
  readonly clips: ReadonlyMap<string, Clip>;
}

const eases = {
  linear: (t: number) => t,
  in: (t: number) => t ** 3,
  out: (t: number) => 1 - (1 - t) ** 3,
  inOut: (t: number) => (1 - Math.cos(Math.PI * t)) / 2,
  back: (t: number) => 1 + 2.7 * (t - 1) ** 3 + 1.7 * (t - 1) ** 2,
  windUp: (t: number) => 2.7 * t ** 3 - 1.7 * t ** 2,
  elastic: (t: number) => 1 - 2 ** (-8 * t) * Math.cos(t * 16) * (1 - t),
  bounce: (t: number) => 1 - Math.abs(Math.cos(t * 7.854)) * (1 - t) ** 2,
  hold: () => 0,
};

export function readFilm(file: AnimationFile): Film {
  const pictures: { drawing: Drawing; color: string }[] = [];
  const pictureOf = (name: string, color: string): number => {
    const drawing = file.drawings[name];
    if (!drawing) throw new Error(`no drawing is called ${name}`);
    const known = pictures.findIndex((picture) => picture.drawing === drawing && picture.color === color);
    return known < 0 ? pictures.push({ drawing, color }) - 1 : known;
  };
  const parts: Part[] = [];
  for (const node of file.nodes) parts.push(...copiesFor(node, parts, pictureOf));
  const variants = file.variants ?? {};
  const clips = new Map<string, Clip>();
  for (const [pattern, { like = '', tracks, ...own }] of Object.entries(file.animations)) {
    for (const variant of pattern.includes('*') ? Object.keys(variants) : [undefined]) {
      const model = clips.get(like) ?? {
        length: 0,
        loop: false,
        variant,
        tracks: spell(variants[variant ?? '']?.tracks, parts),
      };
      const name = pattern.replace('*', variant ?? '');
      const clip = { ...model, ...own, tracks: [...model.tracks, ...spell(tracks, parts)] };
      // Cut short, it would leave specks of what still flies.
      if (!clip.loop) clip.length = Math.max(clip.length, endOfFlights(clip.tracks, parts));
      clips.set(name, clip);
    }
  }
  return { file, pictures, parts, clips };
}

function endOfFlights(tracks: readonly Track[], parts: readonly Part[]): number {
  const ends = tracks.map(({ part, property, delay, keys: [launch] }) =>
    property === 'flown' ? delay + launch.time + 1 + (parts[part].flight?.life ?? 0) : 0,
  );
  return Math.max(0, ...ends);
}

/** The pictures that a variant ever shows: the others stay at scale 0, as the words of praise do that aren't its own. */
export function picturesIn({ parts, clips }: Film, variant: string): Set<number | undefined> {
  const tracks = [...clips.values()].flatMap((clip) => (clip.variant && clip.variant !== variant ? [] : clip.tracks));
  const scaled = new Set(tracks.map(({ part, property }) => property === 'scaleX' && part));
  return new Set(parts.flatMap(({ picture, start }, i) => (start.scaleX !== 0 || scaled.has(i) ? picture : [])));
}

function copiesFor(node: Node, parts: readonly Part[], pictureOf: (drawing: string, color: string) => number): Part[] {
  const parents = node.in ? copiesOf(node.in, parts) : [];
  const draw = [node.draw ?? []].flat();
  const color = [node.color ?? '#ffffff'].flat();
  return Array.from({ length: node.copies ?? 1 }, (_, copy) => {
    const own = (value: Value | undefined, what: string, otherwise = 0) =>
      value === undefined ? otherwise : choose(value, copy, `${node.name} ${what}`);
    const { flight } = node;
    const scale = own(node.scale, 'scale', 1);
    return {
      name: node.name,
      parent: parents[copy] ?? parents[0],
      picture: draw.length ? pictureOf(draw[copy % draw.length], color[copy % color.length]) : undefined,
      start: {
        x: own(node.x, 'x'),
        y: own(node.y, 'y'),
        scaleX: own(node.scaleX, 'scaleX', scale),
        scaleY: own(node.scaleY, 'scaleY', scale),
        rotation: own(node.rotation, 'rotation'),
        opacity: own(node.opacity, 'opacity', 1),
      },
      flight: flight && {
        angle: own(flight.angle, 'angle'),
        speed: own(flight.speed, 'speed'),
        drag: own(flight.drag, 'drag', 1),
        fall: own(flight.fall, 'fall'),
        sway: own(flight.sway, 'sway'),
        spin: own(flight.spin, 'spin'),
        flip: own(flight.flip, 'flip'),
        life: own(flight.life, 'life', 1000),
      },
    };
  });
}

function spell(tracks: Record<string, Moves> = {}, parts: readonly Part[]): Track[] {
  return Object.entries(tracks).flatMap(([name, { delay: wait = 0, every, fly, ...moves }]) =>
    copiesOf(name, parts).flatMap((part, copy) => {
      const delay = choose(wait, copy, `${name} delay`);
      const spelled = Object.entries(moves).flatMap(([property, move]): Track[] => {
        const keys = (isKeys(move) ? move : [[0, move] as const]).map(([time, value, ease = 'inOut'], i) => ({
          time: choose(time, copy, `${name} ${property} time ${i}`),
          value: choose(value, copy, `${name} ${property} ${i}`),
          ease: eases[ease],
        }));
        const properties = property === 'scale' ? (['scaleX', 'scaleY'] as const) : [property as keyof Pose];
        return properties.map((property) => ({ part, property, delay, every, keys }));
      });
      if (fly === undefined) return spelled;
      const keys = [-1, 1e6].map((value) => ({ time: fly + value, value, ease: eases.linear }));
      return [...spelled, { part, property: 'flown', delay, every, keys }];
    }),
  );
}

const isKeys = (move: Value | readonly Key[]): move is readonly Key[] => Array.isArray(move) && Array.isArray(move[0]);

function copiesOf(name: string, parts: readonly Part[]): number[] {
  const copies = parts.flatMap((part, index) => (part.name === name ? [index] : []));
  if (!copies.length) throw new Error(`no node is called ${name}`);
  return copies;
}

function choose(value: Value, copy: number, what: string): number {
  if (typeof value === 'number') return value;
  if ('step' in value) return (value.from ?? 0) + value.step * copy;
  if ('each' in value) return value.each[copy % value.each.length];
  return value[0] + (value[1] - value[0]) * chance(`${what} ${copy}`);
}

/** Between 0 and 1, and always the same for the same words: an animation looks alike every time. */
export function chance(words: string): number {
  let hash = 7;
  for (const letter of words) hash = Math.imul(hash ^ letter.charCodeAt(0), 0x5bd1e995) ^ (hash >>> 13);
  return (Math.imul(hash ^ (hash >>> 15), 0x27d4eb2d) >>> 8) / 2 ** 24;
}
