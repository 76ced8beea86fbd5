/** The maker's other games, as the phones' stores know them. */
export const sisterGames = [
  { id: 41, name: 'Greenhouse Crossword', app: 'com.example.greenhousecrossword' },
  { id: 42, name: 'Tugboat Solitaire', app: 'com.example.tugboatsolitaire' },
  { id: 43, name: 'Jam Jar Sudoku', app: 'com.example.jamjarsudoku' },
  { id: 44, name: 'Teapot Tile Match', app: 'com.example.teapottilematch' },
  { id: 45, name: 'Knitted Nonogram', app: 'com.example.knittednonogram' },
  { id: 46, name: 'Otter Bubble Pond', app: 'com.example.otterbubblepond' },
  { id: 47, name: 'Moonlit Owl Quiz', app: 'com.example.owlquiz' },
];
