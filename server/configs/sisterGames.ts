/** The maker's other games, as the phones' stores know them, with their films in `art/films/`. */
export const sisterGames = [
  { id: 41, name: 'Greenhouse Crossword', app: 'com.example.greenhousecrossword', film: 'greenhouse' },
  { id: 42, name: 'Tugboat Solitaire', app: 'com.example.tugboatsolitaire', film: 'tugboat' },
  { id: 43, name: 'Jam Jar Sudoku', app: 'com.example.jamjarsudoku', film: 'jar' },
  { id: 44, name: 'Teapot Tile Match', app: 'com.example.teapottilematch', film: 'teapot' },
  { id: 45, name: 'Knitted Nonogram', app: 'com.example.knittednonogram', film: 'wool' },
  { id: 46, name: 'Otter Bubble Pond', app: 'com.example.otterbubblepond', film: 'otter' },
  { id: 47, name: 'Moonlit Owl Quiz', app: 'com.example.owlquiz', film: 'owl' },
];
