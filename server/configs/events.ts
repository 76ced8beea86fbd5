const DAY = 86_400;

/** One event after the other. "ed" is how many minutes each player has in it. */
const types = {
  /** The tournament. */
  '72137582-b42d-4716-753b-3ad1771fad4a': { days: 7, ed: 7 * 24 * 60 },
  /** The race down the river. */
  'bbf172d9-6a9e-4934-428e-ed6444382632': { days: 3, ed: 24 * 60 },
};

/** The schedule at this moment, in unix seconds: the event of each type that runs, and the next one. */
export function schedule(now: number) {
  const entries = Object.entries(types).map(([type, { days, ed }]) => {
    const length = days * DAY;
    const id = Math.floor(now / length);
    const config = [id, id + 1].map((id) => [id, (id - 1) * length, id * length, (id + 1) * length - 1, ed]);
    return [type, { schema: ['eventId', 'pre_start_time', 'st', 'et', 'ed'], config, version: 1 }];
  });
  return { version: 1, ...Object.fromEntries(entries) };
}
