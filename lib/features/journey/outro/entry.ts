import { easeIn, easeOutBack, linear } from '../../../../platform/motion/curves.ts';
import type { Timeline } from '../../../../platform/motion/Timeline.ts';

interface Plan {
  isLastOfCountry: boolean;
  isInStampVariant: boolean;
  /** Golden leaves fly to the tournament's trophy, or a wheel to that of the race: the rest waits for them. */
  hasLeaves: boolean;
  hasWheel: boolean;
  /** The player has moved up in the tournament, or in the race. */
  isUpInTournament: boolean;
  isUpInRace: boolean;
}

/** When the scenes follow each other, in ms from the outro's beginning. */
function momentsOf({ isLastOfCountry, isInStampVariant, hasLeaves, hasWheel }: Plan) {
  const blob = 792;
  const count = blob + 580;
  const flights = count + 500;
  const bar = flights + (hasLeaves || hasWheel ? 1133 : 0);
  const fill = bar + 500;
  const lift = fill + 160;
  const open = lift + (isInStampVariant ? 1370 : 1200);
  const reward = open + (isInStampVariant ? 1200 : 1500);
  const buttons = isLastOfCountry ? reward + (isInStampVariant ? 415 : 250) : lift;
  return { blob, count, flights, bar, fill, lift, open, reward, buttons };
}

export type Moments = ReturnType<typeof momentsOf>;

/** All that moves between a solved puzzle and the button to the next. */
export function entryOf(timeline: Timeline, plan: Plan) {
  const at = momentsOf(plan);
  const { blob, count, bar, fill } = at;
  const move = timeline.move.bind(timeline);
  // At the end of a country everything makes room for the gift.
  const leave = at.lift + 600;
  const leaveIn = (ms: number) => plan.isLastOfCountry && { [leave]: 1, [leave + ms]: 0 };
  return {
    at,
    banner: move({ 0: 0, 656: 1 }, easeOutBack),
    countryName: move({ 164: 0, 820: 1 }, easeOutBack),
    tree: move({ 0: 0, 660: 1, ...leaveIn(250) }),
    blob: {
      scale: move({ 0: 0, 290: 1.3, 580: 1, [blob]: 1, [count]: 0.5 }),
      way: move({ [blob]: 0, [count]: 1 }),
      opacity: move({ [count - 174]: 1, [count]: 0 }),
    },
    sideButtons: move({ [blob]: 0, [blob + 160]: 1, ...leaveIn(250) }),
    wisdom: move({ [count]: 0, [count + 500]: 1 }, linear),
    bar: move({ [bar]: 0, [bar + 330]: 1, ...leaveIn(330) }),
    fill: move({ [fill]: 0, [fill + 160]: 1 }),
    gift: plan.isLastOfCountry ? giftOf(timeline, at, plan) : undefined,
    tournament: tournamentOf(timeline, at.flights, plan),
    race: raceOf(timeline, at.flights, plan),
  };
}

export type Entry = ReturnType<typeof entryOf>;

/** The gift hops off the end of the bar, flies to the middle of the screen, opens and shows what is in it. */
function giftOf(timeline: Timeline, { lift, reward }: Moments, { isInStampVariant }: Plan) {
  const move = timeline.move.bind(timeline);
  return {
    scale: move({ [lift]: 1, [lift + 240]: 1.3, [lift + 480]: 1, [lift + 720]: 1, [lift + 960]: 3.2 }),
    way: move({ [lift + 480]: 0, [lift + (isInStampVariant ? 1130 : 960)]: 1 }),
    // A stamp takes the place of the box that it came out of.
    opacity: move({ [lift - 1]: 0, [lift]: 1, ...(isInStampVariant && { [reward + 80]: 1, [reward + 400]: 0 }) }),
    rays: move({ [lift + 960]: 0, [lift + 1200]: 1.2 }),
    coins: move({ [reward]: 0, [reward + (isInStampVariant ? 332 : 250)]: 1 }),
    stamp: move({ [reward + 83]: 0, [reward + 415]: 1 }),
  };
}

/** Leaves fly from the tree to the trophy, which beats as they arrive and swells with a better rank. */
function tournamentOf(timeline: Timeline, start: number, { hasLeaves, isUpInTournament }: Plan) {
  const move = timeline.move.bind(timeline);
  const landed = start + 1133;
  return {
    leaves: (hasLeaves ? [0, 117, 234, 351, 468] : []).map((delay) => {
      const off = start + delay;
      return {
        way: move({ [off]: 0, [off + 665]: 1 }),
        scale: move({ [off]: 1.9, [off + 665]: 1.35 }),
        opacity: move({ [off]: 0, [off + 165]: 1, [off + 500]: 1, [off + 665]: 0 }),
      };
    }),
    beat: move(hasLeaves ? beats(start + 380, 116, 3) : still),
    rank: move(hasLeaves && isUpInTournament ? { [landed]: 1, [landed + 160]: 1.5, [landed + 320]: 1 } : still),
  };
}

/** The wheels that were won fly into the race's button, which beats, and turns with a better rank. */
function raceOf(timeline: Timeline, start: number, { hasWheel, isUpInRace }: Plan) {
  const move = timeline.move.bind(timeline);
  return {
    wheel: hasWheel
      ? {
          scale: move({ [start]: 0, [start + 162]: 1 }),
          way: move({ [start + 486]: 0, [start + 735]: 1 }),
          opacity: move({ [start + 660]: 1, [start + 735]: 0 }),
          gain: move({ [start]: 0, [start + 162]: 1, [start + 573]: 1, [start + 735]: 0 }),
        }
      : undefined,
    beat: move(hasWheel ? beats(start + 735, 128, 2) : still),
    rank: move(isUpInRace ? { [start + 745]: 1, [start + 910]: 1.5, [start + 1075]: 1 } : still),
    light: move(
      hasWheel && isUpInRace
        ? { [start + 1245]: 0, [start + 1405]: 1, [start + 1845]: 1, [start + 2145]: 0 }
        : { 0: 0 },
    ),
    turn: move(hasWheel && isUpInRace ? { [start + 1245]: 0, [start + 2145]: 1 } : { 0: 0 }, easeIn),
  };
}

const still = { 0: 1 };

/** Swells and falls back a few times; `ms` is half a beat. */
function beats(start: number, ms: number, count: number): Record<number, number> {
  return Object.fromEntries(Array.from({ length: 2 * count + 1 }, (_, i) => [start + ms * i, i % 2 ? 1.1 : 1]));
}
