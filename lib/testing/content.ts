/* Content as the game's files hold it, small enough to see through. */

/** D O G K / Q E W A / C A T Y */
export const pets = {
  i: 1,
  r: 3,
  c: 4,
  tw: 'PETS',
  g: 'DOGKQEWACATY',
  aw: 'DOG:0:0.62:1-AWE:7:0.31:5-CAT:8:0.58:1',
  dl: '3-4-11',
};

/** P E A R / F I G X */
export const fruits = { i: 2, r: 2, c: 4, tw: 'FRUITS', g: 'PEARFIGX', aw: 'FIG:4:0.9-PEAR:0:0.8', dl: '7' };

/** Answers that hold each other: T E N X / N E T Y / C A R S / C A R Z */
export const mixed = {
  i: 3,
  r: 4,
  c: 4,
  tw: 'MIXED',
  g: 'TENXNETYCARSCARZ',
  aw: 'TEN:0:0.9:1-NET:4:0.9:1-CAR:12:0.9:1-CARS:8:0.9:1',
  dl: '3-7-15',
};

/** T O / O N */
export const tiny = { i: 4, r: 2, c: 2, tw: 'TO', g: 'TOON', aw: 'TO:0:0.9:1-ON:2:0.9:1', dl: '' };

/** Thirty levels. */
export const countries = [
  { i: 1, cc: 'IT', c: 'Italy', pc: 10, co: 10, bc: 'OR' },
  { i: 2, cc: 'US', c: 'United States', pc: 20, co: 30, bc: 'RE' },
];

/** What the outro of a puzzle in an ordinary level is opened with. */
export const outroParameters = {
  puzzleGridCenter: { x: 180, y: 470 },
  isAlreadyPlayedPuzzle: false,
  isInStampVariant: false,
  stampCollectedCountryCode: '',
  shouldShowEventsUI: false,
  shouldShowRiverRaceUI: false,
  shouldShowW2eOutro: false,
};
