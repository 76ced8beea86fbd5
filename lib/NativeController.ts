import { LateFeature } from '../platform/LateFeature.ts';

/*
 * The door to what the app around the game is told for the time when the game doesn't run. As long as the first screen isn't
 * there, it has what it was told last.
 */
const files = new LateFeature(
  () => import('./filesForApp.ts'),
  (logic) => logic.saveData(),
);

export const load = files.load;
export const saveData = files.answers('saveData', undefined);
export const handOverTexts = files.hears('handOverTexts');
