/**
 * The tokens under which the attribution service counts installs that come from films: by the game that is shown, one
 * for each platform.
 */
export const adjustTrackIds: ReadonlyMap<number, readonly string[]> = new Map([
  [41, ['q3m8kd', 'q3m8kd', 'vx71pta']],
  [42, ['w9hf2s', 'w9hf2s', 'vx71pta']],
  [43, ['b6tz4n', 'b6tz4n', 'k20ecy']],
  [44, ['e1rj7v', 'e1rj7v', 'k20ecy']],
  [45, ['n5yc0g', 'n5yc0g', 'k20ecy']],
  [46, ['h8wu3x', 'h8wu3x', 'm4dsq9b']],
  [47, ['z2pl6a', 'f7ok1i', 'm4dsq9b']],
  [48, ['u4xb9r', 'u4xb9r', 'm4dsq9b']],
  [49, ['j6ne2v', 'j6ne2v', 'k20ecy']],
  [50, ['c3ga8t', 's0mw5h', 'vx71pta']],
]);
