import { LateFeature } from '../../../platform/LateFeature.ts';

/* The game's door to the spelling game and the clue game: they load with the app's first message to one of them. */

const quizzes = new LateFeature(() => import('./quizzes/Quiz.ts'));
export const handleNativeCall = quizzes.does('handleNativeCall');
