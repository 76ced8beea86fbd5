/** The types of events in the schedule that the game takes part in. */
export const TOURNAMENT = '72137582-b42d-4716-753b-3ad1771fad4a';
export const RACE = 'bbf172d9-6a9e-4934-428e-ed6444382632';
