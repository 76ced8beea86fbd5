interface Game {
  readonly id: number;
  readonly name: string;
  /** The app's name for the phone, in both stores. */
  readonly app: string;
  /** Opens it from another app. */
  readonly scheme: string;
  /** The name of its scene in `art/films/`. */
  readonly film: string;
  /** Its number in the App Store. */
  readonly appStoreId: string;
  /** Under which the attribution service counts what quests and the adwall do for it, by `clientId`. */
  readonly trackers: readonly string[];
  /** Under which the installers that some Androids have know it. */
  readonly campaign: number;
}

const game = (id: number, name: string, app: string, film: string, ...trackers: string[]): Game => ({
  ...{ id, name, app, film, trackers },
  scheme: `${film}${id}`,
  appStoreId: `${1_000_000_000 + id}`,
  campaign: 1000 + id,
});

/** The maker's other games. */
export const sisterGames = [
  game(41, 'Greenhouse Crossword', 'com.example.greenhousecrossword', 'greenhouse', 'rose410', 'rose411', 'rose412'),
  game(42, 'Tugboat Solitaire', 'com.example.tugboatsolitaire', 'tugboat', 'boat420', 'boat421', 'boat422'),
  game(43, 'Jam Jar Sudoku', 'com.example.jamjarsudoku', 'jar', 'jams430', 'jams431', 'jams432'),
  game(44, 'Teapot Tile Match', 'com.example.teapottilematch', 'teapot', 'teas440', 'teas441', 'teas442'),
  game(45, 'Knitted Nonogram', 'com.example.knittednonogram', 'wool', 'wool450', 'wool451', 'wool452'),
  game(46, 'Otter Bubble Pond', 'com.example.otterbubblepond', 'otter', 'pond460', 'pond461', 'pond462'),
  game(47, 'Moonlit Owl Quiz', 'com.example.owlquiz', 'owl', 'owls470', 'owls471', 'owls472'),
];

export const makersGames = [
  game(27, 'Word Search', 'game.wordsearch', 'wordsearch', 'word270', 'word271', 'word272'),
  ...sisterGames,
];

/**
 * These games as the servers describe them to games that are older than one of them. A first start takes what is packaged.
 * No name may hold one of the signs ",;:-|^".
 */
export function describeGames(games: readonly Game[]): Record<string, string> {
  const ids = games.map(({ id }) => id);
  const table = (row: (game: Game) => readonly string[]) =>
    games.map((game) => [game.id, ...row(game)].join('|')).join('^');
  const startingWith = (place: number) => [...ids.slice(place), ...ids.slice(0, place)].join('^');
  return {
    psgid: table(({ app, scheme, name }) => [app, scheme, name]),
    iobdl: table(({ appStoreId }) => [appStoreId]),
    adjtk: table(({ trackers }) => trackers),
    adbdl: ['bundles', ...games.map(({ app }) => app)].join('-'),
    adgid: ['gameids', ...ids].join('-'),
    iogid: ['gameids', ...ids].join('-'),
    /** In which order notifications speak of them. */
    adnr1: startingWith(1),
    adnr2: startingWith(3),
    adnr3: startingWith(5),
    /** How Androids' own installers are used: in which places, and for what. */
    stin1: `cha-1-1-1-1:dgc-0:du-5:${['cid', ...games.map(({ id, campaign }) => `${id}_${campaign}`)].join('-')}`,
  };
}
